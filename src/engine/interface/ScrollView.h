#pragma once
#include "engine/core/Calls.h"
#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"

namespace engine {

class ScrollBar;
class WidgetRect;

/// Shows a part of a taller content, moved by dragging, by the wheel and by a bar. Let go in motion, it rolls on.
class ScrollView : public Component, public PointerDownHandler, public PointerUpHandler, public PointerDragHandler {
public:
    Ref<WidgetRect> content;  // stands right below the rectangle in which it is seen
    Ref<ScrollBar> bar;
    float slowing = 0.135f;  // what is left of the velocity after a second
    float wheelStep = 60;    // units
    CallList changes;        // told the vertical position whenever it is another one

    /// Of the content in units a second; up is positive.
    float velocity = 0;

    WidgetRect* viewport() const;
    /// 1 shows the top of the content, 0 its bottom.
    float verticalPosition() const;
    void setVerticalPosition(float position);
    void turnWheel(float steps);

    void lateUpdate() override;
    void disabled() override { isHeld_ = false; }
    void pointerDown(const Pointer& pointer) override;
    void pointerUp(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;

private:
    float hiddenHeight() const;
    /// How far the top of the content stands above that of the viewport.
    float risen() const;
    void rise(float units);

    bool isHeld_ = false;
    float lastRisen_ = 0, toldPosition_ = -1;
};

}  // namespace engine
