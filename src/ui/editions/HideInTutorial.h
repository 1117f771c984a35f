#pragma once
#include "ui/editions/ActivationSwitch.h"

namespace game {

/// For what has no place in the first flight.
class HideInTutorial : public ActivationSwitch {
public:
    void Activate() override;
};

}  // namespace game
