#pragma once
#include <span>

#include "engine/draw/effects/LineRenderer.h"

namespace game::LineExtensions {

/// Fewer than two points leave the line as it was.
inline void SetPositions(engine::LineRenderer& line, std::span<const engine::Vector3> points) {
    if (points.size() >= 2) line.positions.assign(points.begin(), points.end());
}

}  // namespace game::LineExtensions
