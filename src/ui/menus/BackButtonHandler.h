#pragma once
#include "engine/core/Component.h"

namespace game {

/// Escape and the start button of a controller pause a run, and let it go on.
class BackButtonHandler : public Component {
public:
    void update() override;
};

}  // namespace game
