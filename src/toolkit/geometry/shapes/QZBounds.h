#pragma once
#include <string>

#include "engine/core/Component.h"
#include "toolkit/geometry/shapes/QZLine3D.h"

namespace Tessera {

ENUM(BoundsType, AABB, Sphere);

/// A box or a sphere around its object. Spheres know at once when the object has moved; boxes follow at the end of the
/// frame.
class QZBounds : public Component {
public:
    BoundsType type = BoundsType::AABB;
    Bounds bounds;
    float radius = 0;  // of a sphere; its random points come from the box all the same

    Vector3 Center() const { return object().position(); }
    void setCenter(const Vector3& center) { object().setPosition(center); }
    const Vector3& Extents() const { return bounds.extents; }
    void setExtents(const Vector3& extents) { bounds.extents = extents; }
    const Bounds& GetBounds() const { return bounds; }

    Vector3 GetRandomPoint() const;
    bool Contains(const Vector3& point) const;
    bool Contains(const SceneObject& transform) const { return Contains(transform.position()); }
    /// Whether the two overlap.
    bool Contains(const QZBounds& other) const;
    /// Whether the line meets it, and where. For a box the line does not end at `b`; for a sphere `hit` is the point of
    /// the line that is closest to its centre.
    bool Contains(const QZLine3D& line, Vector3& hit) const;

    Vector3 GetClosestPointInOrOnBounds(const Vector3& point) const;
    /// On the surface, for points inside, too. Beyond an edge or a corner it lies on the way to the centre.
    Vector3 GetClosestPointOnBounds(const Vector3& point) const;
    std::string ToString() const;

    void created() override { UpdateBounds(); }
    void enabled() override { UpdateBounds(); }
    void lateUpdate() override { UpdateBounds(); }
    void drawGizmosSelected();

private:
    void UpdateBounds() { bounds.center = object().position(); }
    Vector3 GetClosestPointAABB(const Vector3& point) const;
};

}  // namespace Tessera
