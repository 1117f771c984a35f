#pragma once
#include "engine/core/Component.h"

namespace game {

/// News over the flight that the plane can be seen through while it is below them.
class FadesNearPlane : public Component {
public:
    float clearance = 44;  // units between its edge and the middle of the plane
    float faintest = 0.2f;

    void update() override;

private:
    bool planeIsNear() const;
};

}  // namespace game
