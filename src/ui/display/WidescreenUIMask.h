#pragma once
#include "engine/core/Component.h"

namespace game {

/// How much of a wide screen the interface takes.
class WidescreenUIMask : public Component {
public:
    float maxAspect = 0.75f;         // width by height
    float paddingProportion = 0.1f;  // free at the edges
};

}  // namespace game
