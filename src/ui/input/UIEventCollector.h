#pragma once
#include "engine/interface/LeavesFingersFree.h"
#include "ui/input/TouchEventCollector.h"

namespace game {

/// On the panel that covers the screen during play: hands its pointer events to the collector. One finger
/// flies; another one may press a button meanwhile, and takes over if it moves once the first is gone.
class UIEventCollector : public Component,
                         public PointerDownHandler,
                         public PointerUpHandler,
                         public PointerExitHandler,
                         public PointerDragHandler,
                         public MoveHandler,
                         public LeavesFingersFree {
public:
    Ref<TouchEventCollector> eventCollector;

    void update() override;
    void pointerDown(const Pointer& pointer) override;
    void pointerUp(const Pointer& pointer) override;
    void pointerExited(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;
    void moved(MoveDirection direction) override;

private:
    Ref<TouchEventCollector> collector();
    void lift(const Pointer& pointer);
};

}  // namespace game
