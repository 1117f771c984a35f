/*
 * Shows its object exactly when the game controller wants no tutorial.
 */
#include "ui/editions/HideInTutorial.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(HideInTutorial) { BASE(ActivationSwitch); }

void HideInTutorial::Activate() { show(!GameController::instance()->shouldShowTutorial()); }

}  // namespace game
