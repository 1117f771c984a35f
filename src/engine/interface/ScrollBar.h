#pragma once
#include "engine/core/Calls.h"
#include "engine/interface/Selectable.h"

namespace engine {

class WidgetRect;

/// Shows which part of a content is seen, and moves it.
class ScrollBar : public Selectable, public PointerDragHandler {
public:
    Ref<WidgetRect> handle;
    CallList changes;  // told the new position

    /// 1 at the top, 0 at the bottom.
    float position() const { return position_; }
    void setPosition(float position) { position_ = position, place(); }
    /// How much of all is seen: the size of the handle.
    void setShare(float share) { share_ = share, place(); }

    void pointerDown(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;

private:
    void place();
    float position_ = 1, share_ = 1;
};

}  // namespace engine
