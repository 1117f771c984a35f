#pragma once
#include "engine/core/Component.h"

namespace game {

class VendingItemController;

/// Shows an empty slot until the player has chosen a boost, and from then on that.
class StackedButtons : public Component {
public:
    Ref<VendingItemController> slotItemController;
    Ref<SceneObject> slot, current;

    void enabled() override;
};

}  // namespace game
