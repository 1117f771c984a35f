// What the autoplayer does on which screen.
#include "config/ConfigurationController.h"
#include "config/LootDropTableController.h"
#include "devtools/autoplay/GameAutoplayer.h"
#include "engine/core/Random.h"
#include "foundation/AnimationHelper.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/VendingItemController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

bool GameAutoplayer::isIn(const char* panel) const { return panels->panelIsShowing(panel); }

void GameAutoplayer::checkForNextEvent() {
    ZDebug::LogGreen("[AUTOPLAYER] checking for next event...");
    // Each of the three returns true once it has taken the screen on, and the first true ends the
    // check. Panels with a handler of their own come first, and spamHeads() is asked only once
    // headSpam is set.
    if (panels->handleAutoPlay() || (headSpam && spamHeads()) || handleScreen()) return;
    ZDebug::LogGreen("[AUTOPLAYER] nothing special, just drag around a bit...");
    fakePlay();
}

// The branches are tried from top to bottom and the first panel that shows decides, so their order
// matters when several are in: with both PausedGamePanel and GameOverMenu showing, the game is
// unpaused. Each branch has to end in a call that leads to the next check, or the autoplayer would
// stop there.
bool GameAutoplayer::handleScreen() {
    const bool isExhibition = ConfigurationController::KioMode();
    // Logs only when the panel shows and hands the answer on, so that it can stand inside a
    // condition.
    const auto found = [](bool shows, const std::string& what) {
        if (shows) ZDebug::LogGreen("[AUTOPLAYER] Found ", what);
        return shows;
    };
    // In the branches below, a chance of 0 for mostlyPress() means the named button every time,
    // and 0.5 gives about half the presses to any button. On the options screen it is 0 at an
    // exhibition and also when MoreGamesPanel is in.
    if (found(isIn("PregameLoadScreen"), "Pre Game Load..."))
        waitAndCheck(1.75f);
    else if (found(isIn("fakeAdPanel"), "Fake Ad, just wait a bit"))
        waitAndCheck();
    else if (found(isIn("ContinueBanner"), "Continue!") ||
             found(isIn("ContinueBannerNoTouch"), "ContinueBannerNoTouch!"))
        pressRandomButton();
    else if (found(isIn("FitoutMiddleButtons"), "fitout... wait; then start game"))
        AnimationHelper::playAfterDelay(this, 2, [this] { chooseInHangar(); });
    else if (found(isIn("OptionsBackButton") || isIn("OptionsBackButtonToFitout"), "options... "))
        mostlyPress("backbutton", isExhibition || isIn("MoreGamesPanel") ? 0 : 0.5f);
    else if (found(isIn("ItemSelectBackButton") && isIn("ItemSelectPanelName"), "items... "))
        chooseBoost();
    else if (found(isIn("CharacterDetailButtons"), "CharacterDetailButtons... "))
        mostlyPress("PlayButton", 0.6f);
    else if (found(isIn("UnlockDisplayButtons"), "UnlockDisplayButtons... "))
        pressButtonWithName(Random::value() < 0.65f ? "PlayButton" : "nameButton");
    else if (found(isIn("CharacterSelectBackButton"), "characters... "))
        choosePilot();
    else if (found(isIn("DailyMissionDetailBackButton"), "a daily mission..."))
        pressButtonWithName(Random::value() < 0.6f ? "PlayMission" : "backbutton");
    else if (found(isIn("DailyMissionsBackButton"), "the calendar..."))
        pressButtonWithName(Random::value() < 0.4f ? "Today" : "backbutton");
    else if (found(isIn("InfoPanelBackButton"), "Info panel..."))
        pressRandomButton();
    else if (found(isIn("CreditsBackButton"), "Credits... "))
        pressButtonWithName("backbutton");
    else if (found(isIn("PrizeBackButton"), "PrizeMachine... "))
        mostlyPress("BuyPrize", 0.25f);
    else if (found(isIn("ItemSelectFromBoostBackButton"), "boosts... "))
        pressRandomButton();
    else if (found(isIn("WinAPrizeBackButton") || isIn("WinAPrizeBackButtonToFitout"), "PrizeMachine... "))
        mostlyPress("BuyPrize", 0.25f);
    else if (found(isIn("PausedGamePanel"), "Paused Game!"))
        unpause();
    else if (found(isIn("GameOverMenu"), "gameover... "))
        mostlyPress("Restart", isExhibition ? 0 : 0.5f);
    else if (found(isIn("CoinShopTitle"), "Coin shop..."))
        mostlyPress("CoinShopBack", 0.4f);
    else if (found(isIn("LanguageBackButton"), "languages... "))
        pressButtonWithName("LanguageBack");
    else if (found(isIn("FreeGiftButtons"), "free gift... "))
        pressRandomButton();
    else if (found(isIn("SkipDeathPhoto") || isIn("SkipDeathPhotoHighScore"), "death photos... "))
        pressButtonWithName("skip");
    else if (found(isIn("CharacterCreditsPanel"), "CharacterCreditsPanel..."))
        pressButtonWithName("creditsCloseButton");
    else if (isIn("GoldenTicketShop"))
        pressButtonWithName("TicketShopBackButton");
    else if (found(isIn("TutorialInputIntroPanel"), "TutorialInputIntroPanel..."))
        pressButtonWithName("dismiss button");
    else if (found(isIn("DifficultyPanel") || isIn("FireModePanel"), "difficulty or fire mode panel..."))
        mostlyPress("backbutton", isExhibition ? 0 : 1);
    else
        return false;
    return true;
}

