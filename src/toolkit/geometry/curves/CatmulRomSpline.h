#pragma once
#include <span>

#include "engine/core/Maths.h"

namespace Tessera {

/// A smooth line through all points but the first and the last, which only give it its direction. It takes at least
/// four points and a `t` from 0 to 1.
class CatmulRomSpline {
public:
    using Points = std::span<const engine::Vector3>;

    static engine::Vector3 Interp(Points points, float t);
    /// Gives longer sections a greater share of `t`, by the square of their length.
    static engine::Vector3 InterpConstantSpeed(Points points, float t);
    /// Per section, not per whole line.
    static engine::Vector3 Velocity(Points points, float t);
    static void GizmoDraw(Points points, float t);
};

}  // namespace Tessera
