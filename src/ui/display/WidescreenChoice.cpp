#include "ui/display/WidescreenChoice.h"

#include "devtools/debug/DebugSettings.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(WidescreenChoice) {
    FIELD(label);
    MESSAGE(toggle);
}

void WidescreenChoice::toggle() {
    DebugSettings::toggleFullWidescreen();
    showChoice();
}

void WidescreenChoice::showChoice() {
    label->text = LocalizationController::stringForKey(
        DebugSettings::fullWidescreenSafeCheck() ? "VIDEO_FULL_WIDESCREEN" : "VIDEO_COCKPIT");
}

}  // namespace game
