#pragma once
#include "engine/core/Component.h"

namespace game {

/// On the buttons below the photo: sharing it leads on to where they would.
class SkipDeathPhoto : public Component {
public:
    bool highScore = true;  // the score of the run is still to be counted

    void panelWillMoveIn();
};

}  // namespace game
