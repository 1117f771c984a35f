#pragma once
#include "engine/core/Component.h"

namespace game {

/// Logs the place of its object in every frame.
class whereAmI : public Component {
public:
    void update() override;
};

}  // namespace game
