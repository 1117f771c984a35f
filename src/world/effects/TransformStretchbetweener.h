#pragma once
#include "engine/core/Component.h"

namespace game {

/// Hangs in the middle between two things and grows along x as they part.
class TransformStretchbetweener : public Component {
public:
    Ref<SceneObject> followTransformA, followTransformB;

    void start() override { cachedScale = object().worldScale(); }
    void update() override;

private:
    Vector3 cachedScale{1, 1, 1};
};

}  // namespace game
