#pragma once
#include "engine/core/Calls.h"
#include "engine/interface/WidgetHandlers.h"
#include "engine/core/Component.h"

namespace engine {

class ScrollBar;
class WidgetRect;

/// Shows a part of a taller content, moved by dragging, by the wheel and by a bar. Let go in motion, it rolls on.
class ScrollView : public Component, public PointerDownHandler, public PointerUpHandler, public PointerDragHandler {
public:
    Ref<WidgetRect> content;
    Ref<WidgetRect> viewport;  // what is seen of it; none is this object's own rectangle
    Ref<ScrollBar> bar;
    float slowing = 0.135f;    // what is left of the velocity after a second without a finger
    float wheelStep = 40;      // units for a step of the wheel
    CallList changes;          // told the new vertical position

    /// 1 at the top, 0 at the bottom.
    float verticalPosition() const;
    void setVerticalPosition(float position);
    /// Of the content in units a second, upwards positive.
    float velocity = 0;

    void lateUpdate() override;
    void pointerDown(const Pointer& pointer) override;
    void pointerUp(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;
    void turnWheel(float steps);
};

}  // namespace engine
