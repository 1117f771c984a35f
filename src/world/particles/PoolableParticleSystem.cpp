/*
 * Adapts a pooled effect to the device's quality when it leaves the pool, and plays it on
 * startSystem. The emitters are rearranged only if the quality differs from the one last applied,
 * which begins as High, the state of an untouched effect.
 */
#include "world/particles/PoolableParticleSystem.h"

#include "engine/core/Random.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "world/LODController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(PoolableParticleSystem) {
    BASE(ActorThatPools);
    FIELD(theSystem);
    FIELD(soundEvent);
    FIELD(resetPosition);
    MESSAGE(startSystem);
}

namespace {
DeviceQualityLevel deviceQuality() {
    const Ref<LODController> device = LODController::instance();
    return device ? device->explosionQuality : DeviceQualityLevel::High;
}
}  // namespace

void PoolableParticleSystem::startSystem() {
    if (theSystem && deviceQuality() != DeviceQualityLevel::Off) theSystem->play();
    // The sound does not depend on the quality: it is heard even when the effect is Off.
    if (soundEvent != SoundEventType::none) SoundController::playSoundEvent(soundEvent);
}

void PoolableParticleSystem::OnEnterPool(ActorObjectPool&) {
    if (!theSystem) return;
    theSystem->stop();
    if (resetPosition) theSystem->object().setPosition({});
}

void PoolableParticleSystem::OnExitPool(ActorObjectPool&) {
    if (!theSystem) return;
    if (resetPosition) theSystem->object().setPosition({});
    if (quality != deviceQuality()) applyQuality(deviceQuality());
    // Off takes no emitters away, so the effect as a whole is stopped here and startSystem does
    // not play it.
    if (quality == DeviceQualityLevel::Off) theSystem->stop();
}

void PoolableParticleSystem::applyQuality(DeviceQualityLevel wanted) {
    quality = wanted;
    // Brings back what an earlier quality took away, so that reductions do not add up.
    for (const Ref<SceneObject>& emitter : turnedOffEmmitters)
        if (emitter) emitter->setActive(true);
    turnedOffEmmitters.clear();

    const std::vector<ParticleSystem*> systems = theSystem->object().componentsBelow<ParticleSystem>();
    const int all = int(systems.size());
    // Of 6 systems, Medium gives 3 draws and Low gives 4.
    const int count = wanted == DeviceQualityLevel::Medium ? all / 2
                      : wanted == DeviceQualityLevel::Low  ? all / 3 * 2
                                                           : 0;
    if (all < 2) return;
    for (int i = 0; i < count; ++i) {
        SceneObject& emitter = systems[std::size_t(Random::range(0, count))]->object();
        // The root stays on, since turning it off would take everything below it along.
        if (&emitter == &theSystem->object()) continue;
        turnedOffEmmitters.push_back(emitter);
        emitter.setActive(false);
    }
}

}  // namespace game
