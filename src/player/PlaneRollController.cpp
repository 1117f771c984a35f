/*
 * Measures sideways speed late in the frame, picks a roll from it, and lets the next update turn
 * towards that roll; show is the part a subclass replaces.
 */
#include "player/PlaneRollController.h"

#include "engine/draw/Camera.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(PlaneRollController) {
    FIELD(maxRoll);
    FIELD(maxRollSpeed);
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
    // Speeds from -1 to 1 level the plane; with maxRoll 25, a speed of 3 to the right asks for
    // -25.
    destinationRoll = speed > 1 ? -maxRoll : speed < -1 ? maxRoll : 0;
}

void PlaneRollController::update() {
    if (isPaused()) return;
    angle_ = moveTowards(angle_, destinationRoll, maxRollSpeed * Time::delta);
    show(angle_);
}

void PlaneRollController::show(float angle) { object().setLocalEulerAngles({restAngles_.x, restAngles_.y, angle}); }

}  // namespace game
