/*
 * Keeps one record for each pointer and one selected object, and turns raw positions into events
 * for components. A press settles who will hear its down, up, click and drag, and later events go
 * to those objects wherever the pointer is. Each event climbs from what is under the pointer to
 * the nearest object with a handler. Handlers may destroy objects or change the selection while
 * they run, so targets are held as references and events are passed as copies.
 */
#include "engine/interface/WidgetEvents.h"

#include <algorithm>

#include "engine/draw/Camera.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/RenderTexture.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/LeavesFingersFree.h"
#include "engine/interface/ScrollView.h"
#include "engine/interface/Widgets.h"
#include "engine/physics/Collider.h"
#include "engine/physics/Physics.h"

namespace engine {

namespace {

constexpr float kClickSlack = 10;  // pixels that a pointer may move and still click

// Handlers are no relatives of Component, so a dynamic cast finds out whether a component is also
// one. Inactive components do not count.
template <class Handler>
bool handles(const SceneObject& object) {
    for (Component* each : object.components())
        if (each->isActive() && dynamic_cast<Handler*>(each)) return true;
    return false;
}

/// The nearest one, from the object upwards, that has a use for such events.
template <class Handler>
SceneObject* handlerAbove(SceneObject* object) {
    while (object && !handles<Handler>(*object)) object = object->parent();
    // Null if nobody up to the root has a use for it.
    return object;
}

template <class Handler, class... Expected, class... Arguments>
void tell(SceneObject* object, void (Handler::*method)(Expected...), const Arguments&... arguments) {
    if (!object) return;
    // Whoever hears the event may add and destroy components.
    std::vector<Ref<Component>> hearers;
    for (Component* each : object->components())
        if (each->isActive() && dynamic_cast<Handler*>(each)) hearers.emplace_back(each);
    // A component destroyed by an earlier hearer leaves an empty reference and is passed over.
    for (const Ref<Component>& each : hearers)
        if (each)
            World::guarded(each, "a widget event", [&] { (dynamic_cast<Handler&>(*each).*method)(arguments...); });
}

// A shut gate anywhere from the object up to its root is enough.
bool isShutIn(const SceneObject* object) {
    for (; object; object = object->parent())
        for (const Component* each : object->components())
            if (const auto* gate = dynamic_cast<const ClickGate*>(each); gate && gate->isShut()) return true;
    return false;
}

// Something that hears just enter, exit or up is no target for a ray.
bool hearsPointers(SceneObject* object) {
    return handlerAbove<PointerDownHandler>(object) || handlerAbove<PointerClickHandler>(object) ||
           handlerAbove<PointerDragHandler>(object);
}

/// Of the things in the world that want pointers, the one seen there.
SceneObject* thingAt(Vector2 position) {
    const std::vector<Camera*>& cameras = Drawing::current().cameras();
    const Camera* nearest = nullptr;
    SceneObject* found = nullptr;
    for (const Camera* camera : cameras) {
        // A camera with less depth than the one that found something cannot win any more. At equal
        // depth the later one in the list does. A camera that finds nothing leaves the choice to
        // the others.
        if (!camera->drawsOnScreen() || !camera->pixelRect().contains(position) ||
            (nearest && camera->depth < nearest->depth))
            continue;
        for (const RayHit& hit :
             Physics::current().all(camera->screenRay(position), camera->farPlane, camera->layers)) {
            // Whatever does not want pointers lets the ray through to the next hit.
            if (!hearsPointers(&hit.collider->object())) continue;
            found = &hit.collider->object(), nearest = camera;
            break;
        }
    }
    return found;
}

}  // namespace

// A pointer seen for the first time starts with no motion. Adding at the end of a deque leaves
// references to its other elements valid, which matters to callers that hold a Press while
// handlers run.
WidgetEvents::Press& WidgetEvents::pointer(int id, Vector2 position) {
    auto known = std::find_if(pointers_.begin(), pointers_.end(), [&](const Press& each) { return each.id == id; });
    if (known == pointers_.end()) {
        known = pointers_.emplace(pointers_.end());
        known->id = id;
        known->position = position;
    }
    known->motion = position - known->position;
    known->position = position;
    return *known;
}

/// Widgets first. The world is only asked about a pointer that goes down, or went down there: rays cost more.
SceneObject* WidgetEvents::under(const Press& pointer, bool goesDown) const {
    if (catchesPointers)
        if (SceneObject* widget = Widgets::current().at(pointer.position)) return widget;
    // A press that began on something without a canvas keeps asking the world, so that its release
    // can be compared with its start. A mouse that merely hovers never does.
    const bool isInWorld = pointer.isDown && pointer.pressed && !Canvas::rootOf(*pointer.pressed);
    return goesDown || isInWorld ? thingAt(pointer.position) : nullptr;
}

void WidgetEvents::goOver(Press& pointer, SceneObject* object) {
    // The record changes before anyone is told, so the event already names the new object as the
    // one under the pointer.
    const Ref<SceneObject> before = std::exchange(pointer.over, object), after = object;
    if (before == after) return;
    const Pointer event = pointer;
    // From one object upwards, but not to what the other is below, too; whoever hears it may destroy its object.
    const auto tellUpwards = [](SceneObject* from, const Ref<SceneObject>& other, const auto& say) {
        // Going from one button to another in the same panel, the first hears an exit and the
        // second an enter, while the panel hears neither.
        for (Ref<SceneObject> each = from, next; each && !(other && other->isBelow(*each)); each = next) {
            next = each->parent();
            say(each);
        }
    };
    tellUpwards(before, after, [&](SceneObject* each) { tell(each, &PointerExitHandler::pointerExited, event); });
    tellUpwards(after, before, [&](SceneObject* each) { tell(each, &PointerEnterHandler::pointerEntered, event); });
}

void WidgetEvents::pointerMoved(int id, Vector2 position) {
    Press& press = pointer(id, position);
    goOver(press, under(press, false));
    if (!press.isDown || !press.dragTo || press.motion == Vector2()) return;
    // Measured from where the press began, not from the last event: 6 pixels to the right are
    // still a click, 11 start a drag. Coming back does not end it.
    if (!press.isDragging && distance(press.position, press.pressedAt) > kClickSlack) {
        press.isDragging = true;
        // If the same object takes both drag and up, as a slider does, it keeps its press and
        // hears no early release.
        if (press.dragTo != press.upTo) {  // the finger scrolls the list, it does not press the button in it
            tell(press.upTo, &PointerUpHandler::pointerUp, Pointer(press));
            press.upTo = press.dragTo;
            press.clickTo = nullptr;
        }
    }
    if (press.isDragging) tell(press.dragTo, &PointerDragHandler::pointerDragged, Pointer(press));
}

void WidgetEvents::pointerDown(int id, Vector2 position) {
    Press& press = pointer(id, position);
    // Noted even if the press is turned away below. Such a pointer then rests on nothing, and
    // takeIdlePointers can find it later.
    press.isDown = true, press.isDragging = false;
    press.pressedAt = position;
    // A finger that rests on nothing, or on what has left, keeps nobody from pressing.
    const bool anotherPresses = std::ranges::any_of(pointers_, [&](const Press& other) {
        // Whoever waits for an up or a click holds the press, as long as it is active.
        // LeavesFingersFree at or above the pressed object lifts this for other pointers.
        const bool holds = (other.upTo && other.upTo->isActive()) || (other.clickTo && other.clickTo->isActive());
        return other.id != id && other.isDown && holds && !handlerAbove<LeavesFingersFree>(other.pressed);
    });
    if (anotherPresses) return;
    press.pressed = under(press, true);
    goOver(press, press.pressed);
    press.downTo = handlerAbove<PointerDownHandler>(press.pressed);
    // Up goes to whoever got the down, even if a nearer object hears just up.
    press.upTo = press.downTo ? press.downTo.get() : handlerAbove<PointerUpHandler>(press.pressed);
    press.clickTo = handlerAbove<PointerClickHandler>(press.pressed);
    press.dragTo = handlerAbove<PointerDragHandler>(press.pressed);
    // Comes before the down is told, because a handler such as Selectable selects itself in it and
    // would lose that again.
    if (selected_ && !(press.pressed && press.pressed->isBelow(*selected_))) selected_ = nullptr;
    tell(press.downTo, &PointerDownHandler::pointerDown, Pointer(press));
}

void WidgetEvents::pointerUp(int id, Vector2 position, bool isGone) {
    Press& press = pointer(id, position);
    if (press.isDown || !isGone) goOver(press, under(press, false));
    press.isDown = false;
    const Press event = press;
    // A pointer that stays is emptied before handlers run, so they find it free. They are told
    // from the copy.
    if (!isGone) press.pressed = press.upTo = press.clickTo = press.dragTo = nullptr;
    tell(event.upTo, &PointerUpHandler::pointerUp, Pointer(event));
    // The release may be over another part of the same button, such as its label, since the
    // nearest click handler is compared and not the object itself. If the up handler destroyed
    // what was under the pointer, there is no click.
    if (event.clickTo && handlerAbove<PointerClickHandler>(event.over) == event.clickTo && !isShutIn(event.clickTo))
        tell(event.clickTo, &PointerClickHandler::pointerClicked, Pointer(event));
    if (!isGone) return;
    // Looked up again, since the handlers above may have changed the list. The exit has to be told
    // before the record goes.
    goOver(pointer(id, position), nullptr);
    std::erase_if(pointers_, [&](const Press& each) { return each.id == id; });
}

void WidgetEvents::pointerCancelled(int id) {
    for (Press& press : pointers_) {
        if (press.id != id) continue;
        press.clickTo = nullptr;
        // Returning at once matters: pointerUp erases from the list that this loop walks.
        return pointerUp(id, press.position, true);
    }
}

void WidgetEvents::takeIdlePointers(const SceneObject& taker) {
    // By index, with the size asked anew each time, because pointerDown runs handlers that may
    // change the list.
    for (std::size_t i = 0; i < pointers_.size(); ++i) {
        const Press& press = pointers_[i];
        // Covers a press that was turned away, one that met no down handler, and one whose taker
        // is no longer active.
        const bool isIdle = press.isDown && !(press.downTo && press.downTo->isActive());
        if (isIdle && under(press, false) == &taker) pointerDown(press.id, press.position);
    }
}

// Goes to the nearest scroll view at or above the widget. Things in the world get no wheel.
void WidgetEvents::wheelTurned(Vector2 position, float steps) {
    SceneObject* widget = catchesPointers ? Widgets::current().at(position) : nullptr;
    if (!widget) return;
    if (const Ref<ScrollView> view = widget->componentAbove<ScrollView>()) view->turnWheel(steps);
}

// A shut gate stops keys as it stops clicks. Cancel and move below do not ask it.
void WidgetEvents::submit(SceneObject* object) {
    if (!isShutIn(object)) tell(object, &SubmitHandler::submitted);
}

void WidgetEvents::cancel() { tell(selected_, &CancelHandler::cancelled); }
void WidgetEvents::move(MoveDirection direction) { tell(selected_, &MoveHandler::moved, direction); }

}  // namespace engine
