#pragma once
#include "ui/editions/ActivationSwitch.h"

namespace game {

/// Shows its object on some operating systems only. On one that has no flag here it stays as the scene has it.
class ActivateOnPlatforms : public ActivationSwitch {
public:
    bool macOSPlayer = false, windowsPlayer = false, iosPlayer = false, androidPlayer = false, webPlayer = false;

    void created() override { Check(); }
    void Activate() override;
};

}  // namespace game
