#pragma once
#include <vector>

#include "engine/core/Component.h"

namespace engine {
class WidgetRect;
}

namespace game {

/// Shares the screen between the two consoles and the flight, which is seen between them. It stands on their canvas.
class CockpitWindow : public Component {
public:
    std::vector<Ref<WidgetRect>> consoles;  // of one width
    float leastAspect = 0.6f;               // of the window; the consoles shrink to leave it that much

    void lateUpdate() override;
    /// The flight has the whole screen again.
    void giveBack();

private:
    static void showFlight(const Rect& part);

    float shownPart_ = 0;  // of the screen's width
};

}  // namespace game
