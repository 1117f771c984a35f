/*
 * Moves to the boss anchor; startEnemyGuns only stores the bullet speed, and the guns go on at
 * arrival, once per restart.
 */
#include "enemies/movers/MovementBoss.h"

#include "enemies/EnemyController.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(MovementBoss) { BASE(Movement); }

void MovementBoss::restart() {
    Movement::restart();
    needToStartGuns = true;
}

void MovementBoss::updateWhileAlive() {
    // Read anew at each update, so an anchor that moves is followed.
    const Vector3 anchor = GameController::instance()->bossAnchor->position();
    moveTo(anchor, way(speed));
    if (!needToStartGuns || distance(object().position(), anchor) >= 0.5f) return;
    needToStartGuns = false;
    if (myEnemy) myEnemy->turnOnGuns(bulletSpeed);
}

}  // namespace game
