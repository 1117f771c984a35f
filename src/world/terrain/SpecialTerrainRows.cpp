/*
 * Lays out rows for landscapes with a rule of their own: a derived class supplies the keys through
 * nextRow(), and the TerrainMachine places the tiles. A change of theme replaces the strip row by
 * row within one call; later rows come one at a time through addNewTerrain().
 */
#include "world/terrain/SpecialTerrainRows.h"

#include "config/LootDropTableController.h"
#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

COMPONENT(SpecialTerrainRows) {}

// Only the argument is lowered, so tableName() has to be in lower case for a match.
bool SpecialTerrainRows::shouldHandleTable(const std::string& table) const {
    return lowered(table).starts_with(tableName());
}

void SpecialTerrainRows::replaceTerrainFromTable(const std::string& table, TerrainMachine& treadmill) {
    // The tiles come from the class's own table, not from the longer name that may have been asked
    // for. If it is empty, the old theme stays.
    const std::vector<std::string>& keys = LootDropTableController::instance().allLootInTable(tableName());
    if (keys.empty()) return ZDebug::Log("No tiles found: ", table);
    // This comes first because it stops a replacement still under way, which would write to the
    // same tiles.
    treadmill.beginTheme(table, keys);
    const int columns = treadmill.columns();
    for (int index = 0; index < treadmill.blockCount(); index += columns)
        replaceTerrainBlock(index, treadmill, columns > 3);
    post("TerrainDidChangeNotification", table);
}

void SpecialTerrainRows::addNewTerrain(TerrainMachine& treadmill) { treadmill.addRow(nextRow(treadmill.columns())); }

void SpecialTerrainRows::replaceTerrainBlock(int index, TerrainMachine& treadmill, bool wide) {
    for (const std::string& key : nextRow(wide ? 5 : 3)) replaceTerrainBlock(index++, treadmill, key);
}

// A strip that ends in the middle of a row gets here: with 13 tiles in 3 columns, the row from 12
// places one and logs 13 and 14.
void SpecialTerrainRows::replaceTerrainBlock(int index, TerrainMachine& treadmill, const std::string& key) {
    if (index < treadmill.blockCount()) return treadmill.putTile(std::size_t(index), key);
    ZDebug::LogWarning(logTag(), " Block index ", index, " is out of range. Num blocks: ", treadmill.blockCount());
}

}  // namespace game
