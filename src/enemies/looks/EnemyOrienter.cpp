/*
 * Turns the object anew on each update, by the orientation that alignEnemy last set.
 */
#include "enemies/looks/EnemyOrienter.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(EnemyOrienter) {
    FIELD(orientation);
    MESSAGE(alignEnemy);
}

void EnemyOrienter::update() {
    const Vector3 place = object().position();
    switch (orientation) {
        case WaveEnemyOrientation::downScreen:
            object().lookAt(place - Vector3::forward);
            break;
        case WaveEnemyOrientation::towardsPlayer:
            object().lookAt(GameController::instance()->playerTarget->position());
            break;
        default:
            // Aims as far ahead as it moved since the last update: from x 2 to x 3, it looks at x
            // 4.
            object().lookAt(place + (place - lastPosition));
            lastPosition = place;
    }
}

}  // namespace game
