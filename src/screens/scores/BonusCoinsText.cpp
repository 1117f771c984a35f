/*
 * Writes a localised text into the label each time the panel comes in, handing the configured coin
 * count to the localisation.
 */
#include "screens/scores/BonusCoinsText.h"

#include "config/EnvironmentController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(BonusCoinsText) {
    FIELD(bonusKey);
    FIELD(bonusLabel);
    MESSAGE(panelWillMoveIn);
}

void BonusCoinsText::panelWillMoveIn() {
    bonusLabel->text =
        LocalizationController::stringForKey(bonusKey, EnvironmentController::stringForKey("bonus coins count"));
}

}  // namespace game
