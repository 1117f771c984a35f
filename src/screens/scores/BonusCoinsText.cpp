#include "screens/scores/BonusCoinsText.h"

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(BonusCoinsText) {
    FIELD(bonusKey);
    FIELD(bonusLabel);
    MESSAGE(panelWillMoveIn);
}

void BonusCoinsText::panelWillMoveIn() {
    bonusLabel->text = replaced(LocalizationController::stringForKey(bonusKey), "<1>",
                                EnvironmentController::stringForKey("bonus coins count"));
}

}  // namespace game
