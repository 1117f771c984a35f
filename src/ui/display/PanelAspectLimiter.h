#pragma once
#include "engine/core/Component.h"

namespace game {

/// Keeps a rectangle that is stretched over the screen from getting too wide.
class PanelAspectLimiter : public Component {
public:
    float maxAspect = 0.75f;          // width by height
    float horizontalPosition = 0.5f;  // 0 is at the left edge, 1 at the right

    void enabled() override;
    void panelWillMoveIn();

private:
    /// Gives the place that it must take.
    float narrow();
};

}  // namespace game
