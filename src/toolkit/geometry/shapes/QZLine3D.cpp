/*
 * Searches a set of segments for the nearest crossing and draws a segment as a gizmo.
 */
#include "toolkit/geometry/shapes/QZLine3D.h"

#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"

namespace Tessera {

// The result points into the caller's span, so it lives no longer than that storage. An empty span
// gives null.
const QZLine3D* QZLine3D::FindFirstIntersection(const QZLine3D& line, std::span<const QZLine3D> segments,
                                                Vector3& bestIntersection) {
    const QZLine3D* first = nullptr;
    for (const QZLine3D& segment : segments) {
        Vector3 crossing;
        if (!line.GetIntersection(segment, crossing, true)) continue;
        // On equal distances the earlier segment stays.
        if (first && distance(line.a, crossing) >= distance(line.a, bestIntersection)) continue;
        first = &segment;
        bestIntersection = crossing;
    }
    return first;
}

void QZLine3D::GizmoDraw() const {
    for (const Vector3& end : {a, b}) game::GizmoExtensions::DrawCross(end, 0.02f);
    game::Gizmos::DrawLine(a, b);
}

}  // namespace Tessera
