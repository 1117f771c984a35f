#pragma once
#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class Camera;
class ParticleSystem;
}  // namespace engine

namespace game {

/// A burst over the whole screen, with a camera of its own that works only as long as it lasts.
struct PartyParticles {
    Ref<Camera> explosionCam;
    Ref<ParticleSystem> explosionSystem;

    /// It is taken away `delay` seconds after its system has ended.
    void explode(SoundEventType sound, float delay = 0.05f);
    void reset();
};

}  // namespace game
