#pragma once
#include "progression/secrets/SimpleCharacterUnlocker.h"

namespace game {

/// Be brought down by an enemy that wears one of the tags, or within a second of downing one.
class LastEnemyKilledUnlocker : public SimpleCharacterUnlocker {
public:
    std::vector<std::string> tagsToCheck;
    float zombieKillTime = 0;  // seconds since the scene was loaded

    void activateUnlocker() override;

private:
    bool isWanted(const std::string& enemyID) const;
    void enemyWasDowned(const Value& payload);
    void playerDidDie();
};

}  // namespace game
