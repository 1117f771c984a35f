#pragma once
#include <string>

#include "engine/core/Component.h"

namespace game {

class CarouselItemGroup;

/// What the selector finds in the middle of a carousel. It tells the other components of its object.
class CarouselSlot : public Component {
public:
    std::string selectionMessage = "carouselSlotWasSelected", deselectionMessage = "carouselSlotWasDeselected";

    Ref<CarouselItemGroup> group() const;
    void slotWasSelected() { object().send(selectionMessage); }
    void slotWillBeDeselected() { object().send(deselectionMessage); }
};

}  // namespace game
