#pragma once
#include "engine/interface/Selectable.h"

namespace engine {

class WidgetRect;

/// Shows which part of a scroll view's content is seen, and moves it when it is dragged.
class ScrollBar : public Selectable, public PointerDragHandler {
public:
    Ref<WidgetRect> handle;  // moves inside the rectangle above it

    float position = 1;  // 1 at the top, 0 at the bottom
    float share = 1;     // how much of all is seen
    bool isHeld() const { return isPressed(); }

    void showState(bool groupsAllow) override;
    void pointerDown(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;

private:
    float grabbedAt_ = 0;  // from the middle of the handle, as a part of the whole
};

}  // namespace engine
