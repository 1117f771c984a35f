/*
 * Moves a texture offset on by speed times frame time each update and writes it to the renderer's
 * own material.
 */
#include "world/effects/UVAnimator.h"

#include <cmath>

#include "engine/draw/models/Renderer.h"

namespace game {

COMPONENT(UVAnimator) {
    FIELD(xSpeed);
    FIELD(ySpeed);
    FIELD(uvOffset);
}

void UVAnimator::update() {
    uvOffset += Vector2{xSpeed, ySpeed} * Time::delta;
    if (const Ref<Renderer> renderer = object().component<Renderer>()) renderer->ownMaterial().textureOffset = uvOffset;
    // A repeating picture looks the same one whole picture back, so 1.02 becomes 0.02 and the
    // offset stays small enough to be precise.
    for (float* offset : {&uvOffset.x, &uvOffset.y})
        if (std::fabs(*offset) > 1) *offset -= std::copysign(1.0f, *offset);
}

}  // namespace game
