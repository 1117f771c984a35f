/*
 * Makes rows of two kinds in turn; flipFlop outlives the call, so the turns go on from a strip
 * laid out anew to the rows added later.
 */
#include "world/terrain/SpecialTerrainHopsey.h"

namespace game {

COMPONENT(SpecialTerrainHopsey) {
    BASE(SpecialTerrainRows);
    FIELD_NAMING(hopseyTableName, "landscape");
    FIELD(centerA);
    FIELD(edgeA);
    FIELD(centerB);
    FIELD(edgeB);
    FIELD(flipFlop);
}

std::vector<std::string> SpecialTerrainHopsey::nextRow(int columns) {
    std::vector<std::string> keys(std::size_t(columns), flipFlop ? edgeB : edgeA);
    // Half the size is the middle for an odd width: index 2 of 5, or 1 of 3.
    keys[keys.size() / 2] = flipFlop ? centerB : centerA;
    flipFlop = !flipFlop;
    return keys;
}

}  // namespace game
