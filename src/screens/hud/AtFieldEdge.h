#pragma once
#include "engine/core/Component.h"

namespace game {

/// In a cockpit the corners of the screen are taken by instruments. During a flight its widget, which hangs on one side
/// of the screen, stands as far from the play field's edge instead.
class AtFieldEdge : public Component {
public:
    void update() override;

private:
    float moved_ = 0;  // units to the right
};

}  // namespace game
