/*
 * Keeps one slot selected: each contact that stays offers its slot to select, which swaps the
 * selection and messages the old slot before the new one.
 */
#include "screens/carousel/CarouselSelector.h"

#include "engine/physics/Collider.h"
#include "screens/carousel/CarouselItemGroup.h"
#include "screens/carousel/CarouselSlot.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(CarouselSelector) { FIELD(carouselScrollTickSound); }

void CarouselSelector::contactBegan(Collider&) { SoundController::playSoundEvent(carouselScrollTickSound); }
void CarouselSelector::contactStays(Collider& other) { select(&other.object()); }

void CarouselSelector::select(SceneObject* slotObject) {
    Ref<CarouselSlot> slot = slotObject ? slotObject->component<CarouselSlot>() : nullptr;
    if (slotObject && !slot) return;
    const Ref<CarouselItemGroup> group = slot ? slot->group() : nullptr;
    // Contacts repeat, so an unchanged choice must end here. Within a group the group is compared,
    // so touching a sibling slot doesn't change the selection.
    if (group ? group == selectedGroup : slot == selected) return;
    selectedGroup = group;
    if (group) slot = group->slotToShowOnCarouselChange();
    if (selected) selected->slotWillBeDeselected();
    selected = slot;
    if (selected) selected->slotWasSelected();
}

}  // namespace game
