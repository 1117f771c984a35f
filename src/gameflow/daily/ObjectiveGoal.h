#pragma once
#include "engine/core/Component.h"

namespace game {

class PlayerController;

/// A place that a mission wants the ship to reach.
class ObjectiveGoal : public Component {
public:
    virtual void PlayerEnter(PlayerController&) {}
    virtual void PlayerExit(PlayerController&) {}
};

}  // namespace game
