#pragma once
#include "engine/core/Ref.h"
#include "engine/core/Maths.h"
#include "engine/data/Enum.h"

namespace engine {

class Camera;
class SceneObject;

ENUM(MoveDirection, left, up, right, down, none);

/// A finger, or the mouse.
struct Pointer {
    int id = 0;
    Vector2 position, motion;  // in pixels of the screen; motion since the last event
    Vector2 pressedAt;
    bool isDown = false;
    bool isDragging = false;   // has moved too far for a click
    Ref<SceneObject> over, pressed;  // what is under it now, and was when it went down
};

// A component that also derives from one of these hears the event. It goes to the thing under the pointer, or to the
// nearest one above it in the tree that wants it; things in the world need a collider.
//
//     class SoundOnClick : public Component, public PointerClickHandler { ...
class PointerDownHandler {
public:
    virtual void pointerDown(const Pointer& pointer) = 0;
};
class PointerUpHandler {  // wherever the pointer is by then
public:
    virtual void pointerUp(const Pointer& pointer) = 0;
};
class PointerClickHandler {  // down and up on the same thing
public:
    virtual void pointerClicked(const Pointer& pointer) = 0;
};
class PointerEnterHandler {
public:
    virtual void pointerEntered(const Pointer& pointer) = 0;
};
class PointerExitHandler {
public:
    virtual void pointerExited(const Pointer& pointer) = 0;
};
class PointerDragHandler {  // each motion while it is down, even outside
public:
    virtual void pointerDragged(const Pointer& pointer) = 0;
};

// These go to the selected widget.
class SubmitHandler {
public:
    virtual void submitted() = 0;
};
class CancelHandler {
public:
    virtual void cancelled() = 0;
};
class MoveHandler {
public:
    virtual void moved(MoveDirection direction) = 0;
};

}  // namespace engine
