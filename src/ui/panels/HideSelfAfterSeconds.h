#pragma once
#include "engine/core/Component.h"

namespace game {

/// Its panel leaves by itself.
class HideSelfAfterSeconds : public Component {
public:
    float secondsTillHide = 3;

    void panelDidMoveIn() { run(countDown()); }
    void panelWillMoveOut() { stopAll(); }

private:
    Routine countDown();
};

}  // namespace game
