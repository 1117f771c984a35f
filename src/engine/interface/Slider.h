#pragma once
#include "engine/core/Calls.h"
#include "engine/interface/Selectable.h"

namespace engine {

class WidgetRect;

ENUM(SliderWay, leftToRight, rightToLeft, bottomToTop, topToBottom);

/// A value to be set by dragging or with the keys.
class Slider : public Selectable, public PointerDragHandler {
public:
    float least = 0, greatest = 1;
    bool wholeNumbers = false;
    SliderWay way = SliderWay::leftToRight;  // where it grows to
    Ref<WidgetRect> fill, handle;  // grow and move with the value inside the rectangles above them
    CallList changes;              // told the new value

    float value() const { return value_; }
    /// Brought into the range. `tell` calls `changes` if it is another value.
    void setValue(float value, bool tell = true);
    /// 0 at the least, 1 at the greatest.
    float fraction() const;
    bool isVertical() const { return way == SliderWay::bottomToTop || way == SliderWay::topToBottom; }

    void enabled() override;
    void pointerDown(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;
    void moved(MoveDirection direction) override;

private:
    float value_ = 0;
};

}  // namespace engine
