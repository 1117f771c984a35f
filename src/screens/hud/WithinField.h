#pragma once
#include "engine/core/Component.h"

namespace game {

/// Beside a cockpit its widget, which else grows with the screen, is no wider than the play field.
class WithinField : public Component {
public:
    float margin = 20;  // units on either side

    void update() override;

private:
    float narrowed_ = 0;  // units
};

}  // namespace game
