#pragma once
#include "engine/core/Component.h"

namespace game {

class EnemyController;

/// A part of an enemy that hurts the ship when they touch; the enemy does not survive it either.
class EnemyCollider : public Component {
public:
    int damage = 1;
    Ref<EnemyController> myController;
    Ref<SceneObject> explosion;
    float explostionTimeToLive = 0.2f;  // seconds

    void explode(const Ref<SceneObject>& hitObject);
    void cleanUp();

    bool hasExploded = false;
};

}  // namespace game
