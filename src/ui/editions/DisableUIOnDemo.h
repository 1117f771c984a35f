#pragma once
#include "engine/core/Component.h"

namespace game {

/// Hides its object at exhibitions and in the stores' demo.
class DisableUIOnDemo : public Component {
public:
    void panelWillMoveIn();
};

/// The same for another object.
class DisableUISceneObjectOnDemo : public Component {
public:
    Ref<SceneObject> target;

    void panelWillMoveIn();
};

}  // namespace game
