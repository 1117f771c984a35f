/*
 * Describes a rectangle to Physics2D as four corners around a center.
 */
#pragma once
#include "engine/physics/Collider2D.h"

namespace engine {

class BoxCollider2D : public Collider2D {
public:
    Vector2 center;
    Vector2 size{100, 100};

protected:
    Outline outline() const override {
        const Vector2 half = size / 2;
        // Size 100 around 0 gives (-50, -50), (50, -50), (50, 50), (-50, 50).
        return {{center - half, center + Vector2{half.x, -half.y}, center + half, center + Vector2{-half.x, half.y}}};
    }
};

}  // namespace engine
