#pragma once
#include <span>

#include "engine/core/SceneObject.h"

namespace engine {
class Camera;
}
namespace Tessera {
struct QZRect;
}

/// Shapes out of gizmo lines, in the gizmo colour of the moment.
namespace game::GizmoExtensions {

using engine::Matrix4;
using engine::Quaternion;
using engine::SceneObject;
using engine::Vector3;

inline constexpr engine::Color yellow{1, 0.92156863f, 0.015686275f, 1};

/// A camera that tools may keep here; no shape depends on it.
inline engine::Ref<engine::Camera> GizmoCamera;
inline constexpr bool IsGizmoCamera = false;

/// Each arm has this length; that of an object lies along its own axes.
void DrawCross(const Vector3& point, float size);
void DrawCross(const SceneObject& transform, float size);
void DrawCross(std::span<const Vector3> points, float size);
/// Forward in blue, up in green, right in red; the colour stays red.
void DrawAxis(const SceneObject& transform, float scale);
void DrawLineArray(std::span<const Vector3> points);
/// The dashes are evened out so that they fit; a gap of 0 is as long as they are.
void DrawDashedLine(const Vector3& p1, const Vector3& p2, float dashLength, float gapLength);
void DrawBounds(const engine::Bounds& box);
void DrawQZRect(const Tessera::QZRect& rect);

/// Arrows and triangles grow with the square of the size.
void DrawArrow(const Vector3& position, const Quaternion& rotation, float size);
void DrawTriangle(const Vector3& position, const Quaternion& rotation, float size);
void DrawSquare(const Vector3& position, const Quaternion& rotation, float size);
void DrawBlock(const Vector3& position, const Quaternion& rotation, float size);
void DrawArrow(const Matrix4& matrix);
void DrawTriangle(const Matrix4& matrix);
void DrawBlock(const Matrix4& matrix);
/// Arrows or blocks around the object's collider. Direction 0 points outwards, 1 inwards, 2 along the ring.
void DrawCircleArray(const SceneObject& transform, float drawScale, int direction, int count, bool arrow);

/// On the ground.
void DrawWireSquare(const Vector3& position, const Vector3& extents);
/// Upright, along the axes of the object if there is one.
void DrawWireSquareXY(const Vector3& position, const Vector3& extents, const SceneObject* transform);
void DrawWireCircle(const Vector3& position, float radius);
void DrawWireCircleXZ(const Vector3& position, float radius);
void DrawPlane(const Vector3& position, const Vector3& normal, float scale);
void DrawWireCapsule(const Vector3& first, float firstRadius, const Vector3& second, float secondRadius);

}  // namespace game::GizmoExtensions
