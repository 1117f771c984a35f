#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace game {

/// Shows some objects only while the game is paused.
class ActivateOnPause : public Component {
public:
    std::vector<Ref<SceneObject>> objectsToActivate;

    void enabled() override;
    void disabled() override;

private:
    void show(bool shown);
};

}  // namespace game
