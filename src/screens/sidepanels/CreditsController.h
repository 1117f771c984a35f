#pragma once
#include "engine/core/Component.h"

namespace game {

/// The buttons of the credits. One of them is for developers.
class CreditsController : public Component {
public:
    Ref<SceneObject> debugButton;

    void panelWillMoveIn();
    void showCredits();
    void hideCredits();
    void showDebugStatus();
};

}  // namespace game
