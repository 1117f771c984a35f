#pragma once
#include "engine/core/Component.h"

namespace game {

/// Always flies ahead and turns towards a point, and so circles it.
class ParticleOrbit : public Component {
public:
    Ref<SceneObject> orbitTarget;
    float orbitXoffSet = 0, orbitYoffSet = 0, orbitZoffSet = 0;  // of the point, from the target
    float orbitSize = 1;                                         // units a second
    float orbitSpeed = 1;                                        // how eagerly it turns

    void update() override;
};

}  // namespace game
