/*
 * Runs the configured terrain script when the special starts and defaultTerrain when it ends,
 * whatever landscape was there before.
 */
#include "player/specials/ChangeTerrainSpecial.h"

#include "config/CommandDispatch.h"

namespace game {

COMPONENT(ChangeTerrainSpecial) {
    FIELD_NAMING(terrainScript, "script");
    MESSAGE(specialShouldStart);
    MESSAGE(specialShouldEnd);
}

void ChangeTerrainSpecial::specialShouldStart() { CommandDispatch::run(terrainScript); }
void ChangeTerrainSpecial::specialShouldEnd() { CommandDispatch::run("defaultTerrain"); }

}  // namespace game
