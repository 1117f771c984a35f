#pragma once
#include "foundation/SingletonNode.h"

namespace game {

/// The room around the ship. What comes into it startles the pilot in the cockpit.
class NearMissTrigger : public SingletonNode<NearMissTrigger> {
public:
    void contactBegan(Collider& other) override;

    float lastEnterTime = 0;  // game time
};

}  // namespace game
