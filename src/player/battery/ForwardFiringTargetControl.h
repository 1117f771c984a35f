#pragma once
#include "engine/core/Component.h"

namespace game {

/// Turns towards the upper edge of the play surface, straight ahead as the screen shows it.
class ForwardFiringTargetControl : public Component {
public:
    void update() override;

private:
    /// On the play surface; where the surface is not hit, the object's own place.
    Vector3 pointUnder(Vector2 viewportPoint) const;
};

}  // namespace game
