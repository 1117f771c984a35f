#pragma once
#include "engine/core/Component.h"

namespace engine {
class ParticleSystem;
}

namespace Tessera {

class VectorField;

/// Lets particles fly as a field says. Their places are taken as places in the world.
class ParticleSystemFieldFollow : public Component {
public:
    Ref<VectorField> field;
    Ref<ParticleSystem> pSystem;

    void update() override;
};

}  // namespace Tessera
