#pragma once
#include <span>
#include <vector>

#include "engine/core/Maths.h"
#include "toolkit/geometry/curves/BernsteinPolynomial.h"

namespace Tessera {

/// A smooth curve through a list of points, starting and ending at rest.
class QZSpline3D {
    using Vector3 = engine::Vector3;

public:
    static constexpr float DEFAULT_TIGHTNESS = 0.25f;

    QZSpline3D() = default;
    /// `b` is a table of weights that was made before, for the same number of steps plus one.
    explicit QZSpline3D(std::span<const Vector3> rawPoints, BernsteinPolynomial b = BernsteinPolynomial(),
                        float tightness = DEFAULT_TIGHTNESS) {
        Setup(rawPoints, std::move(b), tightness);
    }
    /// Adds the points to those it has.
    void Setup(std::span<const Vector3> rawPoints, BernsteinPolynomial b, float tightness);

    QZSpline3D& SetTightness(float value) { return tightness = value, *this; }
    float GetTightness() const { return tightness; }

    void Add(const Vector3& point) { pointList.push_back(point); }
    void Add(float x, float y, float z) { Add({x, y, z}); }
    int GetNumPoints() const { return int(pointList.size()); }
    std::vector<Vector3>& GetPointList() { return pointList; }
    void SetPointList(std::span<const Vector3> plist) { pointList.assign(plist.begin(), plist.end()); }

    /// `res` steps from each point to the next. Fewer than three points come back as they are.
    std::vector<Vector3> ToLineStrip3D(int res);
    void DrawGizmos() const;

private:
    std::vector<Vector3> FindCPoints() const;

    std::vector<Vector3> pointList;
    BernsteinPolynomial bernstein;
    float tightness = DEFAULT_TIGHTNESS;
};

}  // namespace Tessera
