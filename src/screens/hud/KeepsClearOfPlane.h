#pragma once
#include "engine/core/Component.h"

namespace game {

/// A hint at the lower edge that changes to the upper one when the plane comes near, and back.
class KeepsClearOfPlane : public Component {
public:
    float fromBottom = 66, fromTop = 190;  // units from the edge to its middle
    float clearance = 60;                  // units between it and the middle of the plane

    void update() override;

private:
    bool planeIsNear() const;

    bool isAtTop_ = false;
};

}  // namespace game
