#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Pick up so many coins, over any number of flights. A large one counts as one.
class CollectCoinsUnlocker : public SimpleCharacterUnlocker {
public:
    int numberOfCoins = 500;

    void activateUnlocker() override;

private:
    std::string counterKey() const { return unlockCharacterID + "_UnlockCounter"; }
    void coinWasPickedUp();
};

}  // namespace game
