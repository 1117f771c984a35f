#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Catch so many presents in one flight.
class PowerupUnlocker : public SimpleCharacterUnlocker {
public:
    int powerupCountNeeded = 10;
    int currentCount = 0;

    void activateUnlocker() override;

private:
    void powerupWasPickedUp();
    void startAgain() { currentCount = 0; }
};

}  // namespace game
