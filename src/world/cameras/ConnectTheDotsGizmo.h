#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// A guide line from each of some objects to the next. Players never see it.
class ConnectTheDotsGizmo : public Component {
public:
    Color gizmoColor = Color::red;
    std::vector<Ref<SceneObject>> dots;

    void drawGizmos();
};

}  // namespace game
