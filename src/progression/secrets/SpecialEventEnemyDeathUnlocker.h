#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Something happens to so many enemies that wear a tag: as a rule, that they are downed.
class SpecialEventEnemyDeathUnlocker : public SimpleCharacterUnlocker {
public:
    int numberOfKills = 100;
    std::string enemyTag = "paparazzi";
    std::string notificationToListenFor = "EnemyDidDieNotification";  // its payload must be the enemy
    int killCounter = 0;

    void activateUnlocker() override;

private:
    std::string counterKey() const { return unlockCharacterID + "_UnlockKillCounter"; }
    void enemyWasDowned(const Value& payload);
};

}  // namespace game
