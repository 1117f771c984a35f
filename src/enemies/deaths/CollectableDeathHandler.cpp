/*
 * Plays a death that ends in a pickup. handleDeath does the explosion, the notification and the
 * shake itself instead of calling defaultDeath, then lets the virtual leaveCargo choose what to
 * spawn. The subclass changes only that last step.
 */
#include "enemies/deaths/CollectableDeathHandler.h"

#include "enemies/EnemyController.h"
#include "engine/draw/effects/Animation.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "player/pickups/PowerupController.h"

namespace game {

COMPONENT(CollectableDeathHandler) {
    BASE(EnemyDeathHandler);
    FIELD(animationNode);
    FIELD(playAnimationOnDeath);
    MESSAGE(enemyDidReset);
}
COMPONENT(CollectableDeathHandlerCandy) {
    BASE(CollectableDeathHandler);
    FIELD(collectableId);
}

void CollectableDeathHandler::handleDeath(EnemyController& enemy, std::function<void()> completion) {
    enemy.explodeMe();
    NotificationServer& server = NotificationServer::instance();
    server.postNotification("EnemyWasDestroyedNotification", enemy);
    server.postNotification("cameraSmallShakeNotification");
    // With an animation the enemy stays in view to play it; otherwise it vanishes at once.
    if (animationNode && playAnimationOnDeath)
        animationNode->play();
    else
        enemy.vanish();
    if (const Ref<PowerupController> pickups = findComponent<PowerupController>())
        leaveCargo(*pickups, object().position());
    // Holds the completion back for 3 seconds, which leaves the animation time to be seen.
    AnimationHelper::playAfterDelay(this, 3, std::move(completion));
}

// Undoes the pose that the death animation left, under the same condition that let it play.
void CollectableDeathHandler::enemyDidReset() {
    if (animationNode && playAnimationOnDeath) animationNode->showPose(0);
}

void CollectableDeathHandler::leaveCargo(PowerupController& pickups, const Vector3& position) {
    pickups.spawnCollectableAtPosition(position);
}
void CollectableDeathHandlerCandy::leaveCargo(PowerupController& pickups, const Vector3& position) {
    pickups.spawnCandyPowerupAtPosition(collectableId, position);
}

}  // namespace game
