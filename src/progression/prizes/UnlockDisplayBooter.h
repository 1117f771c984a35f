#pragma once
#include "engine/core/Component.h"

namespace game {

/// Wakes the reveal and the page of a pilot, whichever the scene has.
class UnlockDisplayBooter : public Component {
public:
    void bootstrap();
};

}  // namespace game
