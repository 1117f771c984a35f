#pragma once
#include <vector>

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
    std::vector<Ref<SceneObject>> pointsToGo;
    Ref<SceneObject> nextIsWaiting;  // in place of the points when the safe is full

    void panelWillMoveIn();
    void panelDidMoveIn();
};

}  // namespace game
