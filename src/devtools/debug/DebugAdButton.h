#pragma once
#include "engine/interface/Button.h"

namespace game {

/// Lets a button be pressed only while a video is ready.
class DebugAdButton : public Component {
public:
    Ref<Button> adButton;

    void panelWillMoveIn();
};

}  // namespace game
