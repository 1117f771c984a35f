/*
 * Finds the item group above a slot, and makes its two selection messages settable as fields.
 */
#include "screens/carousel/CarouselSlot.h"

#include "screens/carousel/CarouselItemGroup.h"

namespace game {

COMPONENT(CarouselSlot) {
    FIELD(selectionMessage);
    FIELD(deselectionMessage);
}

Ref<CarouselItemGroup> CarouselSlot::group() const { return object().componentAbove<CarouselItemGroup>(); }

}  // namespace game
