/*
 * Makes rows that are either drawn tile by tile from the loot table or filled with one repeated
 * key.
 */
#include "world/terrain/SpecialTerrainCny.h"

#include "config/LootDropTableController.h"
#include "engine/core/Random.h"

namespace game {

COMPONENT(SpecialTerrainCny) {
    BASE(SpecialTerrainRows);
    FIELD_NAMING(cnyTableName, "landscape");
}

std::vector<std::string> SpecialTerrainCny::nextRow(int columns) {
    constexpr float kDrawnRows = 0.45f;
    std::vector<std::string> keys(std::size_t(columns), "terrain_building_set_cny_4");
    // One throw decides for the whole row, so a little under half of the rows are drawn.
    if (Random::value() < kDrawnRows)
        for (std::string& key : keys) key = LootDropTableController::instance().dropLoot(cnyTableName);
    return keys;
}

}  // namespace game
