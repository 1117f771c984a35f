/*
 * Shows one level at a time with its icon, name and text, and hands it to DifficultyPanel only in
 * setDifficulty. Both leafing methods go through ShowLevelDetails, which alone changes
 * displayedLevel and brings all widgets in line with it. After a choice the menu goes back.
 */
#include "screens/options/DifficultyDetailPanel.h"

#include <algorithm>

#include "engine/interface/Button.h"
#include "engine/interface/Label.h"
#include "foundation/extensions/ShowAll.h"
#include "gameflow/GameController.h"
#include "screens/options/DifficultyPanel.h"
#include "screens/options/DifficultyTexts.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(DifficultyDetailPanel) {
    FIELD(prevButton);
    FIELD(nextButton);
    FIELD(setButton);
    FIELD(icons);
    FIELD(difficultyNameLabel);
    FIELD(description);
    MESSAGE(showPrevDifficulty);
    MESSAGE(showNextDifficulty);
    MESSAGE(setDifficulty);
    MESSAGE(ShowInfo);
}

void DifficultyDetailPanel::ShowLevelDetails(DifficultyLevel level) {
    // Leafing past an end stays there: one step on from Extreme is clamped to Extreme again. The
    // buttons below are switched off at the same ends.
    displayedLevel = std::clamp(level, DifficultyLevel::Easy, DifficultyLevel::Extreme);
    for (std::size_t i = 0; i < icons.size(); ++i) icons[i]->setActive(DifficultyLevel(i) == displayedLevel);
    prevButton->interactable = displayedLevel > DifficultyLevel::Easy;
    nextButton->interactable = displayedLevel < DifficultyLevel::Extreme;
    difficultyNameLabel->text = difficultyName(displayedLevel);
    description->text = difficultyDescription(displayedLevel);
}

void DifficultyDetailPanel::setDifficulty() {
    DifficultyPanel::instance()->SelectNewDifficulty(displayedLevel);
    MenuController& menus = *GameController::instance()->menuController;
    // The name of the menu's back button tells which of two ways leads back; a name other than
    // this one counts as the way to the game over screen.
    if (menus.backButton == "DifficultyBackButton")
        menus.backFromDifficulty();
    else
        menus.backFromGameOverDifficulty();
}

void DifficultyDetailPanel::ShowInfo() {
    GameController& game = *GameController::instance();
    game.showPanelWithName("DifficultyInfoPanel", 0.1f);
    game.hidePanelWithName("DifficultyDetailBackButton");
    // The header belongs to DifficultyPanel, whose hideInfo shows it again.
    showAll({DifficultyPanel::instance()->headerText}, false);
}

}  // namespace game
