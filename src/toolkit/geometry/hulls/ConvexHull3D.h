#pragma once
#include <span>
#include <vector>

#include "engine/core/Maths.h"

namespace Tessera {

/// The smallest shape without dents that holds some points. It is empty when they all lie in one plane.
struct ConvexHull3D {
    std::vector<engine::Vector3> vertices;
    std::vector<int> triangles;  // three vertices for each face, which is seen from outside

    explicit ConvexHull3D(std::span<const engine::Vector3> points);
};

}  // namespace Tessera
