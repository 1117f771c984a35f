#pragma once
#include "engine/core/Component.h"

namespace game {

/// Hides its object at exhibitions and in the stores' demo.
class DisableUIOnDemo : public Component {
public:
    void panelWillMoveIn();
};

/// Hides another object on the same occasions.
class DisableUISceneObjectOnDemo : public Component {
public:
    Ref<SceneObject> target;

    void panelWillMoveIn();
};

}  // namespace game
