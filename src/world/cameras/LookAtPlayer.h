#pragma once
#include "engine/core/Component.h"

namespace game {

/// Keeps its object turned to the player, or away from him.
class LookAtPlayer : public Component {
public:
    bool flip = false;
    Ref<SceneObject> thePlayer;  // counts only in a scene without a game

    void start() override;
    void update() override;
};

}  // namespace game
