#pragma once
#include "engine/core/Component.h"

namespace game {

/// A hint at the lower edge that moves to the upper one for as long as the plane is in its place.
class KeepsClearOfPlane : public Component {
public:
    float fromBottom = 66, fromTop = 190;  // units from the edge to its middle
    float clearance = 60;                  // units between it and the middle of the plane

    void update() override;

private:
    /// Of the place at that edge.
    bool planeIsNear(bool top) const;
    void moveTo(bool top);

    bool isAtTop_ = false;
    double lastNearBottom_ = 0;
};

}  // namespace game
