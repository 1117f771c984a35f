/*
 * Centres its object between two others each update and makes its x scale 0.6 of their distance,
 * so 10 apart gives 6; y and z keep the scale cached at start.
 */
#include "world/effects/TransformStretchbetweener.h"

namespace game {

COMPONENT(TransformStretchbetweener) {
    FIELD(followTransformA);
    FIELD(followTransformB);
}

void TransformStretchbetweener::update() {
    if (!followTransformA || !followTransformB) return;
    const Vector3 a = followTransformA->position(), b = followTransformB->position();
    object().setPosition((a + b) / 2);
    object().setLocalScale({distance(a, b) * 0.6f, cachedScale.y, cachedScale.z});
}

}  // namespace game
