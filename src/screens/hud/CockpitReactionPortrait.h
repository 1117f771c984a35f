#pragma once
#include "foundation/SingletonNode.h"

namespace game {

/// The pilot's face in the cockpit. It stands in: so far it only takes note of what comes close.
class CockpitReactionPortrait : public SingletonNode<CockpitReactionPortrait> {
public:
    void HostileApproach() { hostileNear = true; }

    bool hostileNear = false;
};

}  // namespace game
