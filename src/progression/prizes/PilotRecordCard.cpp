#include "progression/prizes/PilotRecordCard.h"

#include <algorithm>

#include "progression/pilots/AbilityTile.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/prizes/CharacterDetailController.h"
#include "screens/carousel/CharacterLevelUI.h"
#include "store/KnownItems.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(PilotRecordCard) {
    FIELD(record);
    FIELD(noRecord);
    FIELD(stars);
    FIELD(experience);
    FIELD(tiles);
    MESSAGE(panelWillMoveIn);
}

void PilotRecordCard::panelWillMoveIn() {
    const Ref<CharacterDetailController> page = findComponent<CharacterDetailController>();
    if (!page) return;
    CharacterMeta* pilot = SpecialCharacterController::instance()->getCharacterInfo(page->currentItemID);
    const VerticalProgressionController& levels = *VerticalProgressionController::instance();
    const bool earns = pilot && pilot->characterID != kRandomPilot && levels.TurnVerticalProgressionOn;
    record->setActive(earns);
    noRecord->setActive(!earns);
    if (!earns) return;

    stars->fillIcons(pilot->level);
    const int needed = levels.xpRequirement(pilot->level);
    experience->text = needed == 0 ? LocalizationController::stringForKey("PILOT_TOP_LEVEL")
                                   : std::to_string(pilot->xp) + "/" + std::to_string(needed) +
                                         LocalizationController::stringForKey(levels.xpShorthandKey);
    for (std::size_t slot = 0; slot < std::min(tiles.size(), levels.abilityLevels.size()); ++slot) {
        const int level = levels.abilityLevels[slot];
        tiles[slot]->show(levels.abilityInSlot(*pilot, int(slot)), pilot->level < level ? level : 0);
    }
}

}  // namespace game
