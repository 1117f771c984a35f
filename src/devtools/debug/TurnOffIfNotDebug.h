#pragma once
#include "engine/core/Component.h"

namespace game {

/// Hides its object from all who do not have the developer panel.
class TurnOffIfNotDebug : public Component {
public:
    void enabled() override;
};

}  // namespace game
