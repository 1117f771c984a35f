#pragma once
#include "engine/core/Component.h"

namespace engine {
class Button;
}

namespace game {

ENUM(ControllerAction, AnyButton, Fire, Magnet, Unused3, Unused4, Unused5);

/// Clicks a button, wherever the focus is, when the player fires or presses anything at all.
class ControllerActionButton : public Component {
public:
    ControllerAction ActionToPressButtonOn = ControllerAction::AnyButton;
    Ref<Button> ButtonToActivate;

    void update() override;

private:
    bool isAskedFor() const;
};

}  // namespace game
