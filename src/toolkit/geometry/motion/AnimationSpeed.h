#pragma once
#include "engine/core/Component.h"

namespace Tessera {

/// Holds the `Animation` beside it at a speed.
class AnimationSpeed : public Component {
public:
    float speed = 1;

    void update() override;
};

}  // namespace Tessera
