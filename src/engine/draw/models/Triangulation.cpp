/*
 * Cuts a flat outline into triangles by clipping ears: a corner whose triangle holds no other
 * remaining corner is cut off, until two corners are left. The tests rest on signs of cross
 * products, so triangulate needs a clockwise outline; turnsLeft tells which way one goes.
 */
#include "engine/draw/models/Triangulation.h"

#include <algorithm>
#include <numeric>

namespace engine {

namespace {

// Positive to the left of the way from a to b, zero on it: (0,0), (1,0) and the point (0,1) give
// 1.
float sideOf(Vector2 a, Vector2 b, Vector2 point) {
    return (b.x - a.x) * (point.y - a.y) - (b.y - a.y) * (point.x - a.x);
}

}  // namespace

bool turnsLeft(std::span<const Vector2> outline) {
    // Twice the signed area: the square (0,0), (1,0), (1,1), (0,1) adds up to 2.
    float area = 0;
    for (std::size_t i = 0; i < outline.size(); ++i) {
        const Vector2 a = outline[i], b = outline[(i + 1) % outline.size()];
        area += a.x * b.y - a.y * b.x;
    }
    return area > 0;
}

std::vector<std::array<int, 3>> triangulate(std::span<const Vector2> outline) {
    std::vector<int> left(outline.size());
    std::iota(left.begin(), left.end(), 0);
    const auto point = [&](int corner) { return outline[std::size_t(corner)]; };
    const auto isEar = [&](int a, int b, int c) {
        // Going clockwise, an outward corner turns right; inward and straight ones are no ears.
        if (sideOf(point(a), point(b), point(c)) >= 0) return false;
        return std::ranges::none_of(left, [&](int other) {
            return other != a && other != b && other != c && sideOf(point(a), point(b), point(other)) <= 0 &&
                   sideOf(point(b), point(c), point(other)) <= 0 && sideOf(point(c), point(a), point(other)) <= 0;
        });
    };
    std::vector<std::array<int, 3>> triangles;
    while (left.size() > 2) {
        std::size_t ear = 0;  // an outline that crosses itself may have none: any corner will do then
        for (std::size_t i = 0; i < left.size(); ++i)
            if (isEar(left[(i + left.size() - 1) % left.size()], left[i], left[(i + 1) % left.size()])) {
                ear = i;
                break;
            }
        triangles.push_back({left[(ear + left.size() - 1) % left.size()], left[ear], left[(ear + 1) % left.size()]});
        left.erase(left.begin() + std::ptrdiff_t(ear));
    }
    return triangles;
}

}  // namespace engine
