#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Shows or hides what only those who test the game shall see.
class DebugOptions : public Component {
public:
    std::vector<Ref<SceneObject>> debugOptions;
    Ref<SceneObject> godModeIndicator;

    void enabled() override;

    void activateDebugOptions() { show(true); }
    void deactivateDebugOptions() { show(false); }

private:
    void show(bool shown);
    void toggleGodModeUi(bool isOn);
};

}  // namespace game
