#pragma once
#include "engine/core/Component.h"

namespace game {

/// Lets all effects on and below its object run faster or slower.
class ParticlePlayBackSpeed : public Component {
public:
    float playBackSpeed = 1;

    void start() override;
};

}  // namespace game
