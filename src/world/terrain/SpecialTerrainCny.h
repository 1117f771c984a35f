#pragma once
#include "world/terrain/SpecialTerrainRows.h"

namespace game {

/// The lantern festival: rows of drawn tiles, and between them rows of one tile that runs from side to side.
class SpecialTerrainCny : public SpecialTerrainRows {
public:
    std::string cnyTableName = "cny_terrain_table";

private:
    const std::string& tableName() const override { return cnyTableName; }
    const char* logTag() const override { return "[CNY TERRAIN]"; }
    std::vector<std::string> nextRow(int columns) override;
};

}  // namespace game
