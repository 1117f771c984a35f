#pragma once
#include "engine/core/Component.h"

namespace game {

/// The bottom row of the hangar. What needs golden tickets has a placeholder until the player knows of them.
class FitoutPanelBottomButtons : public Component {
public:
    Ref<SceneObject> ticketMachineButtonPlaceholder, ticketMachineButton;
    Ref<SceneObject> achievementsButtonPlaceholder, achievementsButton;

    void panelWillMoveIn();
    void PlayButtonWasPressed();
    void update() override;
};

}  // namespace game
