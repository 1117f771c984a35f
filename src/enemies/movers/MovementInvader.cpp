/*
 * Sinks along z all the time and sidesteps along x in every other phase, changing sides in
 * between.
 */
#include "enemies/movers/MovementInvader.h"

namespace game {

COMPONENT(MovementInvader) {
    BASE(Movement);
    FIELD(horizontalMovementTime);
    FIELD(verticalMovementTime);
}

void MovementInvader::restart() {
    Movement::restart();
    left = movingVert = false;
    // Zero lets the first update end its phase at once, so the object goes straight down first and
    // then left.
    countdown = 0;
}

void MovementInvader::updateWhileAlive() {
    if (!movingVert) position.x += left ? -Time::delta : Time::delta;
    position.z -= Time::delta * speed;
    object().setPosition(position);
    countdown -= Time::delta;
    if (countdown > 0) return;
    if (movingVert) left = !left;
    movingVert = !movingVert;
    countdown = movingVert ? verticalMovementTime : horizontalMovementTime;
}

}  // namespace game
