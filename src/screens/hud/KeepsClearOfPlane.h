#pragma once
#include "engine/core/Component.h"

namespace game {

/// A hint at the lower edge that gives way for as long as the plane is in its place: from corner to corner, or where
/// the screen is too narrow for that, to the upper edge.
class KeepsClearOfPlane : public Component {
public:
    float fromBottom = 66, fromTop = 262;  // units from the edge to its middle
    float clearance = 60;                  // units between it and the middle of the plane

    void update() override;

private:
    struct Place {
        Vector2 anchor, position;
    };
    Place placeOf(bool second) const;
    bool planeIsNear(bool second) const;
    void moveTo(bool second);

    bool isAtSecond_ = false;
    double lastNearFirst_ = 0;
};

}  // namespace game
