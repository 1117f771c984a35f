/*
 * Goes through the language buttons below it and returns the Selectable of the first whose
 * language is the current one, or null if there is none.
 */
#include "ui/language/LanguagePanelAutoSelect.h"

#include "ui/language/ChangeLanguageTrigger.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(LanguagePanelAutoSelect) {}

Ref<Selectable> LanguagePanelAutoSelect::defaultSelectable() {
    for (const ChangeLanguageTrigger* trigger : object().componentsBelow<ChangeLanguageTrigger>(true))
        if (trigger->language == LocalizationController::instance()->currentLanguage)
            return trigger->object().component<Selectable>();
    return nullptr;
}

}  // namespace game
