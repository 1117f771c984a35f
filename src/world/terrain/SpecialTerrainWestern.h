#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

/// A player who has downed enough enemies over the desert, in any number of flights, is offered a secret pilot.
class SpecialTerrainWestern : public Component {
public:
    std::string spaceTableName = "western_terrain_table";
    std::string unlockCharacterID;
    int enemiesToKill = 100;

    void start() override;
    /// Ends the count.
    void cleanUp();

private:
    void terrainDidChange(const Value& table);
    void countKill();

    int deathCounter = 0;
    bool didStart = false;
};

}  // namespace game
