/*
 * At its start, overwrites selectedYPos of the nearest mover above, which later placements of the
 * shown model read.
 */
#include "screens/carousel/ChangeCarouselSelectPlacement.h"

#include "screens/carousel/CarouselMoveOnSelect.h"

namespace game {

COMPONENT(ChangeCarouselSelectPlacement) { FIELD(selectionY); }

void ChangeCarouselSelectPlacement::start() {
    if (const auto mover = object().componentAbove<CarouselMoveOnSelect>()) mover->selectedYPos = selectionY;
}

}  // namespace game
