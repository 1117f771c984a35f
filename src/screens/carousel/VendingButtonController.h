#pragma once
#include "engine/core/PerRun.h"
#include "engine/interface/Selectable.h"

namespace game {

/// Stands in for the buttons below a carousel: so far only what the focus frame asks, which a carousel does without.
class VendingButtonController : public Component {
public:
    Ref<Selectable> carouselNavSelectable, terrainNavSelectable;
    static inline PerRun<Ref<VendingButtonController>> lastActive;

    static bool carouselNavSelected() { return *lastActive && hasFocus((*lastActive)->carouselNavSelectable); }
    static bool terrainNavSelected() { return *lastActive && hasFocus((*lastActive)->terrainNavSelectable); }

private:
    static bool hasFocus(const Selectable* widget) { return widget && widget->isSelected(); }
};

}  // namespace game
