/*
 * Counts down the added rows and, when the count runs out, swaps one tile of the newest row for a
 * landmark from the landscape's bag; a new landscape refills the bag and restarts the count.
 */
#include "world/terrain/Landmarks.h"

#include "config/LootDropTableController.h"
#include "engine/core/Random.h"
#include "gameflow/Newcomers.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

COMPONENT(Landmarks) {
    FIELD(fewestRows);
    FIELD(mostRows);
    FIELD(keptTiles);
}

void Landmarks::rowWasAdded(TerrainMachine& machine) {
    const std::string& landscape = machine.lightTableForReset();
    if (std::exchange(landscape_, landscape) != landscape) {
        bag_.Clear();
        bag_.AddRange(LootDropTableController::instance().allLootInTable(landscape + "_landmarks"));
        rowsToGo_ = Random::range(fewestRows / 3, fewestRows);
    }
    // The count stays at or below zero until a landmark is placed, so a kept tile puts it off to
    // the next row.
    if (--rowsToGo_ > 0 || bag_.Count() == 0) return;
    // A tall screen shows little more than the column in the middle.
    const int wide = machine.columns(), aside = wide > 3 ? Random::range(-1, 2) : 0;
    // The newest row is the last in the list: with 25 tiles in 5 columns, 25 - 5 + 2 is 22, its
    // middle tile.
    const auto place = std::size_t(machine.blockCount() - wide + wide / 2 + aside);
    if (isKept(machine.tile(place))) return;
    machine.putTile(place, Newcomers::drawOne([this] { return bag_.Next(); }));
    rowsToGo_ = Random::range(fewestRows, mostRows + 1);
}

bool Landmarks::isKept(const SceneObject& tile) const {
    return std::ranges::any_of(keptTiles, [&](const std::string& kept) { return tile.name.starts_with(kept); });
}

}  // namespace game
