#include "world/terrain/TerrainFeatureSpawn.h"

#include "config/LootDropTableController.h"
#include "foundation/pools/ObjectFactory.h"

namespace game {

COMPONENT(TerrainFeatureSpawn) { FIELD(spawnLootTable); }

void TerrainFeatureSpawn::randomizeTerrain() {
    clearTerrain();
    terrainObject =
        ObjectFactory::instance()->pooledObject(LootDropTableController::instance().dropLoot(spawnLootTable));
    if (!terrainObject) return;
    terrainObject->setParent(object(), false);
    terrainObject->setLocalScale(object().localScale());
    terrainObject->setLocalPosition({});
}

void TerrainFeatureSpawn::clearTerrain() {
    if (terrainObject) ObjectFactory::instance()->returnPooledObject(terrainObject);
    terrainObject = nullptr;
}

}  // namespace game
