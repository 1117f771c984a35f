#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Down so many enemies that wear a tag.
class KillEnemyWithTagUnlocker : public SimpleCharacterUnlocker {
public:
    std::string checkTag = "rare";
    int numberOfKills = 1;
    int killCounter = 0;

    void activateUnlocker() override;

private:
    std::string counterKey() const { return "EnemyWithTag_" + checkTag + "_" + unlockCharacterID + "_UnlockCounter"; }
    void enemyWasDowned(const Value& payload);
};

}  // namespace game
