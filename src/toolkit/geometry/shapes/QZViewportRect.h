/*
 * Holds the four edges of a screen rectangle and derives its size and centre for either direction
 * of y.
 */
#pragma once
#include "engine/core/Maths.h"

namespace Tessera {

struct QZViewportRect {
    float left = 0, right = 0, top = 0, bottom = 0;

    QZViewportRect(float left, float right, float top, float bottom)
        : left(left), right(right), top(top), bottom(bottom) {}
    QZViewportRect(engine::Vector2 bottomLeft, engine::Vector2 topRight)
        : QZViewportRect(bottomLeft.x, topRight.x, topRight.y, bottomLeft.y) {}

    float Width() const { return right - left; }
    float Height() const { return bottom - top; }  // below 0 where y points up
    // A negative height still works: top 10 and bottom 0 give 10 - 5 = 5.
    engine::Vector2 Center() const { return {left + Width() * 0.5f, top + Height() * 0.5f}; }
};

}  // namespace Tessera
