/*
 * Drops a bomb on a point fixed at the moment of the shot. Two routines then run side by side: one
 * shows a marker there, the other waits for the fall, sets off a pooled explosion and cleans the
 * bomb up. Marker and explosion are separate objects, each returned to its pool on its own.
 */
#include "player/bullets/BulletDrYesBomb.h"

#include <utility>

#include "foundation/AnimationHelper.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(BulletDrYesBomb) {
    BASE(TimedBullet);
    FIELD(targetPos);
    FIELD(explosionTemplates);
}

namespace {
constexpr float kLongestMarking = 2.5f;  // seconds
constexpr float kBombExplosionTime = 5;  // seconds until it goes back to its pool
}  // namespace

void BulletDrYesBomb::bulletDidShoot() {
    // Copied once, so marker and explosion share one spot even if `targetPos` moves on.
    const Vector3 target = (targetPos ? *targetPos : object()).position();
    run(fall(target));
    run(mark(target));
}

Routine BulletDrYesBomb::fall(Vector3 target) {
    co_await secondsOfPlay(timeToPrep + timeToLive);
    blowUpAt(target);
    cleanUp();
}

Routine BulletDrYesBomb::mark(Vector3 target) {
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    const Ref<SceneObject> marker = factory->pooledObject(factory->targetRetical);
    if (!marker) co_return;
    // Detached, so that it stays on the target and does not follow another object.
    marker->setParent(nullptr);
    marker->setPosition(target);
    targetReticalPoolBehaviour = marker->component<ActorThatPools>();
    // The marker goes after 2.5 s or when the bomb is disabled, whichever is first: a fall of 2 s
    // takes it away at 2 s.
    co_await secondsOfPlay(kLongestMarking);
    removeMarker();
}

void BulletDrYesBomb::removeMarker() {
    // Emptying the reference first means that a second call finds nothing and cannot return the
    // marker twice.
    if (const Ref<ActorThatPools> marker = std::exchange(targetReticalPoolBehaviour, nullptr))
        marker->returnSelfToPool();
}

void BulletDrYesBomb::blowUpAt(const Vector3& target) {
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    const Ref<SceneObject> explosion =
        factory->pooledObject(explosionTemplates.empty() ? factory->defaultExplosionTemplate
                                                         : SystemHelper::randomElement(explosionTemplates));
    if (!explosion) return;
    explosion->setParent(nullptr);
    explosion->setPosition(target);
    // What does the harm belongs to whoever dropped the bomb.
    for (Bullet* blast : explosion->componentsBelow<Bullet>()) blast->firedBy = firedBy;
    // The factory hosts what follows: the bomb is gone by then.
    AnimationHelper::playOnNextFrame(factory, [explosion] {
        if (explosion) explosion->send("startSystem");
    });
    AnimationHelper::playAfterDelay(factory, kBombExplosionTime, [factory, explosion] {
        if (explosion) factory->returnPooledObject(explosion);
    });
}

}  // namespace game
