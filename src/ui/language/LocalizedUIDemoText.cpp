/*
 * Tries the text of the key in the player's language, then in the device's, and otherwise empties
 * the label. The font is the current one in each case.
 */
#include "ui/language/LocalizedUIDemoText.h"

#include "engine/data/PlatformFacts.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(LocalizedUIDemoText) {
    BASE(LocalizedLabel);
    FIELD_NAMING(key, "text");
}

void LocalizedUIDemoText::updateText() {
    std::string content = LocalizationController::stringForKey(key);
    const auto ofTheDevice = LocalizationController::systemLanguageFromString(platformFacts().language);
    if (content.empty() && ofTheDevice)
        content = LocalizationController::stringForKeyInLanguage(key, *ofTheDevice).value_or("");
    label().text = content;
    useCurrentFont();
}

}  // namespace game
