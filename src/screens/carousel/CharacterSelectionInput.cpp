/*
 * Lets one pointer drag a whole row of items. In each frame `update` compares whether a touch is
 * present with whether one was present before, and so begins a touch, drags or ends it. A drag
 * moves the row by the pointer's step since the last frame, and the release glides it to rest on
 * an item. Two notifications switch `inputIsActive` off and on.
 */
#include "screens/carousel/CharacterSelectionInput.h"

#include <cmath>

#include "engine/draw/Camera.h"
#include "engine/input/Input.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "ui/layout/ObjectSpacer.h"

namespace game {

COMPONENT(CharacterSelectionInput) {
    FIELD(theCamera);
    FIELD(movementObject);
    FIELD(dragThreshold);
    FIELD(dragFactor);
    FIELD(inputIsActive);
    MESSAGE(pointerDidMove);
}

void CharacterSelectionInput::start() {
    if (!theCamera || !movementObject) return setEnabled(false);
    // Measured once, as the depth at which `inputPosition` turns screen points into world points.
    zDistance = distance(theCamera->object().position(), movementObject->object().position());
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(&object(), "DisableAllInputNotification", [self = Ref(this)] {
        if (self) self->inputIsActive = false;
    });
    server.addObserver(&object(), "EnableAllInputNotification", [self = Ref(this)] {
        if (self) self->inputIsActive = true;
    });
}

/// The left mouse button counts as a finger.
bool CharacterSelectionInput::touchIsPresent() { return !Input::touches().empty(); }

Vector3 CharacterSelectionInput::inputPosition() const {
    return touchIsPresent() ? theCamera->screenToWorld({Input::touches()[0].position.x, 0, zDistance}) : Vector3{};
}

void CharacterSelectionInput::update() {
    // A touch held when input goes off stays down in `touchIsDown`, and is ended or carried on
    // only once input is back.
    if (!inputIsActive) return;
    if (touchIsPresent())
        touchIsDown ? drag() : touchDown();
    else if (touchIsDown)
        touchUp();
}

void CharacterSelectionInput::pointerDidMove() {
    if (!touchIsDown) touchDown();
}

void CharacterSelectionInput::touchDown() {
    touchIsDown = true;
    lastDownPosition = thisDownPosition = inputPosition();
}

void CharacterSelectionInput::drag() {
    // The old position is renewed even when the step is too small, so slow steps do not add up:
    // with a threshold of 5, two steps of 3 move nothing, while one of 6 moves the row by 6 * 0.02
    // = 0.12.
    lastDownPosition = std::exchange(thisDownPosition, inputPosition());
    const float moved = thisDownPosition.x - lastDownPosition.x;
    if (std::fabs(moved) < dragThreshold) return;
    SceneObject& row = movementObject->object();
    row.setLocalPosition(row.localPosition() + Vector3{moved * dragFactor, 0, 0});
    post("NewCharacterHeadIsChanging");
}

void CharacterSelectionInput::touchUp() {
    ZDebug::Log("UP!!");
    touchIsDown = false;
    const Ref<SceneObject> row = movementObject->object();
    const float step = movementObject->horizontalSpace, end = -movementObject->lastItemPosition.x;
    Vector3 target = row->localPosition();
    // A spacing of 0 also goes to the start, as the snap divides by it. With a spacing of 4, a row
    // let go at -9 has -2.25 rounded to -2 and rests at -8.
    if (row->position().x > 0 || step == 0)
        target.x = 0;
    else
        target.x = row->position().x < end ? end : std::nearbyint(target.x / step) * step;
    AnimationHelper::lerpMe(
        this, 0.15f, [row, target](float part) { row->setLocalPosition(lerp(row->localPosition(), target, part)); },
        {});
}

}  // namespace game
