#pragma once
#include "foundation/pools/ActorThatPools.h"
#include "world/DeviceQualityLevel.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// A pooled effect that shows as much as the device can take.
class PoolableParticleSystem : public ActorThatPools {
public:
    Ref<ParticleSystem> theSystem;
    SoundEventType soundEvent = SoundEventType::none;
    bool resetPosition = false;  // to the world's origin while it waits

    /// Sent by whoever has placed the effect.
    void startSystem();
    void OnEnterPool(ActorObjectPool& pool) override;
    void OnExitPool(ActorObjectPool& pool) override;

private:
    void applyQuality(DeviceQualityLevel wanted);

    DeviceQualityLevel quality = DeviceQualityLevel::High;
    std::vector<Ref<SceneObject>> turnedOffEmmitters;
};

}  // namespace game
