/*
 * Shows one key as a choice, with a description only if the key is an ability, and passes a press
 * on to the chooser above it.
 */
#include "progression/pilots/OutfitOffer.h"

#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
#include "progression/pilots/OutfitChooser.h"
#include "progression/pilots/OutfitPicture.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(OutfitOffer) {
    FIELD(picture);
    FIELD(title);
    FIELD(description);
    FIELD(mark);
    MESSAGE(wasPressed);
}

// Read once before show can change it, because show sets the anchor to 0 for keys without a
// description.
void OutfitOffer::created() { titlesRoom_ = title->object().component<WidgetRect>()->lowerAnchor.y; }

void OutfitOffer::show(const std::string& key, bool isChosen) {
    key_ = key;
    const Ref<PilotAbility> ability = VerticalProgressionController::instance()->getAbilityByKey(key);
    picture->show(key);
    title->text = LocalizationController::stringForKey(key);
    description->object().setActive(bool(ability));
    if (ability) description->text = ability->description();
    // Without a description the title takes its room too, down to the bottom edge.
    title->object().component<WidgetRect>()->lowerAnchor.y = ability ? titlesRoom_ : 0;
    mark->setActive(isChosen);
}

void OutfitOffer::wasPressed() { object().componentAbove<OutfitChooser>()->choose(key_); }

}  // namespace game
