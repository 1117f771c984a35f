/*
 * Blows up one part of an enemy on whatever it hit: the explosion rides on that object for a
 * moment while the enemy dies at once, then a delayed message takes it back and rearms the part.
 */
#include "enemies/EnemyCollider.h"

#include "enemies/EnemyController.h"

namespace game {

COMPONENT(EnemyCollider) {
    FIELD(damage);
    FIELD(myController);
    FIELD(explosion);
    FIELD(explostionTimeToLive);
    MESSAGE(cleanUp);
}

void EnemyCollider::explode(const Ref<SceneObject>& hitObject) {
    if (hasExploded) return;
    hasExploded = true;
    if (explosion) {
        explosion->setActive(true);
        explosion->setParent(hitObject);
    }
    later("cleanUp", explostionTimeToLive);
    myController->die();
}

void EnemyCollider::cleanUp() {
    hasExploded = false;
    if (!explosion) return;
    explosion->setActive(false);
    explosion->setParent(object().parent());
}

}  // namespace game
