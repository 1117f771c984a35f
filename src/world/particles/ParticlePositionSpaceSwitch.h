#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Gives the particles of its object their places in the world just before they end, for what begins where they do.
class ParticlePositionSpaceSwitch : public Component {
public:
    void start() override;
    void lateUpdate() override;

private:
    Ref<ParticleSystem> effect_;
};

}  // namespace game
