/*
 * Compares a point with a reference object against each line of the chain, using x and z alone.
 */
#include "toolkit/geometry/shapes/QZTransformEnclosedArea.h"

#include "toolkit/geometry/shapes/QZLine2D.h"

namespace Tessera {

COMPONENT(QZTransformEnclosedArea) {
    FIELD(transforms);
    FIELD(inside);
}

bool QZTransformEnclosedArea::IsInside(const Vector3& v) const {
    const auto ground = [](const Vector3& p) { return Vector2{p.x, p.z}; };
    // With fewer than two objects there is no line to test, and every point counts as inside.
    for (size_t i = 1; i < transforms.size(); ++i) {
        const QZLine2D edge{ground(transforms[i - 1]->position()), ground(transforms[i]->position())};
        if (!edge.SameSide(ground(v), ground(inside->position()))) return false;
    }
    return true;
}

}  // namespace Tessera
