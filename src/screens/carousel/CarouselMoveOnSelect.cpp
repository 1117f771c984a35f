/*
 * Moves the model at geometry between its slot and a stage node higher in the scene tree when the
 * slot's messages arrive, either animated or at once. placeWhen works out the target and lets the
 * item group, if there is one, adjust it; moveTo or snapTo then applies it. Each entry point calls
 * stopAll first, so a new order replaces the animation or delay still running.
 */
#include "screens/carousel/CarouselMoveOnSelect.h"

#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CharacterHeadSpinner.h"

namespace game {

COMPONENT(CarouselMoveOnSelect) {
    FIELD(geometry);
    FIELD(moveTime);
    FIELD(selectedZPos);
    FIELD(selectedYPos);
    FIELD(selectDelay);
    FIELD(snapPositionRotation);
    MESSAGE(carouselSlotWasSelected);
    MESSAGE(carouselSlotWasDeselected);
}

void CarouselMoveOnSelect::carouselSlotWasSelected() {
    stopAll();
    // The target is worked out now, when the capture is made, and not after the delay. A
    // deselection within selectDelay stops the wait, so the model never leaves the row.
    AnimationHelper::playAfterDelay(this, selectDelay, [this, place = placeWhen(true, false)] {
        turnHead();
        geometry->setParent(stage());
        moveTo(place, AnimationCurveType::easeIn);
    });
}

void CarouselMoveOnSelect::carouselSlotWasDeselected() {
    stopAll();
    geometry->setParent(object());
    moveTo(placeWhen(false, false), AnimationCurveType::easeOut);
}

void CarouselMoveOnSelect::snapToShowPosition() {
    snapTo(stage(), placeWhen(true, true));
    // The angle is lowered only after snapTo has used it, so each snap shows the head 30 degrees
    // further round: 250, 220 and so on to 10, then -20 wraps to 340.
    snapPositionRotation -= 30;
    if (snapPositionRotation < 0) snapPositionRotation += 360;
}

void CarouselMoveOnSelect::snapToIdlePosition() { snapTo(object(), placeWhen(false, true)); }

CarouselMoveOnSelect::Place CarouselMoveOnSelect::placeWhen(bool shown, bool snap) {
    Place place;
    if (shown) place.position = {0, selectedYPos, selectedZPos};
    if (itemGroup) itemGroup->GetPlacement(*this, shown, place.position, place.scale, snap);
    return place;
}

SceneObject& CarouselMoveOnSelect::stage() const {
    SceneObject* above = &object();
    // The climb ends early at a node without a parent, so a shallow tree gives its root.
    for (int levels = itemGroup ? 4 : 3; levels > 0 && above->parent(); --levels) above = above->parent();
    return *above;
}

void CarouselMoveOnSelect::moveTo(Place place, AnimationCurveType curve) {
    // Callers change the parent first, so both ends of the lerp are in the new parent's space.
    const Place from{geometry->localPosition(), geometry->localScale()};
    AnimationHelper::lerpMe(this, isActive() ? moveTime : 0, AnimationHelper::curveWithType(curve),
                            [this, from, place](float part) {
                                geometry->setLocalPosition(lerp(from.position, place.position, part));
                                geometry->setLocalScale(lerp(from.scale, place.scale, part));
                            });
}

void CarouselMoveOnSelect::snapTo(SceneObject& parent, Place place) {
    stopAll();
    geometry->setParent(parent);
    geometry->setLocalPosition(place.position);
    geometry->setLocalScale(place.scale);
    turnHead();
}

void CarouselMoveOnSelect::turnHead() {
    if (const Ref<CharacterHeadSpinner> spinner = geometry->component<CharacterHeadSpinner>())
        spinner->resetHeadRotation(0, snapPositionRotation);
}

}  // namespace game
