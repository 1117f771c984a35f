/*
 * Shows one ability with its picture and texts, and puts a faint look and a lock on it while the
 * pilot's level is too low.
 */
#include "progression/pilots/AbilityTile.h"

#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "progression/pilots/PilotAbility.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(AbilityTile) {
    FIELD(icon);
    FIELD(title);
    FIELD(description);
    FIELD(contents);
    FIELD(lock);
    FIELD(lockLevel);
}

void AbilityTile::show(const Ref<PilotAbility>& ability, int missingLevel) {
    object().setActive(bool(ability));
    if (!ability) return;
    icon->picture = ability->icon;
    title->text = ability->title();
    description->text = ability->description();
    // With a missing level of 3 the contents fade to 0.55 and the lock shows; with 0 they are at
    // full strength.
    contents->alpha = missingLevel > 0 ? 0.55f : 1;
    lock->setActive(missingLevel > 0);
    lockLevel->text = LocalizationController::stringForKey("PILOT_LEVEL", missingLevel);
}

}  // namespace game
