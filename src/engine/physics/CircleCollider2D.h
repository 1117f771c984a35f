/*
 * Describes a circle to Physics2D as one point and a radius.
 */
#pragma once
#include "engine/physics/Collider2D.h"

namespace engine {

class CircleCollider2D : public Collider2D {
public:
    Vector2 center;
    float radius = 50;

protected:
    Outline outline() const override { return {{center}, radius}; }
};

}  // namespace engine
