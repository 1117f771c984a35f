/*
 * Sets landscape squares on a grid and fills places on them with pooled objects drawn from a loot
 * table. Such a place holds at most one object and returns it before it takes the next.
 */
#include "world/TerrainTile.h"

#include "config/LootDropTableController.h"
#include "foundation/ObjectFactory.h"

namespace game {

COMPONENT(TerrainTile) {
    BASE(ActorThatPools);
    FIELD(gridSize);
}
COMPONENT(TerrainFeature) {
    BASE(ActorThatPools);
    FIELD(geometry);
}
COMPONENT(TerrainFeatureSpawn) { FIELD(spawnLootTable); }

void TerrainTile::moveToIndex(int x, int z) {
    xPosition = x;
    zPosition = z;
    object().setLocalPosition({gridSize * float(x), 0, gridSize * float(z)});
}

bool TerrainTile::isAtPosition(const Vector3& position) const {
    // Rounding down matters below zero: with gridSize 5, x = -2 belongs to tile -1, while a plain
    // cast would give 0.
    return int(std::floor(position.x / gridSize)) == xPosition && int(std::floor(position.z / gridSize)) == zPosition;
}

Name TerrainFeature::poolKey() { return "killonpooling"; }

void TerrainFeatureSpawn::randomizeTerrain() {
    clearTerrain();
    terrainObject = ObjectFactory::instance()->pooledObject(LootDropTableController::instance().dropLoot(spawnLootTable));
    if (!terrainObject) return;
    terrainObject->setParent(object(), false);
    terrainObject->setLocalScale(object().localScale());
    terrainObject->setLocalPosition({});
}

void TerrainFeatureSpawn::clearTerrain() {
    if (terrainObject) ObjectFactory::instance()->returnPooledObject(terrainObject);
    // Forgetting the object keeps a second call from returning it to the pool twice.
    terrainObject = nullptr;
}

}  // namespace game
