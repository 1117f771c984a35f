/*
 * Flies to where a camera ray through viewportPosition hits the playerInput layer, and lets
 * noticeProximity of its base handle arrival and leaving.
 */
#include "enemies/movers/MovementFrustrum.h"

#include "engine/draw/Camera.h"
#include "engine/physics/Physics.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(MovementFrustrum) {
    BASE(MovementToStation);
    FIELD(viewportPosition);
    FIELD(hoverSpeed);
}

void MovementFrustrum::updateWhileAlive() {
    const Ray ray = GameController::instance()->mainCamera->viewportRay(viewportPosition);
    const auto hit = World::current().get<Physics>().nearest(ray, 150, layers("playerInput"));
    if (!hit) return;
    const Vector3 station = hit->point;
    // Close to the old offset a new one is drawn, so the object wanders about the station and does
    // not settle.
    if (hoversAroundZone && distance(object().position(), station + hoverOffset) < 0.25f)
        hoverOffset = randomHoverAmount();
    moveTo(station + hoverOffset, way(isProximal ? hoverSpeed : speed));
    noticeProximity(station);
}

}  // namespace game
