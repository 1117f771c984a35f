#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Down so many of the enemies on a list, whichever of them come.
class KillCertainEnemyUnlocker : public SimpleCharacterUnlocker {
public:
    std::vector<std::string> enemiesToKill;
    int killsRequired = 1;

    void activateUnlocker() override;

private:
    void enemyWasDowned(const Value& payload);
};

}  // namespace game
