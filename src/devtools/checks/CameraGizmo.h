#pragma once
#include "engine/core/Component.h"

namespace game {

/// A guide shape: the frame between four corners, and a cross if the middles of its sides are given too.
class CameraGizmo : public Component {
public:
    Ref<SceneObject> topLeft, topRight, bottomLeft, bottomRight;
    Ref<SceneObject> topCenter, rightCenter, leftCenter, bottomCenter;
    Color gizmoColor = Color::white;

    void drawGizmos() const;
};

}  // namespace game
