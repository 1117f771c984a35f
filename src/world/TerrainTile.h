#pragma once
#include "foundation/ActorThatPools.h"

namespace game {

/// A square of landscape.
class TerrainTile : public ActorThatPools {
public:
    float gridSize = 5;

    void moveToIndex(int x, int z);
    bool isAtPosition(const Vector3& position) const;

private:
    int xPosition = 0, zPosition = 0;
};

/// Something on a tile. It is never used again: the next one is drawn anew.
class TerrainFeature : public ActorThatPools {
public:
    Ref<SceneObject> geometry;

    Name poolKey() override;
};

/// A place on a tile for a feature drawn from a loot table.
class TerrainFeatureSpawn : public Component {
public:
    std::string spawnLootTable = "pink_city_building_table";

    void randomizeTerrain();
    void clearTerrain();

private:
    Ref<SceneObject> terrainObject;
};

}  // namespace game
