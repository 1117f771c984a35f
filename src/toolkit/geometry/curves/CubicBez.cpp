#include "toolkit/geometry/curves/CubicBez.h"

#include "toolkit/geometry/curves/CurveGizmo.h"

namespace Tessera {

void CubicBez::GizmoDraw(const Vector3& st, const Vector3& en, const Vector3& ctrl1, const Vector3& ctrl2, float t) {
    game::Gizmos::current().color = engine::Color::red;
    game::Gizmos::DrawLine(st, ctrl1);
    game::Gizmos::DrawLine(ctrl2, en);
    drawCurveGizmo([&](float at) { return Interp(st, en, ctrl1, ctrl2, at); }, t, Velocity(st, en, ctrl1, ctrl2, t));
}

}  // namespace Tessera
