#pragma once
#include "engine/core/Component.h"

namespace game {

/// The button to the best scores of all players. Where there are none it looks different.
class ScoreButtonController : public Component {
public:
    Ref<SceneObject> activeButton, inactiveButton;

    void panelWillMoveIn();
    void showScores();
};

}  // namespace game
