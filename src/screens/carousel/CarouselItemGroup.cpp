/*
 * Holds the variants of one pilot at one place of the row and decides which stands in front. A
 * turn first sets the index of the front item, then tells the movers, and last sends the new
 * selection up. A mover asks back through GetPlacement, which gives those behind the front one
 * their places and draws the others along when the group is shown or sent back. All groups share a
 * note of the one shown last, so that a newly shown group can send its forerunner to idle. The
 * front can only be asked for once a slot has been added.
 */
#include "screens/carousel/CarouselItemGroup.h"

#include <algorithm>

#include "engine/core/World.h"
#include "engine/physics/Collider.h"
#include "screens/carousel/CarouselItemSlot.h"
#include "screens/carousel/CarouselMoveOnSelect.h"
#include "screens/carousel/CarouselSlot.h"

namespace game {

RECORD(Placement) {
    FIELD(position);
    FIELD(scale);
    FIELD(spacing);
}

COMPONENT(CarouselItemGroup) {
    FIELD(itemBlueprint);
    FIELD(idleVariantPlacement);
    FIELD(shownVariantPlacement);
}

CarouselItemSlot& CarouselItemGroup::AddSlot(CharacterMeta& pilot, PilotVariant variant,
                                             const Ref<SceneObject>& blueprint) {
    SceneObject& made = instantiate(blueprint ? *blueprint : *itemBlueprint, &object());
    CarouselItemSlot& slot = *made.component<CarouselItemSlot>();
    const Ref<CarouselMoveOnSelect> mover = made.component<CarouselMoveOnSelect>();
    mover->itemGroup = this;
    // Gives the slot its itemIdKey, so it must come before the item is recorded with that key.
    slot.attachHead(pilot, variant);
    items.push_back({slot.itemIdKey, mover, slot, variant});
    MoveItemsIntoPosition(false, true);
    // The selector and the pointer meet one thing for each pilot.
    if (const Ref<Collider> collider = made.componentBelow<Collider>(true)) collider->setEnabled(items.size() < 2);
    return slot;
}

bool CarouselItemGroup::HasVariant(PilotVariant variant) const {
    return std::ranges::count(items, variant, &Item::variantType) > 0;
}

void CarouselItemGroup::RotateToSlot(const CarouselItemSlot& slot) {
    const auto found = std::ranges::find_if(items, [&](const Item& item) { return item.itemSlot == &slot; });
    // A slot that is not in this group leaves the front as it is, but the selection is still sent
    // up.
    bringToFront(found == items.end() ? currentMoverIndex : int(found - items.begin()));
}

void CarouselItemGroup::bringToFront(int index) {
    // Written before the movers start, because GetPlacement counts the places from it.
    currentMoverIndex = index;
    MoveItemsIntoPosition(true, false);
    object().sendUp("carouselSelectionDidChange", items[std::size_t(index)].itemSlot);
}

Ref<CarouselSlot> CarouselItemGroup::slotToShowOnCarouselChange() const {
    return items[std::size_t(currentMoverIndex)].itemSlot->object().component<CarouselSlot>();
}

// Sends every mover but the one at skip to its shown or idle place, at once with snap. The default
// of -1 skips none.
void CarouselItemGroup::MoveItemsIntoPosition(bool selected, bool snap, int skip) {
    for (int i = 0; i < int(items.size()); ++i) {
        const Ref<CarouselMoveOnSelect> mover = items[std::size_t(i)].mover;
        if (i == skip || !mover) continue;
        if (snap)
            selected ? mover->snapToShowPosition() : mover->snapToIdlePosition();
        else
            selected ? mover->carouselSlotWasSelected() : mover->carouselSlotWasDeselected();
    }
}

void CarouselItemGroup::GetPlacement(const CarouselMoveOnSelect& mover, bool shown, Vector3& position, Vector3& scale,
                                     bool snap) {
    // The new state is stored before the others are sent, so if they ask in turn they find no
    // change and the round ends.
    const bool hasChanged = std::exchange(lastPlacementWasToShow, shown) != shown;
    if (shown) takeTheStage();
    const int count = int(items.size());
    const int index =
        int(std::ranges::find_if(items, [&](const Item& item) { return item.mover == &mover; }) - items.begin());
    if (index != currentMoverIndex) {
        const Placement& placement = shown ? shownVariantPlacement : idleVariantPlacement;
        // Counts places from the one after the front, wrapping round. With 4 items and number 1 in
        // front, item 2 gets place 0, item 3 place 1 and item 0 place 2. Adding count keeps the
        // remainder from going negative. The front item keeps the position and scale passed in.
        position = placement.position + placement.spacing * float((index - 1 - currentMoverIndex + count) % count);
        scale = placement.scale;
    }
    if (hasChanged) MoveItemsIntoPosition(shown, snap, index);
}

/// Sends the group back that was shown before: one that turned without the selector's knowledge would stay for good.
void CarouselItemGroup::takeTheStage() {
    const Ref<CarouselItemGroup> before = std::exchange(*lastShown, Ref(this));
    if (!before || before == this) return;
    AnimationHelper::playAfterFrames(this, 2, [before] {
        // Two frames on, the earlier group may be gone, shown again or already idle; only one
        // still standing forward is sent back.
        if (before && before != *lastShown && before->lastPlacementWasToShow)
            before->MoveItemsIntoPosition(false, false);
    });
}

}  // namespace game
