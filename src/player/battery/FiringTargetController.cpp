/*
 * Each frame places the target on the line between the two upper screen corners, as far across as
 * the ship stands in the view. The corners come from ZoneController in start, which must run
 * before update.
 */
#include "player/battery/FiringTargetController.h"

#include "enemies/zones/ZoneController.h"
#include "engine/draw/Camera.h"

namespace game {

COMPONENT(FiringTargetController) {
    FIELD(forwardTarget);
    FIELD(gameCamera);
}

void FiringTargetController::start() {
    const Ref<ZoneController> zones = ZoneController::instance();
    topRight = zones->topRightScreen;
    topLeft = zones->topLeftScreen;
    if (!gameCamera) gameCamera = Camera::main();
}

void FiringTargetController::update() {
    // At x = 0.25 the target lies a quarter of the way from left to right.
    const float x = gameCamera->worldToViewport(object().position()).x;
    forwardTarget->setPosition(lerp(topLeft->position(), topRight->position(), x));
}

}  // namespace game
