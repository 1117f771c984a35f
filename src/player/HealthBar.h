#pragma once
#include "engine/core/Component.h"

namespace game {

class Health;

/// Shows the shield as a row of ticks, its children.
class HealthBar : public Component {
public:
    float tickWidth = 0.034f;
    Color healthyColor{0, 1, 0, 1}, unhealthyColor{1, 0.9216f, 0.0157f, 1}, dangerColor{1, 0, 0, 1};
    Ref<Health> healthToShow;

    void update() override;
};

}  // namespace game
