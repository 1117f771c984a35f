/*
 * Flies forward in each update and bends the heading toward the enemy handed to targetEnemy().
 * restart() clears the target, so targetEnemy() has to come after it.
 */
#include "enemies/shotmovers/MovementSaturnMissile.h"

#include "enemies/EnemyController.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(MovementSaturnMissile) {
    BASE(Movement);
    FIELD(timeToLive);
    FIELD(trail);
    MESSAGE(bulletDidExplode);
}

void MovementSaturnMissile::restart() {
    Movement::restart();
    enemyTargeted = nullptr;
    countdown = timeToLive;
    if (trail) trail->play();
}

void MovementSaturnMissile::targetEnemy(const Ref<SceneObject>& enemy) {
    enemyTargeted = enemy;
    if (enemy) myEnemy = enemy->component<EnemyController>();
}

void MovementSaturnMissile::updateWhileAlive() {
    countdown -= Time::delta;
    if (countdown < 0) object().setActive(false);
    flyForward(speed * Time::delta);
    if (!enemyTargeted) return;
    // With both references dropped the rotation is left as it is, and the missile goes straight
    // on.
    if (myEnemy && myEnemy->killed) {
        myEnemy = nullptr;
        enemyTargeted = nullptr;
        return;
    }
    if (!myEnemy) myEnemy = enemyTargeted->component<EnemyController>();
    if (!myEnemy || !myEnemy->geometry) return;
    // A fixed part of the turn in each frame, however long the frame is.
    const Quaternion heading = Quaternion::look(myEnemy->geometry->position() - object().position());
    object().setRotation(lerp(object().rotation(), heading, 0.8f));
}

void MovementSaturnMissile::bulletDidExplode() {
    if (trail) trail->stop();
    // The object outlasts its stopped trail by a second instead of vanishing with it; the
    // countdown may still end it sooner.
    AnimationHelper::playAfterDelay(this, 1, [this] { object().setActive(false); });
}

}  // namespace game
