#pragma once
#include "engine/interface/Label.h"

namespace game {

/// A label whose letters are drawn at one pixel a unit, however large the canvas shows them.
class NonScalingText : public Label {
protected:
    float letterPixelsPerUnit() const override { return 1; }
};

}  // namespace game
