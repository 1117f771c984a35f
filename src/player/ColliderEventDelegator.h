#pragma once
#include "engine/core/Component.h"

namespace game {

class PlayerController;

/// On the object that holds the ship's collider: tells the ship whom it meets.
class ColliderEventDelegator : public Component {
public:
    Ref<PlayerController> thePlayer;

    void contactBegan(Collider& other) override;
    void contactEnded(Collider& other) override;
};

}  // namespace game
