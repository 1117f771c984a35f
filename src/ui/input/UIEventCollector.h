#pragma once
#include "ui/input/TouchEventCollector.h"

namespace game {

/// On the panel that covers the screen during play: hands its pointer events to the collector.
class UIEventCollector : public Component,
                         public PointerDownHandler,
                         public PointerUpHandler,
                         public PointerExitHandler,
                         public PointerDragHandler,
                         public MoveHandler {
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
    void touchIfUp();
};

}  // namespace game
