/*
 * Moves a goal sideways, against the side the player is on, and lets the object follow it by half
 * of what remains each frame.
 */
#include "world/terrain/TerrainSideToSide.h"

#include <algorithm>

#include "gameflow/GameController.h"

namespace game {

COMPONENT(TerrainSideToSide) {
    FIELD(playerTarget);
    FIELD(maxX);
    FIELD(minX);
    FIELD(followSpeed);
}

void TerrainSideToSide::update() {
    if (!playerTarget || GameController::instance()->gameIsPaused) return;
    constexpr float kMiddle = 0.015f;
    const float player = playerTarget->position().x, way = Time::delta * followSpeed;
    // At 0.1 units a second, the goal needs twenty seconds from 0 to a `maxX` of 2.
    if (player < -kMiddle) myDestination.x = std::min(myDestination.x + way, maxX);
    if (player > kMiddle) myDestination.x = std::max(myDestination.x - way, minX);
    object().setLocalPosition(lerp(object().localPosition(), myDestination, 0.5f));
}

}  // namespace game
