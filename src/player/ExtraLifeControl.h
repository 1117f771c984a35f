#pragma once
#include "engine/core/Component.h"

namespace game {

/// A second life for those who have earned it.
class ExtraLifeControl : public Component {
public:
    Ref<SceneObject> regularGeometry;   // shown while the life is there
    Ref<SceneObject> spinningGeometry;  // flies past the camera when it goes

    bool hasExtraLife() const;
    void consumeExtraLife();
    void reset();

private:
    int lifeCount = 1;
};

}  // namespace game
