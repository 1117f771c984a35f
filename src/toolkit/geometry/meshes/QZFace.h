#pragma once
#include <array>

#include "toolkit/geometry/meshes/QZEdge.h"

namespace Tessera {

/// A triangle of corners, which must outlive it.
struct QZFace {
    const VertexData *a, *b, *c;
    std::array<QZEdge, 3> edges;

    QZFace(const VertexData& a, const VertexData& b, const VertexData& c)
        : a(&a), b(&b), c(&c), edges{{{a, b}, {b, c}, {c, a}}} {}
};

}  // namespace Tessera
