/*
 * Registers the four legend entries and the choice of dark labels as fields.
 */
#include "ui/input/ButtonGuideSettings.h"

namespace game {

COMPONENT(ButtonGuideSettings) {
    FIELD(backButtonLabelKey);
    FIELD(submitButtonLabelKey);
    FIELD(yNavLabelKey);
    FIELD(xNavLabelKey);
    FIELD(darkButtonGuideLabels);
}

}  // namespace game
