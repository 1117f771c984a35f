#pragma once
#include "engine/core/Component.h"

namespace game {

/// In a cockpit the hangar is only seen between two consoles. A widget beside the plane, which would lie across their
/// rim, stands on its console instead, next to the rim: the outer edge belongs to others.
class OnConsole : public Component {
public:
    void update() override;

private:
    float moved_ = 0, place_ = 0;  // units to the right, and where that has brought it
};

}  // namespace game
