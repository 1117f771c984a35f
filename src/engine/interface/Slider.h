#pragma once
#include "engine/core/Calls.h"
#include "engine/interface/Selectable.h"

namespace engine {

class WidgetRect;

ENUM(SliderWay, leftToRight, rightToLeft, bottomToTop, topToBottom);

/// A value to be set by dragging or with the keys.
class Slider : public Selectable, public PointerDragHandler {
public:
    float value = 0;
    float least = 0, greatest = 1;
    bool wholeNumbers = false;
    SliderWay way = SliderWay::leftToRight;  // where it grows to
    Ref<WidgetRect> fill, handle;            // grow and move with the value, inside the rectangles above them
    CallList changes;                        // told the new value

    /// Brought into the range; `changes` are called if it is another value.
    void setValue(float value);
    /// 0 at the least, 1 at the greatest.
    float fraction() const;
    bool isVertical() const { return way == SliderWay::bottomToTop || way == SliderWay::topToBottom; }

    void showState(bool groupsAllow) override;
    void pointerDown(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;
    void moved(MoveDirection direction) override;

private:
    bool isBackwards() const { return way == SliderWay::rightToLeft || way == SliderWay::topToBottom; }
};

}  // namespace engine
