#pragma once
#include "engine/core/Component.h"
#include "engine/core/PerRun.h"

namespace game {

/// How much of a wide screen the interface takes.
class WidescreenUIMask : public Component {
public:
    float maxAspect = 0.75f;         // width by height
    float paddingProportion = 0.1f;  // free at the edges

    static inline PerRun<Vector2> uiPixelSize;
    static inline PerRun<Rect> viewportRect;
    static bool IsAdjustingRectOffset() { return false; }

    void start() override;
};

}  // namespace game
