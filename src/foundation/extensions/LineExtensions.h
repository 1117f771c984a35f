#pragma once
#include <span>
#include <vector>

#include "engine/draw/effects/LineRenderer.h"

namespace game::LineExtensions {

/// An array of fewer than two points empties the line.
inline void SetPositions(engine::LineRenderer& line, std::span<const engine::Vector3> points) {
    line.positions.assign(points.begin(), points.size() >= 2 ? points.end() : points.begin());
}

/// A list of fewer than two points leaves the line as it was.
inline void SetPositions(engine::LineRenderer& line, const std::vector<engine::Vector3>& points) {
    if (points.size() >= 2) line.positions = points;
}

}  // namespace game::LineExtensions
