#pragma once
#include "foundation/debug/Gizmos.h"

namespace Tessera {

/// The curve in white, and in blue where it is going at `t`.
template <class Curve>
void drawCurveGizmo(Curve curve, float t, const engine::Vector3& velocity) {
    constexpr int chords = 20;
    game::Gizmos::current().color = engine::Color::white;
    for (int i = 0; i < chords; ++i) game::Gizmos::DrawLine(curve(float(i) / chords), curve(float(i + 1) / chords));
    game::Gizmos::current().color = engine::Color::blue;
    game::Gizmos::DrawRay(curve(t), velocity);
}

}  // namespace Tessera
