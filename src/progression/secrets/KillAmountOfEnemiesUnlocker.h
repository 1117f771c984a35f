#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Down so many enemies of any kind, over any number of flights.
class KillAmountOfEnemiesUnlocker : public SimpleCharacterUnlocker {
public:
    int numberOfKills = 250;
    int killCounter = 0;

    void activateUnlocker() override;

private:
    std::string counterKey() const { return unlockCharacterID + "_UnlockKillCounter"; }
    void enemyWasDowned();
};

}  // namespace game
