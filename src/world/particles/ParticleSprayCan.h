#pragma once
#include "world/particles/ParticleStartColour.h"

namespace game {

/// Sprays behind the plane while the finger is down, each time in another colour.
class ParticleSprayCan : public ParticleStartColour {
public:
    void shipMountDidTouchDown();
    void shipMountDidTouchUp();

private:
    void colourWasChosen() override;
};

}  // namespace game
