#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Speeds up the particles of its object, or brakes them.
class ParticleAccelerator : public Component {
public:
    float ParticleAcceleration = 50;  // 50 changes nothing; each 1 more or less is 2 % in every step

    void start() override;
    void step() override;

private:
    Ref<ParticleSystem> effect_;
};

}  // namespace game