// Knows two screens: from the hangar it goes to the pilots, and there it presses PlayButton. On
// any other it returns false, so that handleScreen() deals with what comes between.
bool GameAutoplayer::spamHeads() {
    if (isIn("FitoutMiddleButtons")) {
        AnimationHelper::playAfterDelay(this, 2, [this] { pressButtonWithName("PilotButton"); });
        return true;
    }
    if (!isIn("CharacterSelectBackButton")) return false;
    ZDebug::LogGreen("[AUTOPLAYER] Found characters... ");
    // The carousel turns in about one pass of five; without a carousel the button is pressed all
    // the same.
    if (Random::value() < 0.2f && characters) characters->moveToRandomItem();
    pressButtonWithName("PlayButton");
    return true;
}

void GameAutoplayer::mostlyPress(const std::string& name, float chanceOfAny) {
    if (Random::value() < chanceOfAny)
        pressRandomButton();
    else
        pressButtonWithName(name);
}

void GameAutoplayer::unpause() {
    GameController::instance()->menuController->unpauseGame();
    // No button is pressed here, so the next check has to be booked separately.
    waitAndCheck();
}

void GameAutoplayer::chooseInHangar() {
    // The table gives a name. "startgame" is not looked up as a button but starts the flight, and
    // at an exhibition "options" does the same; any other name is that of the button to press.
    const std::string choice = LootDropTableController::instance().dropLoot("autoplay_fitout_button_table");
    if (choice == "startgame" || (choice == "options" && ConfigurationController::KioMode()))
        startGameplay();
    else
        pressButtonWithName(choice);
}

void GameAutoplayer::choosePilot() {
    if (characters) characters->moveToRandomItem();
    // One draw decides both the second turn and the button. Away from an exhibition 0.05 turns
    // again and presses any button, 0.15 just presses any, 0.3 takes nameButton and 0.7
    // PlayButton. At an exhibition 0.05 still turns twice, but the button is PlayButton whatever
    // the draw.
    const float draw = Random::value();
    if (draw < 0.1f && characters) characters->moveToRandomItem();
    const bool browses = !ConfigurationController::KioMode();
    if (browses && draw < 0.2f)
        pressRandomButton();
    else
        pressButtonWithName(browses && draw < 0.4f ? "nameButton" : "PlayButton");
}

void GameAutoplayer::chooseBoost() {
    // A carousel that is not set is passed over; the press must still come, as it leads to the
    // next check.
    if (items) items->moveToRandomItem();
    if (ConfigurationController::KioMode())
        pressButtonWithName("PlayButton");
    else
        pressRandomButton();
}

}  // namespace game
