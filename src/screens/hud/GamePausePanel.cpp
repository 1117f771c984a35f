#include "screens/hud/GamePausePanel.h"

#include "progression/pilots/SpecialCharacterController.h"

namespace game {

COMPONENT(GamePausePanel) { FIELD(backButton); }

void GamePausePanel::enabled() {
    // Panels are awake for a moment while the scene loads, before there need be a roster.
    const Ref<SpecialCharacterController> roster = findComponent<SpecialCharacterController>();
    backButton->setActive(roster && roster->totalNormalCharactersUnlocked() > 2);
}

}  // namespace game
