/*
 * Looks the label up once and keeps it in myText, then gives it the current font; without one the
 * label keeps its own.
 */
#include "ui/language/LocalizedLabel.h"

#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(LocalizedLabel) { FIELD(myText); }
COMPONENT(LocalizedUIFont) { BASE(LocalizedLabel); }

Label& LocalizedLabel::label() {
    if (!myText) myText = object().component<Label>();
    return *myText;
}

void LocalizedLabel::useCurrentFont() {
    if (const Ref<Font> font = LocalizationController::currentFont()) label().font = font;
}

}  // namespace game
