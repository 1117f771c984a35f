#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Down so many of the enemies on a list, whichever of them come.
class KillCertainEnemyUnlocker : public SimpleCharacterUnlocker {
public:
    std::vector<std::string> enemiesToKill;
    int killsRequired = 1;
    bool useAnyCharacter = false;

    void activateUnlocker() override;
    bool shouldActivateForPlayableCharacter(const std::string& pilot) override;

private:
    void enemyWasDowned(const Value& payload);
};

}  // namespace game
