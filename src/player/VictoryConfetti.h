#pragma once
#include "engine/core/Component.h"

namespace game {

/// Sets off the particles beside it where a daily mission that was lost ends in a blast.
class VictoryConfetti : public Component {
public:
    void celebrate();
};

}  // namespace game
