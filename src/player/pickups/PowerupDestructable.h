#pragma once
#include "engine/core/Component.h"

namespace game {

/// Stops the bullets that touch it.
class PowerupDestructable : public Component {
public:
    void contactBegan(Collider& other) override;
};

}  // namespace game
