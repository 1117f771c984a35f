#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// The particles of a pilot: all of them on a stage, fewer in the plane.
class CharacterMountParticleController : public Component {
public:
    std::vector<Ref<ParticleSystem>> characterParticles;
    bool turnOffInFitout = false;         // in the plane these rest, too
    Ref<ParticleSystem> dazzleParticles;  // never in the plane

    void enabled() override { activateSecondaryMovement(true); }
    void start() override;
    void activateSecondaryMovement(bool active);

private:
    void setPlaying(bool own, bool dazzle);

    bool isShipMount = false;
};

}  // namespace game
