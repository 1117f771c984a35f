/*
 * Draws a blueprint from a loot table, takes its object from the pool and hangs it on this place.
 * A new draw first returns the feature that stood here, so there is at most one at a time.
 */
#include "world/terrain/TerrainFeatureSpawn.h"

#include "config/LootDropTableController.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/Gizmos.h"
#include "foundation/pools/ObjectFactory.h"

namespace game {

COMPONENT(TerrainFeatureSpawn) {
    FIELD_NAMING(spawnLootTable, "table of blueprints");
    FIELD(randomizesWhenShown);
    MESSAGE(drawGizmos);
}

void TerrainFeatureSpawn::enabled() {
    // The pool is still handing out the tile.
    if (randomizesWhenShown) AnimationHelper::playOnNextFrame(this, [this] { randomizeTerrain(); });
}

void TerrainFeatureSpawn::randomizeTerrain() {
    clearTerrain();
    terrainObject =
        ObjectFactory::instance()->pooledObject(LootDropTableController::instance().dropLoot(spawnLootTable));
    // A draw that yields no object leaves the place empty, and the old feature is gone by then.
    if (!terrainObject) return;
    // The parent is set first, since the scale and position that follow are relative to it.
    terrainObject->setParent(object(), false);
    terrainObject->setLocalScale(object().localScale());
    terrainObject->setLocalPosition({});
}

void TerrainFeatureSpawn::clearTerrain() {
    if (terrainObject) ObjectFactory::instance()->returnPooledObject(terrainObject);
    // Forgetting the object keeps a second clearing from returning it again.
    terrainObject = nullptr;
}

void TerrainFeatureSpawn::drawGizmos() {
    if (terrainObject) return;
    Gizmos::current().color = Color::green;
    // The box is 1 high and its centre 0.5 up, so it stands on the spot.
    Gizmos::DrawWireCube(object().position() + Vector3::up * 0.5f, {0.5f, 1, 0.5f});
}

}  // namespace game
