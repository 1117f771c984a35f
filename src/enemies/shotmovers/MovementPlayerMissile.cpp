/*
 * Flies forward by plain frame time and, while homing time is left, turns towards one target and
 * gains speed. After the target's death or a failed search it keeps its course. Leaving the
 * culling bounds deactivates it.
 */
#include "enemies/shotmovers/MovementPlayerMissile.h"

#include "enemies/EnemyController.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(MovementPlayerMissile) {
    BASE(Movement);
    FIELD(accelerationRate);
    FIELD(timeToLive);
}

Ref<SceneObject> MovementPlayerMissile::pickTarget() {
    const Ref<GameController> game = GameController::instance();
    return game->enemyContainer->children().empty() ? nullptr : game->randomEnemyTarget();
}

bool MovementPlayerMissile::isLost(const Ref<SceneObject>& enemy) {
    const Ref<EnemyController> controller = enemy ? enemy->component<EnemyController>() : nullptr;
    // A null enemy, or one without a controller, does not count as lost.
    return controller && controller->killed;
}

void MovementPlayerMissile::restart() {
    Movement::restart();
    enemyTargeted = nullptr;
    // Homing raises speed, so a reused missile goes back to the value initializeMover saved.
    speed = initialSpeed;
    countdown = timeToLive;
    enemyTagetCountdown = 3;
}

void MovementPlayerMissile::updateWhileAlive() {
    flyForward(speed * Time::delta);
    if (GameController::positionIsOutsideCullingBounds(object().position(), true, true, true, true))
        return object().setActive(false);
    if (isLost(enemyTargeted)) enemyTagetCountdown = -1;  // the missile flies straight on
    if (enemyTagetCountdown < 0 || countdown < 0) return;
    if (!enemyTargeted) enemyTargeted = pickTarget();
    if (!enemyTargeted) {
        // Goes from 3 down to -1, so four updates without a target end the search.
        --enemyTagetCountdown;
        return;
    }
    countdown -= Time::delta;
    const Quaternion heading = Quaternion::look(enemyTargeted->position() - object().position());
    object().setRotation(lerp(object().rotation(), heading, Time::delta));
    speed += Time::delta * accelerationRate;
}

}  // namespace game
