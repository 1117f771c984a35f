#pragma once
#include "engine/core/Component.h"

namespace engine {
class Label;
}

namespace game {

class MysteryBoxController;

/// Lends the widgets of its panel to the score machine, which goes on working when the panel has left.
class MysteryBoxPanelDelegate : public Component {
public:
    Ref<MysteryBoxController> theController;
    Ref<SceneObject> playhead;
    Ref<Label> unlockPointsLabel, currentPointsLabel, prizeText;
    Ref<SceneObject> dotsHolder;

    void panelWillMoveIn();
    void panelDidMoveIn();
};

}  // namespace game
