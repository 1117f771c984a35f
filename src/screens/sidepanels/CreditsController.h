#pragma once
#include "engine/core/Component.h"

namespace game {

/// The way into the credits and out of them, and from there to what developers want to know.
class CreditsController : public Component {
public:
    Ref<SceneObject> debugButton;

    void showCredits();
    void hideCredits();
    void showDebugStatus();
};

}  // namespace game
