#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// A trail behind the plane while the finger is down. Each time, it and its bang have another colour.
class FireworksColourChange : public Component {
public:
    std::vector<Color> particleSprayColour;
    Ref<ParticleSystem> fireworkTrail, fireworkExplosion;  // none is that of its object

    void start() override;
    void shipMountDidTouchDown();
    void shipMountDidTouchUp();

private:
    void changeColour();

    Color colorToUse;
};

}  // namespace game
