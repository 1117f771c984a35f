#include "player/PlaneRollController.h"

#include "engine/draw/Camera.h"
#include "gameflow/GameController.h"
#include "player/MovementTouchControl.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(PlaneRollController) {
    FIELD(maxRoll);
    FIELD(maxRollSpeed);
}
COMPONENT(PlaneHeadRotator) { BASE(PlaneRollController); }
COMPONENT(PlaneYawController) {
    FIELD(maxYaw);
    FIELD(maxYawSpeed);
    FIELD(angleBased);
    FIELD(angleFactor);
}

namespace {
bool isPaused() { return GameController::instance()->gameIsPaused; }
}  // namespace

void PlaneRollController::start() {
    lastPosition = object().position();
    restAngles_ = object().localEulerAngles();
}

void PlaneRollController::lateUpdate() {
    if (isPaused() || Time::delta <= 0) return;
    const float speed = (object().position().x - lastPosition.x) / Time::delta;
    lastPosition = object().position();
    destinationRoll = speed > 1 ? -maxRoll : speed < -1 ? maxRoll : 0;
}

void PlaneRollController::update() {
    if (isPaused()) return;
    angle_ = moveTowards(angle_, destinationRoll, maxRollSpeed * Time::delta);
    show(angle_);
}

void PlaneRollController::show(float angle) { object().setLocalEulerAngles({restAngles_.x, restAngles_.y, angle}); }
void PlaneHeadRotator::show(float angle) { object().setLocalEulerAngles({restAngles_.x, angle, restAngles_.z}); }

void PlaneYawController::start() { restAngles_ = object().localEulerAngles(); }

float PlaneYawController::targetYaw() const {
    const Vector3 place = object().position();
    if (angleBased) {
        const Vector3 way = place - Camera::main()->object().position();
        const float angle = angleBetween(Vector3::forward, {way.x, 0, way.z}) * angleFactor;
        return place.x < 0 ? -angle : angle;
    }
    const MovementTouchControl& steering = *GameController::instance()->player->playerMovement;
    const float cutoff = steering.distanceFromHomeCutoff > 0 ? steering.distanceFromHomeCutoff : 1;
    return maxYaw * std::clamp((place.x - steering.playerHome->position().x) / cutoff, -1.0f, 1.0f);
}

void PlaneYawController::update() {
    if (isPaused()) return;
    yaw_ += (targetYaw() - yaw_) * clamp01(maxYawSpeed * Time::delta);
    object().setLocalEulerAngles({restAngles_.x, yaw_, restAngles_.z});
}

}  // namespace game
