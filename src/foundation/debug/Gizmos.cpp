/*
 * Asks components for their guide shapes once a frame and passes the resulting lines to
 * DebugLines. Each shape ends in DrawLine, which applies the current matrix and colour, so both
 * must be set before drawing. They are shared by all who draw and reset only when a frame begins,
 * so one component's settings remain for the next.
 */
#include "foundation/debug/Gizmos.h"

#include "engine/data/PlatformFacts.h"
#include "engine/draw/effects/DebugLines.h"
#include "foundation/debug/GizmoExtensions.h"

namespace game {

void Gizmos::show(bool shown) { DebugLines::current().areShown = shown; }

void Gizmos::showAsUsual() { show(platformFacts().editor); }

void Gizmos::frameBegins() {
    static const Name drawGizmos("drawGizmos"), drawGizmosSelected("drawGizmosSelected");
    if (!DebugLines::current().areShown) return;
    color = Color::white;
    matrix = {};
    const std::vector<SceneObject*> objects = World::current().topLevel();  // a component that draws may add objects
    for (SceneObject* object : objects) object->broadcast(drawGizmos);
    // Comes after the whole broadcast, so the selected object may get both messages in one frame.
    if (selected) selected->send(drawGizmosSelected);
}

void Gizmos::DrawLine(const Vector3& from, const Vector3& to) {
    const Gizmos& now = current();
    DebugLines::current().add(now.matrix.point(from), now.matrix.point(to), now.color);
}

void Gizmos::DrawWireSphere(const Vector3& center, float radius) {
    constexpr int steps = 24;
    const auto ring = [&](const Vector3& x, const Vector3& y) {
        Vector3 last = center + x * radius;
        for (int i = 1; i <= steps; ++i) {
            const float angle = float(i) * 2 * kPi / steps;
            const Vector3 next = center + (x * std::cos(angle) + y * std::sin(angle)) * radius;
            // Hands over the old point and remembers the new one, so that each is worked out once.
            DrawLine(std::exchange(last, next), next);
        }
    };
    ring(Vector3::right, Vector3::up);
    ring(Vector3::up, Vector3::forward);
    ring(Vector3::forward, Vector3::right);
}

void Gizmos::DrawWireCube(const Vector3& center, const Vector3& size) {
    // `size` is the whole edge, while DrawBounds goes out by the extents on both sides, hence the
    // half.
    GizmoExtensions::DrawBounds({center, size * 0.5f});
}

}  // namespace game
