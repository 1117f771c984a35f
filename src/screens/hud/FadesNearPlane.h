#pragma once
#include "engine/core/Component.h"

namespace game {

/// News or a counter over the flight, through which the plane can be seen while it is below.
class FadesNearPlane : public Component {
public:
    float clearance = 44;  // units between its edge and the middle of the plane
    float faintest = 0.2f;
    bool yieldsToBullets = false;  // to those of enemies, too
    bool goesWithPlane = false;    // after a crash it would only distract from the way to fly on

    void update() override;

private:
    bool hidesSomething() const;
    bool isNear(const SceneObject& flying) const;
};

}  // namespace game
