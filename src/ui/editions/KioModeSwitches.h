#pragma once
#include "engine/core/Component.h"

// What is different in the edition for exhibitions. Each looks whenever its panel arrives.
namespace game {

class DisableInKioMode : public Component {
public:
    Ref<SceneObject> nonSelfTarget;  // none is its own object

    void panelWillMoveIn();
};

class EnableOnlyInKioMode : public Component {
public:
    void panelWillMoveIn();
};

/// For the staff, who know where it is: it can still be pressed.
class InvisibleButtonInKioMode : public Component {
public:
    void panelWillMoveIn();
};

}  // namespace game
