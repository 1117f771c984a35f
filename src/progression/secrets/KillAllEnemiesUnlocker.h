#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

struct EnemiesToKill {
    std::string enemyId;
    int killsRequired = 1;
};

/// Down so many of each enemy on a list, over any number of flights.
class KillAllEnemiesUnlocker : public SimpleCharacterUnlocker {
public:
    std::vector<EnemiesToKill> enemiesToKill;

    void activateUnlocker() override;

private:
    std::string counterKey(const std::string& enemyID) const;
    void enemyWasDowned(const Value& payload);
};

}  // namespace game
