#pragma once
#include "engine/core/Component.h"

namespace game {

class PanelMover;

/// Takes a second panel along when its own moves.
class PanelMoverFollower : public Component {
public:
    Ref<PanelMover> panelToLead;
    float leadDelay = 0.1f;  // seconds, on the way in

    void panelWillMoveIn();
    void panelWillMoveOut();
};

}  // namespace game
