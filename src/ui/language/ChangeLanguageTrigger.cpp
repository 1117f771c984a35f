/*
 * Requests the button's language, closes the choice of languages and, where there is a logo mover,
 * has it show the matching logo.
 */
#include "ui/language/ChangeLanguageTrigger.h"

#include "gameflow/GameController.h"
#include "screens/hangar/LogoMover.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(ChangeLanguageTrigger) { FIELD(language); }

void ChangeLanguageTrigger::submitted() {
    const Ref<LocalizationController> localization = LocalizationController::instance();
    localization->userRequestLanguageChange(language);
    const Ref<GameController> game = GameController::instance();
    game->menuController->hideLanguages();
    // Asks for the language in effect, not the button's own: an unsupported one is refused and the
    // former stays.
    if (game->logoMover) game->logoMover->ShowTargetLogo(localization->currentLanguage);
}

}  // namespace game
