#pragma once
#include "engine/core/Component.h"
#include "engine/interface/WidgetHandlers.h"

namespace game {

class CarouselInputHandler;

/// Lies behind the buttons of a carousel and catches the pointer: above a line for the worlds, below it for the slots.
/// The wheel turns the slots from anywhere on it.
class CarouselUIInputCapture : public Component,
                               public PointerDownHandler,
                               public PointerUpHandler,
                               public PointerDragHandler,
                               public PointerExitHandler {
public:
    float yCutoffForNubbins = 0.66f;  // of the screen's height

    Ref<CarouselInputHandler> inputHandler;  // of the carousel that is open

    void pointerDown(const Pointer& pointer) override;
    void pointerUp(const Pointer& pointer) override;
    void pointerDragged(const Pointer& pointer) override;
    void pointerExited(const Pointer& pointer) override;
    void update() override;
    void panelDidMoveOut();

private:
    using Event = void (CarouselInputHandler::*)(const Pointer&);
    void route(const Pointer& pointer, Event high, Event low) const;
};

}  // namespace game
