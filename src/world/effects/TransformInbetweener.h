#pragma once
#include "engine/core/Component.h"

namespace game {

/// Stays on the line between two things.
class TransformInbetweener : public Component {
public:
    Ref<SceneObject> followTransformA, followTransformB;
    float lerp = 0.5f;  // 0 is at the first

    void update() override;
};

}  // namespace game
