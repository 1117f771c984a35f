#pragma once
#include "engine/core/Maths.h"
#include "engine/core/Ref.h"
#include "engine/data/Enum.h"

namespace engine {

class SceneObject;

ENUM(MoveDirection, left, up, right, down, none);

/// A finger, or the mouse.
struct Pointer {
    int id = 0;
    Vector2 position, motion;  // in pixels of the screen; motion since the last event
    Vector2 pressedAt;
    bool isDown = false;
    bool isDragging = false;   // has moved too far for a click
    Ref<SceneObject> over;     // what is under it
    Ref<SceneObject> pressed;  // what was under it when it went down
};

// A component that also derives from one of these hears the event:
//
//     class SoundOnClick : public Component, public PointerClickHandler { ...
//
// An event goes to the thing under the pointer or, when that has no use for it, to the nearest one above it that has.
// Things in the world need a collider.
class PointerDownHandler {
public:
    virtual void pointerDown(const Pointer& pointer) = 0;
};
class PointerUpHandler {  // after a down, wherever the pointer is by then
public:
    virtual void pointerUp(const Pointer& pointer) = 0;
};
class PointerClickHandler {  // down and up on the same thing
public:
    virtual void pointerClicked(const Pointer& pointer) = 0;
};
class PointerDragHandler {  // each motion after a down, also outside
public:
    virtual void pointerDragged(const Pointer& pointer) = 0;
};
class PointerEnterHandler {  // these two also go to all that is above
public:
    virtual void pointerEntered(const Pointer& pointer) = 0;
};
class PointerExitHandler {
public:
    virtual void pointerExited(const Pointer& pointer) = 0;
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

/// While it is shut, nothing on its object or below can be clicked or submitted. It all looks as before.
class ClickGate {
public:
    virtual bool isShut() const = 0;
};

}  // namespace engine
