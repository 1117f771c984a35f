#pragma once
#include <functional>

#include "engine/core/Component.h"

namespace game {

class EnemyController;

/// Takes the place of an enemy's plain death. Calls the completion once, when the enemy may go back to its pool.
class EnemyDeathHandler : public Component {
public:
    virtual void handleDeath(EnemyController& enemy, std::function<void()> completion);
};

}  // namespace game
