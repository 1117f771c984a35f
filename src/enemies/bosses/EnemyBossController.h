#pragma once
#include "engine/core/Component.h"

namespace game {

/// Makes an enemy a boss: it goes through phases as its health falls.
class EnemyBossController : public Component {
public:
    virtual void initialiseBoss() {}
    virtual void startBossActions(float /*health*/) {}
    virtual void killBossActions() {}
};

}  // namespace game
