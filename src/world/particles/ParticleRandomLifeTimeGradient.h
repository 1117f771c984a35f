#pragma once
#include "engine/core/Component.h"
#include "engine/draw/effects/Gradient.h"

namespace game {

/// Chooses the colours through which the particles of its object go.
class ParticleRandomLifeTimeGradient : public Component {
public:
    std::vector<Gradient> myGradients;

    void start() override;
};

}  // namespace game
