/*
 * Takes an explosion from the pool, starts it at this object's position and returns it after 2
 * seconds, unless the device's quality settings rule it out.
 */
#include "enemies/deaths/ExplosionFromPool.h"

#include "foundation/AnimationHelper.h"
#include "foundation/pools/ObjectFactory.h"
#include "world/LODController.h"

namespace game {

COMPONENT(ExplosionFromPool) {
    FIELD(blueprint);
    FIELD(disableOnLowEnd);
    FIELD(disableOnMediumEnd);
    MESSAGE(explodeMe);
}

void ExplosionFromPool::explodeMe() {
    // Without an LODController no limit applies and the explosion is shown.
    if (const Ref<LODController> device = LODController::instance()) {
        const bool tooMuch = (disableOnLowEnd && device->quality == DeviceQualityLevel::Low) ||
                             (disableOnMediumEnd && device->quality == DeviceQualityLevel::Medium);
        if (tooMuch || device->explosionQuality == DeviceQualityLevel::Off) return;
    }
    const Ref<SceneObject> explosion = ObjectFactory::instance()->pooledObject(blueprint);
    if (!explosion) return;
    explosion->setParent(nullptr);
    explosion->setPosition(object().position());
    explosion->setLocalRotation({});
    explosion->send("startSystem");
    const Ref<ActorThatPools> pooled = explosion->component<ActorThatPools>();
    // The delay belongs to the explosion and not to this object, which may be gone sooner. The
    // blueprint has to carry an ActorThatPools.
    AnimationHelper::playAfterDelay(pooled, 2, [pooled] { pooled->returnSelfToPool(); });
}

}  // namespace game
