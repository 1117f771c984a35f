/*
 * A pooled tile that remembers its place on a square grid.
 */
#pragma once
#include "foundation/pools/ActorThatPools.h"

namespace game {

/// A square of landscape.
class TerrainTile : public ActorThatPools {
public:
    float gridSize = 5;

    void moveToIndex(int x, int z);
    bool isAtPosition(const Vector3& position) const;

private:
    // Counted in tiles, as last given to `moveToIndex`.
    int xPosition = 0, zPosition = 0;
};

}  // namespace game
