#pragma once
#include "engine/core/Component.h"

namespace game {

/// Shows a pooled explosion where it stands, if the device can bear it.
class ExplosionFromPool : public Component {
public:
    Ref<SceneObject> blueprint;
    bool disableOnLowEnd = false, disableOnMediumEnd = false;

    void explodeMe();
};

}  // namespace game
