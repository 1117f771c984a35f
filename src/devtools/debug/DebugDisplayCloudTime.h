#pragma once
#include "engine/interface/Label.h"

namespace game {

/// Shows the time that the game trusts.
class DebugDisplayCloudTime : public Component {
public:
    Ref<Label> cloudTimeDisplay;

    void update() override;
};

}  // namespace game
