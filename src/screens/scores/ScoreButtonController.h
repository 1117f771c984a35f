#pragma once
#include "engine/core/Component.h"

namespace game {

/// The button to the best scores of all players. Where there are none it looks different.
class ScoreButtonController : public Component {
public:
    Ref<SceneObject> activeButton, inactiveButton;  // the second may be missing
    bool isAfterAFlight = false;                    // then the way back leads to the flight's end, not to the hangar

    void panelWillMoveIn();
    void showScores();
};

}  // namespace game
