#pragma once
#include <array>

#include "toolkit/geometry/shapes/QZLine2D.h"

namespace Tessera {

/// A rectangle that may be turned about its centre.
struct QZRect {
    using Vector2 = engine::Vector2;

    float X = 0, Y = 0;  // its centre
    float Width = 0, Height = 0;
    float Rot = 0;  // degrees, counter-clockwise

    QZRect() = default;
    QZRect(float cx, float cy, float width, float height, float rot)
        : X(cx), Y(cy), Width(width), Height(height), Rot(rot) {}
    explicit QZRect(const engine::Rect& rect) : QZRect(rect.center().x, rect.center().y, rect.width, rect.height, 0) {}

    Vector2 Center() const { return {X, Y}; }
    /// Counter-clockwise; with no turn from the lower left one.
    std::array<Vector2, 4> Corners() const;
    /// Each from its corner to the next.
    std::array<QZLine2D, 4> Sides() const;

    /// A point on a side is outside.
    bool Contains(Vector2 p) const;
    /// Where the line, coming from its `a`, first meets a side.
    bool Intersects(const QZLine2D& line, Vector2& firstIntersection, QZLine2D& intersectedSide) const;
    QZLine2D GetClosestSide(Vector2 p) const;
    /// The upright rectangle around this one.
    QZRect GetBoundingRect() const { return QZRect(ToEngineRect()); }
    engine::Rect ToEngineRect() const;
};

}  // namespace Tessera
