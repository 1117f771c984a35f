/*
 * Shows one outfit part of a pilot, either open with his present choice or locked with the level
 * that opens it, and asks the record card to show that part when pressed.
 */
#include "progression/pilots/OutfitTab.h"

#include "progression/pilots/OutfitPicture.h"
#include "progression/prizes/PilotRecordCard.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(OutfitTab) {
    FIELD(part);
    FIELD(picture);
    FIELD(lock);
    FIELD(caption);
    FIELD(mark);
    MESSAGE(wasPressed);
}

void OutfitTab::show(CharacterMeta& pilot, bool isCurrent) {
    const PilotOutfit outfit(pilot);
    const int level = outfit.openingLevel(part);
    // A part whose opening level is 0 has no tab for this pilot.
    object().setActive(level > 0);
    const bool isOpen = outfit.isOpen(part);
    picture->object().setActive(isOpen);
    if (isOpen) picture->show(outfit.chosen(part));
    lock->setActive(!isOpen);
    mark->setActive(isCurrent);
    // Parts other than plane and landscape share the ability caption.
    const char* const name = part == OutfitPart::plane       ? "OUTFIT_PLANE"
                             : part == OutfitPart::landscape ? "OUTFIT_LANDSCAPE"
                                                             : "OUTFIT_ABILITY";
    caption->text = isOpen ? LocalizationController::stringForKey(name)
                           : LocalizationController::stringForKey("PILOT_LEVEL", level);
}

void OutfitTab::wasPressed() { object().componentAbove<PilotRecordCard>()->showPart(part); }

}  // namespace game
