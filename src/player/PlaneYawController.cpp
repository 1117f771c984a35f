/*
 * Eases the yaw towards a target that comes either from the camera's angle to the plane or from
 * its distance to the player's home.
 */
#include "player/PlaneYawController.h"

#include "engine/draw/Camera.h"
#include "gameflow/GameController.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(PlaneYawController) {
    FIELD(maxYaw);
    FIELD(maxYawSpeed);
    FIELD(angleBased);
    FIELD(angleFactor);
}

void PlaneYawController::start() { restAngles_ = object().localEulerAngles(); }

float PlaneYawController::targetYaw() const {
    const Vector3 place = object().position();
    if (angleBased) {
        const Vector3 way = place - Camera::main()->object().position();
        const float angle = angleBetween(Vector3::forward, {way.x, 0, way.z}) * angleFactor;
        return place.x < 0 ? -angle : angle;
    }
    const MovementTouchControl& steering = *GameController::instance()->player->playerMovement;
    // Keeps the divisor above zero. With a cutoff of 6 and maxYaw 15, 3 units right of home give
    // 7.5 degrees.
    const float cutoff = steering.distanceFromHomeCutoff > 0 ? steering.distanceFromHomeCutoff : 1;
    return maxYaw * std::clamp((place.x - steering.playerHome->position().x) / cutoff, -1.0f, 1.0f);
}

void PlaneYawController::update() {
    if (GameController::instance()->gameIsPaused) return;
    // At 25 a second, a 0.02 second frame covers half the rest; clamp01 stops longer ones from
    // overshooting.
    yaw_ += (targetYaw() - yaw_) * clamp01(maxYawSpeed * Time::delta);
    object().setLocalEulerAngles({restAngles_.x, yaw_, restAngles_.z});
}

}  // namespace game
