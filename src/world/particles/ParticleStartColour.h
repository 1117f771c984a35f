#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Gives an effect one of several colours.
class ParticleStartColour : public Component {
public:
    std::vector<Color> particleSprayColour;
    Ref<ParticleSystem> sprayParticle;  // none is that of its object

    void start() override;

protected:
    virtual void colourWasChosen() {}
    void chooseColour();
};

}  // namespace game
