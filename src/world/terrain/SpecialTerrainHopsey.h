#pragma once
#include "world/terrain/SpecialTerrainRows.h"

namespace game {

/// The country roads: two kinds of row take turns, each with one tile in the middle and one for both sides.
class SpecialTerrainHopsey : public SpecialTerrainRows {
public:
    std::string hopseyTableName = "hopsey_terrain_table";
    std::string centerA = "terrain_building_set_hopsey_3", edgeA = "terrain_building_set_hopsey_3";
    std::string centerB = "terrain_building_set_hopsey_1", edgeB = "terrain_building_set_hopsey_2";
    bool flipFlop = false;  // B comes next

private:
    const std::string& tableName() const override { return hopseyTableName; }
    const char* logTag() const override { return "[HOPSEY TERRAIN]"; }
    std::vector<std::string> nextRow(int columns) override;
};

}  // namespace game
