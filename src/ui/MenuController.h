#pragma once
#include "engine/core/Component.h"

namespace game {

/// Composes the screens from panels.
class MenuController : public Component {
public:
    Ref<SceneObject> soundIsOffButton, soundIsOnButton, soundIsOffLabel, soundIsOnLabel;

    /// Tells the player that nothing can be saved until there is space again.
    void showNoSaveSpaceFailPanel(float delay);
};

}  // namespace game
