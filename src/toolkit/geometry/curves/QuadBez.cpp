/*
 * Draws the two arms to the control point in red, then leaves the curve and its velocity at `t` to
 * the shared helper.
 */
#include "toolkit/geometry/curves/QuadBez.h"

#include "toolkit/geometry/curves/CurveGizmo.h"

namespace Tessera {

void QuadBez::GizmoDraw(const Vector3& st, const Vector3& en, const Vector3& ctrl, float t) {
    game::Gizmos::current().color = engine::Color::red;
    game::Gizmos::DrawLine(st, ctrl);
    game::Gizmos::DrawLine(ctrl, en);
    drawCurveGizmo([&](float at) { return Interp(st, en, ctrl, at); }, t, Velocity(st, en, ctrl, t));
}

}  // namespace Tessera
