#pragma once
#include "engine/core/World.h"

namespace game {

/// Guide shapes that components draw for those who make the game. While they are shown, all active components that
/// answer to `drawGizmos` are asked to once a frame, and those of the selected object also to `drawGizmosSelected`.
class Gizmos : public System {
public:
    static Gizmos& current() { return World::current().get<Gizmos>(); }

    void show(bool shown);
    /// Shown if this run counts as the editor.
    void showAsUsual();
    Ref<SceneObject> selected;

    Color color = Color::white;  // of what is drawn next
    Matrix4 matrix;              // takes what is drawn next to the world

    static void DrawLine(const Vector3& from, const Vector3& to);
    static void DrawRay(const Vector3& from, const Vector3& way) { DrawLine(from, from + way); }
    static void DrawWireSphere(const Vector3& center, float radius);
    static void DrawWireCube(const Vector3& center, const Vector3& size);

    void frameBegins() override;
};

}  // namespace game
