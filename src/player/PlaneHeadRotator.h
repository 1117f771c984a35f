#pragma once
#include "player/PlaneRollController.h"

namespace game {

/// Turns the pilot's head to where the plane flies.
class PlaneHeadRotator : public PlaneRollController {
protected:
    void show(float angle) override;
};

}  // namespace game
