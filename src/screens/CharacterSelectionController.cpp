/*
 * Registers the carousel's controller with its one field, goldPiggyHeadBlueprint.
 */
#include "screens/CharacterSelectionController.h"

namespace game {

COMPONENT(CharacterSelectionController) { FIELD(goldPiggyHeadBlueprint); }

}  // namespace game
