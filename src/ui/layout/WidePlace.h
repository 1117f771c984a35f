#pragma once
#include "engine/interface/WidgetRect.h"

namespace game {

/// Another place for its widget while the rectangle above is wider than it is tall. A PhoneRect goes onto a widget
/// below it: each of the two would take what the other has set for the usual place.
class WidePlace : public Component {
public:
    Vector2 lowerAnchor{0.5f, 0.5f}, upperAnchor{0.5f, 0.5f}, position, extraSize;  // as those of the widget

    void panelWillMoveIn() { update(); }
    void update() override;

private:
    bool isWide_ = false;
};

}  // namespace game
