/*
 * Writes the text for `key` in its own fixed language into the label. A missing text shows as a
 * notice with the key, so that it is noticed on the screen.
 */
#include "ui/language/LanguageUIText.h"

#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(LanguageUIText) {
    BASE(LocalizedLabel);
    FIELD_NAMING(key, "text");
    FIELD(language);
    FIELD(automaticUpdate);
    MESSAGE(updateText);
    MESSAGE(setTextContent);
}

void LanguageUIText::enabled() {
    if (automaticUpdate) updateText();
}

void LanguageUIText::updateText() {
    // Where no font is given for the language, the label keeps the one it has.
    if (const Ref<Font> font = LocalizationController::fontForLanguage(language)) label().font = font;
    setTextContent(LocalizationController::stringForKeyInLanguage(key, language).value_or("NOT FOUND: " + key));
}

}  // namespace game
