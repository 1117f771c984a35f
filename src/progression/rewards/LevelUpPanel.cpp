/*
 * Presents the pilot's new level with its wings, a turning head and, where the level brings an
 * outfit part, a choice. The work is spread over the panel's messages: all is filled in before it
 * moves in, the newest wing pops once it stands, and the end of the run goes on after it has left.
 */
#include "progression/rewards/LevelUpPanel.h"

#include <utility>

#include "engine/draw/RenderTexture.h"
#include "engine/interface/RawImage.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/HeadDisplayRenderer.h"
#include "progression/pilots/OutfitChooser.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/CharacterLevelUI.h"
#include "screens/daily/DailyMissionDetailPanel.h"
#include "ui/panels/PanelHelper.h"

namespace game {

COMPONENT(LevelUpPanel) {
    FIELD(wingsHolder);
    FIELD(characterHeadHolder);
    FIELD(theHeadDisplay);
    FIELD(chooser);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelDidMoveOut);
}

void LevelUpPanel::panelWillMoveIn() {
    isShowing_ = true;
    // Two of them tell the same news, and the ball's best time, which comes back with the score, would lie half behind.
    for (const char* panel : {"LevelUpLozenge", "LevelProgressBanner", "BallModeHighScorePanel"})
        GameController::instance()->interfacePanels->withdrawPanelWithName(panel);
    characterID = GameController::instance()->currentCharacterKey;
    character = SpecialCharacterController::instance()->getCharacterInfo(characterID);
    if (!character) return;
    wingsHolder->fillIcons(character->level);
    if (const std::optional<OutfitPart> part = PilotOutfit(*character).partOfLevel()) chooser->show(*character, *part);
    // Comes after partOfLevel() has been asked, and also runs when the level brings no part.
    PilotOutfit(*character).newsIsSeen();
    // Searched for only while none is set. It may stay null, which both loadCharacterImage() and
    // panelDidMoveOut() allow for.
    if (!theHeadDisplay) theHeadDisplay = findComponent<HeadDisplayRenderer>();
    loadCharacterImage(theHeadDisplay);
}

void LevelUpPanel::loadCharacterImage(const Ref<HeadDisplayRenderer>& renderer) {
    if (!renderer) return ZDebug::LogError("[LevelUpPanel] Head renderer is null");
    renderer->activateHead(true);
    renderer->loadupHead(characterID, false, false, DailyMissionDetailPanel::placeOfLargeHead(characterID));
    // Taken after the head was activated and loaded. panelDidMoveOut() switches the head off
    // again.
    characterHeadHolder->texture = renderer->headSpinTexture;
}

void LevelUpPanel::panelDidMoveIn() {
    // Icons count from 0, so level 3 pops icon 2. Level 0 has none, and the test keeps the index
    // from becoming -1.
    if (character && character->level > 0) wingsHolder->popIcon(character->level - 1);
}

void LevelUpPanel::panelDidMoveOut() {
    if (!std::exchange(isShowing_, false)) return;  // the panel is only being parked
    if (theHeadDisplay) theHeadDisplay->activateHead(false);
    // Runs once for each showing and does not ask for a character, so the end of the run goes on
    // even when none was found.
    GameController::instance()->finalEndGamePanels();
}

}  // namespace game
