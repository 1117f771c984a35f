/*
 * Flips the widescreen setting and shows it on the label. The setting at creation is remembered,
 * and while the present one differs a second line is added about the next start.
 */
#include "ui/display/WidescreenChoice.h"

#include "devtools/debug/DebugSettings.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(WidescreenChoice) {
    FIELD(label);
    MESSAGE(toggle);
}

void WidescreenChoice::created() { beganWide_ = DebugSettings::fullWidescreenSafeCheck(); }

void WidescreenChoice::toggle() {
    DebugSettings::toggleFullWidescreen();
    showChoice();
}

void WidescreenChoice::showChoice() {
    const bool isWide = DebugSettings::fullWidescreenSafeCheck();
    label->text = LocalizationController::stringForKey(isWide ? "VIDEO_FULL_WIDESCREEN" : "VIDEO_COCKPIT");
    // The text was set afresh above, so the line cannot pile up, and toggling back removes it.
    if (isWide != beganWide_) label->text += "\n" + LocalizationController::stringForKey("VIDEO_NEXT_START");
}

}  // namespace game
