/*
 * Shows or hides its object just before the panel moves in, by comparing the language of the
 * trigger above it with the current one.
 */
#include "ui/language/ShowInLanguage.h"

#include "ui/language/ChangeLanguageTrigger.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(ShowInLanguage) {
    MESSAGE(panelWillMoveIn);
    // Once hidden, the object still needs the message to show again.
    HEARS_WHILE_HIDDEN();
}

void ShowInLanguage::panelWillMoveIn() {
    const SystemLanguage own = object().componentAbove<ChangeLanguageTrigger>()->language;
    object().setActive(own == LocalizationController::instance()->currentLanguage);
}

}  // namespace game
