/*
 * Waits out startMovementDelay, then sinks along z, slides in towards the middle band, and is
 * drawn to a living player while no finger is down. Outside the culling bounds it sends
 * returnSelfToPool.
 */
#include "enemies/shotmovers/MovementPowerup.h"

#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(MovementPowerup) {
    BASE(Movement);
    FIELD(startMovementDelay);
    FIELD(vaccuumSpeedPercent);
}

namespace {
constexpr float kMiddleBand = 3;  // half its width
}

void MovementPowerup::restart() {
    Movement::restart();
    moveCountdown = startMovementDelay;
}

void MovementPowerup::updateWhileAlive() {
    if (moveCountdown > 0) {
        moveCountdown -= Time::delta;
        return;
    }
    Vector3 place = object().position();
    place.z -= way(speed);
    // copysign takes the side from x, so the step leads inwards: at x 4 and speed 4 it is 1 unit a
    // second towards 3.
    if (std::fabs(place.x) > kMiddleBand) place.x -= std::copysign(speed * 0.25f * Time::delta, place.x);
    // Set before the pull below, which starts from the object's position and so adds to the drift.
    object().setPosition(place);

    const Ref<GameController> game = GameController::instance();
    if (!game->player->isDead && !game->player->fingerIsDown)
        object().setLocalPosition(moveTowards(object().localPosition(), game->playerTarget->localPosition(),
                                              way(speed * vaccuumSpeedPercent)));
    if (GameController::positionIsOutsideCullingBounds(object().position())) object().send("returnSelfToPool");
}

}  // namespace game
