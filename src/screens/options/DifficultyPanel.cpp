/*
 * Shows the level in force, changes it and opens the panels that tell more. The level itself is
 * kept by DifficultyController; chosenLevel reads it anew each time, and SetDetails carries it
 * into name, text and icons. Messages from content bring a name, which levelIn turns into a level,
 * while C++ callers pass the level itself. Opening the details or the info hides the menu's back
 * button.
 */
#include "screens/options/DifficultyPanel.h"

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/ShowAll.h"
#include "gameflow/GameController.h"
#include "screens/options/DifficultyDetailPanel.h"
#include "screens/options/DifficultyTexts.h"
#include "ui/menus/MenuController.h"

namespace game {

namespace {

DifficultyLevel chosenLevel() { return DifficultyController::instance()->currentDifficulty; }

/// The chosen one, unless a name says otherwise.
DifficultyLevel levelIn(const Value& name) {
    return name.empty() ? chosenLevel() : DifficultyController::getDifficultyFromString(name.toText());
}

}  // namespace

COMPONENT(DifficultyPanel) {
    FIELD(headerText);
    FIELD(difficultyButtons);
    FIELD(difficultyIcons);
    FIELD(difficultyNameLabel);
    FIELD(description);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelWillMoveOut);
    // Without a name levelIn gives the level in force, so this call then sets the same level
    // again.
    ANSWER(SelectNewDifficulty, self.SelectNewDifficulty(levelIn(argument)));
    ANSWER(showDetailForDifficulty, self.showDetailForDifficulty(levelIn(argument)));
    MESSAGE(showDifficultyOptions);
    MESSAGE(hideDifficultyOptions);
    MESSAGE(ShowInfo);
    MESSAGE(hideInfo);
}

Ref<Selectable> DifficultyPanel::defaultSelectable() {
    const auto place = std::size_t(chosenLevel());
    // With fewer buttons than levels this gives null instead of reading past the end: three
    // buttons and a level of value 3 have no match.
    return place < difficultyButtons.size() ? difficultyButtons[place] : nullptr;
}

void DifficultyPanel::panelWillMoveIn() {
    isShowing = true;
    // ShowInfo may have hidden the header, and the panel may have been left without hideInfo.
    showAll({headerText}, true);
    SetDetails();
}

void DifficultyPanel::SetDetails() {
    difficultyNameLabel->text = difficultyName(chosenLevel());
    description->text = difficultyDescription(chosenLevel());
    // Icon i stands for the level of value i, so the icons must be listed in that order. The
    // chosen one is white and the others are black.
    for (std::size_t i = 0; i < difficultyIcons.size(); ++i)
        difficultyIcons[i]->color = DifficultyLevel(i) == chosenLevel() ? Color::white : Color::black;
}

void DifficultyPanel::SelectNewDifficulty(DifficultyLevel level) {
    ZDebug::Log("[DifficultyPanel] Changing difficulty to ", nameOf(level));
    DifficultyController::instance()->changeDifficulty(level);
    // After the change, because SetDetails reads the level back from the controller and would else
    // show the old one.
    SetDetails();
}

void DifficultyPanel::showDetailForDifficulty(DifficultyLevel level) {
    GameController& game = *GameController::instance();
    // The button is hidden by the name the menu holds at this moment, since that name is not the
    // same for each way into the panel.
    game.hidePanelWithName(game.menuController->backButton);
    // Filled before it is shown, so that it does not come in with the level it had last.
    DifficultyDetailPanel::instance()->ShowLevelDetails(level);
    game.showPanelWithName("DifficultyDetailPanel");
    game.showPanelWithName("DifficultyDetailBackButton", 0.1f);
}

void DifficultyPanel::showDifficultyOptions() { GameController::instance()->menuController->showDifficulties(); }
void DifficultyPanel::hideDifficultyOptions() { GameController::instance()->showOptionsMenu(); }

void DifficultyPanel::ShowInfo() {
    GameController& game = *GameController::instance();
    game.showPanelWithName("DifficultyInfoPanel", 0.1f);
    // hideInfo takes these steps back. It asks the menu for the name again, so backButton must not
    // change in between, or another button than the one hidden here would come back.
    game.hidePanelWithName(game.menuController->backButton);
    showAll({headerText}, false);
}

void DifficultyPanel::hideInfo() {
    GameController& game = *GameController::instance();
    game.showPanelWithName(game.menuController->backButton, 0.1f);
    game.hidePanelWithName("DifficultyInfoPanel");
    showAll({headerText}, true);
}

}  // namespace game
