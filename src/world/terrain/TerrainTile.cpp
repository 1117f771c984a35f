/*
 * Puts a tile on a grid by whole-number indices and tells whether a point lies in its square.
 */
#include "world/terrain/TerrainTile.h"

namespace game {

COMPONENT(TerrainTile) {
    BASE(ActorThatPools);
    FIELD(gridSize);
}

void TerrainTile::moveToIndex(int x, int z) {
    xPosition = x;
    zPosition = z;
    object().setLocalPosition({gridSize * float(x), 0, gridSize * float(z)});
}

bool TerrainTile::isAtPosition(const Vector3& position) const {
    // Rounding down matters below zero: -0.1 / 5 belongs to index -1, while a bare cast would give
    // 0.
    return int(std::floor(position.x / gridSize)) == xPosition && int(std::floor(position.z / gridSize)) == zPosition;
}

}  // namespace game
