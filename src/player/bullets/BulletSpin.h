#pragma once
#include "engine/core/Component.h"

namespace game {

/// Spins a bullet's model about its way, a quarter turn each frame.
class BulletSpin : public Component {
public:
    void update() override { object().rotate({0, 0, 90}); }
};

}  // namespace game
