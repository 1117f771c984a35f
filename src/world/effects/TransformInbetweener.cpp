/*
 * Places its object between two others each update, at a share clamped to 0 to 1, and leaves it
 * alone while either is missing.
 */
#include "world/effects/TransformInbetweener.h"

#include <algorithm>

namespace game {

COMPONENT(TransformInbetweener) {
    FIELD(followTransformA);
    FIELD(followTransformB);
    FIELD(lerp);
}

void TransformInbetweener::update() {
    if (!followTransformA || !followTransformB) return;
    const float part = std::clamp(lerp, 0.0f, 1.0f);
    // Qualified, because the field lerp hides the function here.
    object().setPosition(engine::lerp(followTransformA->position(), followTransformB->position(), part));
}

}  // namespace game
