#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Down so many enemies that wear a tag.
class KillEnemyWithTagUnlocker : public SimpleCharacterUnlocker {
public:
    std::string checkTag = "rare";
    int numberOfKills = 1;
    bool useAnyCharacter = false;
    int killCounter = 0;

    void activateUnlocker() override;
    bool shouldActivateForPlayableCharacter(const std::string& pilot) override;

private:
    std::string counterKey() const { return "EnemyWithTag_" + checkTag + "_" + unlockCharacterID + "_UnlockCounter"; }
    void enemyWasDowned(const Value& payload);
};

}  // namespace game
