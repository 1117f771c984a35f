#pragma once
#include "engine/core/Component.h"

namespace game {

/// Looks at the middle of the picture.
class LookAtCenterFrustrum : public Component {
public:
    bool flip = false;

    void update() override;

private:
    Ref<SceneObject> transformToLookAt;
};

}  // namespace game
