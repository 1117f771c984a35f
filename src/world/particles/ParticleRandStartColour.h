#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Lets the particles of its object flicker: each takes another colour in every step.
class ParticleRandStartColour : public Component {
public:
    std::vector<Color> particleColours;

    void start() override;
    void step() override;

private:
    Ref<ParticleSystem> effect_;
};

}  // namespace game
