#pragma once
#include <array>
#include <span>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

/// Whether the outline goes round counter-clockwise, with y up.
bool turnsLeft(std::span<const Vector2> outline);
/// Cuts a clockwise outline, which may have inward corners, into clockwise triangles.
std::vector<std::array<int, 3>> triangulate(std::span<const Vector2> outline);

}  // namespace engine
