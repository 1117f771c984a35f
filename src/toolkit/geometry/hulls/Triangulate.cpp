#include "toolkit/geometry/hulls/Triangulate.h"

#include <algorithm>
#include <cmath>
#include <limits>
#include <utility>

#include "engine/core/Log.h"

namespace Tessera {

using engine::Vector3;

namespace {

/// Takes in the points from left to right. Each one removes the triangles in whose circle it lies, and is joined to the
/// rim of the hole. What surrounds the points is infinitely far away: the corners of a real triangle around them would
/// take the flat triangles along the hull with them.
class DelaunaySweep {
public:
    explicit DelaunaySweep(const std::vector<Vector3>& points) : points_(points) {}

    void add(int point) {
        removeTrianglesAround(points_[size_t(point)]);
        if (edges_.empty() && point > 0) {  // all lie in one line so far
            open(point - 1, point, kFarAway);
            open(point, point - 1, kFarAway);
        }
        for (const auto& [from, to] : edges_) {
            if (from == kFarAway)
                open(to, point, kFarAway);
            else if (to == kFarAway)
                open(point, from, kFarAway);
            else
                open(from, to, point);
        }
    }

    std::vector<QZTriangle3D> finish() {
        for (const Face& face : open_)
            if (face.c != kFarAway) complete(face);
        return std::move(complete_);
    }

private:
    static constexpr int kFarAway = -1;

    struct Face {
        int a, b, c;   // only `c` can be far away
        double reach;  // no point to the right of this lies in its circle
    };
    struct Offset {
        double x, y;

        double squared() const { return x * x + y * y; }
        double cross(const Offset& other) const { return x * other.y - y * other.x; }
    };

    Offset offset(const Vector3& from, int to) const {
        return {double(points_[size_t(to)].x) - from.x, double(points_[size_t(to)].y) - from.y};
    }

    void open(int a, int b, int c) {
        Face& face = open_.emplace_back(Face{a, b, c, std::numeric_limits<double>::infinity()});
        if (c == kFarAway) return;
        const Vector3& first = points_[size_t(a)];
        const Offset u = offset(first, b), v = offset(first, c);
        const double size = 2 * u.cross(v);
        const Offset center{(v.y * u.squared() - u.y * v.squared()) / size,
                            (u.x * v.squared() - v.x * u.squared()) / size};
        face.reach = first.x + center.x + 1.000001 * std::sqrt(center.squared());
    }

    void complete(const Face& face) {
        complete_.emplace_back(points_[size_t(face.a)], points_[size_t(face.b)], points_[size_t(face.c)]);
    }

    bool circleHolds(const Face& face, const Vector3& p) const {
        const Offset a = offset(p, face.a), b = offset(p, face.b);
        if (face.c == kFarAway) return a.cross(b) < 0;
        const Offset c = offset(p, face.c);
        const double first = a.squared() * b.cross(c), second = b.squared() * c.cross(a),
                     third = c.squared() * a.cross(b);
        // All triangles on one circle, as in a grid, must give the same answer, however their sums are rounded.
        return first + second + third <= 1e-14 * (std::fabs(first) + std::fabs(second) + std::fabs(third));
    }

    void removeTrianglesAround(const Vector3& p) {
        edges_.clear();
        std::erase_if(open_, [&](const Face& face) {
            if (p.x > face.reach) return complete(face), true;
            if (!circleHolds(face, p)) return false;
            addToRim(face.a, face.b), addToRim(face.b, face.c), addToRim(face.c, face.a);
            return true;
        });
    }

    /// An edge between two removed triangles lies inside the hole.
    void addToRim(int from, int to) {
        if (!std::erase(edges_, std::pair(to, from))) edges_.emplace_back(from, to);
    }

    const std::vector<Vector3>& points_;
    std::vector<Face> open_;
    std::vector<std::pair<int, int>> edges_;
    std::vector<QZTriangle3D> complete_;
};

}  // namespace

bool Triangulate::circumCircle(const Vector3& p, const QZTriangle3D& triangle, Vector3& circle) {
    if (triangle.a.y == triangle.b.y && triangle.b.y == triangle.c.y) {
        engine::log::info("CircumCircle: Points are coincident.");
        return false;
    }
    QZTriangle3D measured(triangle.a, triangle.b, triangle.c);
    const bool isInside = measured.CircumCircle(p);
    circle = {measured.circumcenter.x, measured.circumcenter.y, measured.radius};
    return isInside;
}

std::vector<QZTriangle3D> Triangulate::triangulate(std::vector<Vector3>& pxyz) {
    std::ranges::sort(pxyz, {}, [](const Vector3& p) { return std::pair(p.x, p.y); });
    std::vector<Vector3> distinct;
    for (const Vector3& p : pxyz)
        if (distinct.empty() || std::hypot(p.x - distinct.back().x, p.y - distinct.back().y) >= 1e-5f)
            distinct.push_back(p);
    DelaunaySweep sweep(distinct);
    for (int i = 0; i < int(distinct.size()); ++i) sweep.add(i);
    return sweep.finish();
}

}  // namespace Tessera
