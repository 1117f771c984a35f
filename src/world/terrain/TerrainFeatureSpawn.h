#pragma once
#include "foundation/pools/ActorThatPools.h"

namespace game {

/// A place on a tile for a feature drawn from a loot table.
class TerrainFeatureSpawn : public Component {
public:
    std::string spawnLootTable = "pink_city_building_table";
    bool randomizesWhenShown = false;  // each time its tile comes out of the pool

    void enabled() override;
    void randomizeTerrain();
    void clearTerrain();
    void drawGizmos();

private:
    Ref<SceneObject> terrainObject;
};

}  // namespace game
