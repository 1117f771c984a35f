#pragma once
#include "toolkit/geometry/meshes/VertexData.h"

namespace Tessera {

/// Joins two corners, which must outlive it.
struct QZEdge {
    const VertexData *a, *b;

    QZEdge(const VertexData& a, const VertexData& b) : a(&a), b(&b) {}

    /// Whether both have the same ends, either way round.
    bool Shared(const QZEdge& other) const {
        return (other.a->Approximately(*a) && other.b->Approximately(*b)) ||
               (other.b->Approximately(*a) && other.a->Approximately(*b));
    }
};

}  // namespace Tessera
