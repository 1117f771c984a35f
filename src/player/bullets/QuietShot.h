#pragma once
#include "engine/core/Component.h"

namespace game {

/// Lets a shot of the player be the fainter the more his guns fire, so that what the enemies fire is still seen.
class QuietShot : public Component {
public:
    Curve opacityVsShots, widthVsShots;  // by how many leave the ship in one round of its guns

    void enabled() override;
};

}  // namespace game
