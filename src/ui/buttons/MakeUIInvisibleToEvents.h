#pragma once
#include "engine/core/Component.h"

namespace game {

/// Pointers go through what its object shows.
class MakeUIInvisibleToEvents : public Component {
public:
    void created() override;
};

}  // namespace game
