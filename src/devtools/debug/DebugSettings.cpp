/*
 * Carries out the commands of a debug menu: it shifts the trusted clock, clears the screen for
 * filming and starts tools such as the autoplayer. Commands arrive by the names registered below,
 * bound either to a method or to an expression. Much of the work is passed on to the
 * GameController and the objects it holds, so that instance must exist by then. The sequences that
 * bring the hangar back end with the touch panel, because a later show would move it out again.
 */
#include "devtools/debug/DebugSettings.h"

#include "config/EnvironmentController.h"
#include "devtools/autoplay/GameAutoplayer.h"
#include "devtools/debug/DevExceptionHandler.h"
#include "engine/core/Log.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/ShowAll.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/hangar/LogoMover.h"
#include "services/adverts/AdNetworkController.h"
#include "store/CloudTime.h"
#include "store/TimeText.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/SoundController.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

namespace {

// In seconds, the unit of shiftTime(): a week is 604800.
constexpr int kMinute = 60, kHour = 60 * kMinute, kDay = 24 * kHour, kWeek = 7 * kDay;

/// Each show moves out all panels, and without this one no finger begins a flight.
void letFingersFly() { GameController::instance()->showPanelWithName("GameTouchControlPanel"); }

}  // namespace

COMPONENT(DebugSettings) {
    FIELD(uiToggles);
    FIELD(fitoutUI);
    FIELD(timeBetweenPilotsLooping);
    FIELD(newCamPos);
    FIELD(widescreenToggleLabel);
    MESSAGE(addCoins);
    MESSAGE(addTickets);
    MESSAGE(addXP);
    MESSAGE(clearXP);
    MESSAGE(resetLevel);
    MESSAGE(unlockAll);
    MESSAGE(unlockStandard);
    MESSAGE(unlockStandardGold);
    MESSAGE(godMode);
    MESSAGE(addLifeToPlayer);
    MESSAGE(completeDailyMission);
    MESSAGE(failDailyMission);
    // One method serves these ten names, each with its own signed number of seconds.
    ANSWER(TimeForwardFiveMinutes, self.shiftTime(5 * kMinute));
    ANSWER(TimeBackwardFiveMinutes, self.shiftTime(-5 * kMinute));
    ANSWER(TimeForwardTwentyMinutes, self.shiftTime(20 * kMinute));
    ANSWER(TimeBackwardTwentyMinutes, self.shiftTime(-20 * kMinute));
    ANSWER(TimeForwardOneHour, self.shiftTime(kHour));
    ANSWER(TimeBackwardOneHour, self.shiftTime(-kHour));
    ANSWER(TimeForwardOneDay, self.shiftTime(kDay));
    ANSWER(TimeBackwardOneDay, self.shiftTime(-kDay));
    ANSWER(TimeForwardOneWeek, self.shiftTime(kWeek));
    ANSWER(TimeBackwardOneWeek, self.shiftTime(-kWeek));
    ANSWER(TimeForwardFourWeeks, self.shiftFourWeeks(1));
    ANSWER(TimeBackwardFourWeeks, self.shiftFourWeeks(-1));
    MESSAGE(resetDebugCloudTime);
    MESSAGE(resetPilots);
    MESSAGE(ResetDailyMissions);
    MESSAGE(ResetAchievements);
    MESSAGE(resetKeysToFalse);
    MESSAGE(clearCloud);
    MESSAGE(ResetAll);
    MESSAGE(toggleMusic);
    MESSAGE(toggleUI);
    MESSAGE(justTerrain);
    MESSAGE(loopThroughPilots);
    MESSAGE(photographPanels);
    MESSAGE(hideDebugPanel);
    MESSAGE(autoplay);
    MESSAGE(showDebugAd);
    MESSAGE(showDebugInterstitial);
    ANSWER(toggleFullWidescreen, self.toggleFullWidescreen());
    MESSAGE(updateDebugOptions);
    ANSWER(setupExceptionHandling, DevExceptionHandler::setupExceptionHandling());
    // The game controller does what follows, and no button can reach it.
    ANSWER(unlockAllButtonWasPressed, GameController::instance()->unlockAllButtonWasPressed());
    ANSWER(deactivateShadows, GameController::instance()->deactivateShadows());
    ANSWER(hookScript, GameController::instance()->hookScript(argument.toText()));
}

void DebugSettings::updateDebugOptions() {
    // The label offers the other view, not the present one, and may be left unset.
    if (widescreenToggleLabel)
        widescreenToggleLabel->text =
            fullWidescreenSafeCheck() ? "Switch to cockpit view" : "Switch to full widescreen";
}

// --- The trusted clock

void DebugSettings::shiftTime(int seconds) {
    CloudTime::incrementDebugTime(seconds);
    logTime();
}

void DebugSettings::shiftFourWeeks(int direction) {
    // Four steps of a week make 28 days. shiftTime() logs the time after each step, and the line
    // below the loop logs it once more.
    for (int week = 0; week < 4; ++week) shiftTime(direction * kWeek);
    logTime();
}

void DebugSettings::resetDebugCloudTime() {
    CloudTime::resetDebugTime();
    logTime();
}

void DebugSettings::logTime() { ZDebug::LogSeaFoam("The time is now ", timeText(CloudTime::LocalNow())); }

// --- For showing and filming

void DebugSettings::toggleMusic() {
    // The key is a switch for off, so the present state is stored as it is: music that is on now
    // stores 1.
    preferences().setInt("disable_terrain_music", SoundController::musicIsOn());
    SoundController::instance()->disableAllLoopingSources();
}

// The exchange hands over the old value and stores its opposite, so calls show and hide in turn.
void DebugSettings::toggleUI() { showAll(uiToggles, std::exchange(uiToggle, !uiToggle)); }

// Leaves only the terrain in view for a while, then brings back the player and the hangar. The
// objects in uiToggles are not shown again by the delayed part.
void DebugSettings::justTerrain() {
    const Ref<GameController> game = GameController::instance();
    game->terrain->setMovementDirection(true);
    showAll(uiToggles, false);
    game->moveOutAllPanels();
    game->player->object().setActive(false);
    game->logoMover->goToOffscreenStart();
    // This runs after the method has returned, so the lambda holds its own Ref to the game.
    AnimationHelper::playAfterDelay(this, 15, [game] {
        game->player->object().setActive(true);
        game->menuController->showFitout();
        letFingersFly();
    });
}

// Shows the pilots one after the other in an empty hangar, as a coroutine that waits between them.
// At the end the camera and the interface are put back, but the last pilot shown stays the current
// one.
Routine DebugSettings::parade() {
    const Ref<GameController> game = GameController::instance();
    game->menuController->moveOutAllPanels();
    game->menuController->showFitout();
    showHangarInterface(false);
    co_await seconds(1);
    // Must be read before the camera is moved, as the end of the parade returns it to this place.
    const Vector3 usualPlace = game->mainCamera->object().position();
    game->mainCamera->object().setPosition(newCamPos);
    // The index is checked against the present size after each wait, so the loop holds even if the
    // list has changed meanwhile; an iterator might not.
    for (std::size_t i = 0; i < game->specials->orderedCharacters.size(); ++i) {
        // Set before the post, so that a listener that reads the key finds the new pilot.
        game->currentCharacterKey = game->specials->orderedCharacters[i]->characterID;
        post("CharacterHeadShouldUpdate");
        if (game->player->swapper) game->player->swapper->startAnimation();
        game->specials->characterDidChange(game->currentCharacterKey);
        co_await seconds(timeBetweenPilotsLooping);
    }
    co_await seconds(1);
    game->mainCamera->object().setPosition(usualPlace);
    showHangarInterface(true);
    letFingersFly();
}

// Used in pairs by parade(): the logo is switched together with the rest, so both calls must cover
// the same objects.
void DebugSettings::showHangarInterface(bool shown) {
    showAll(fitoutUI, shown);
    GameController::instance()->logoMover->object().setActive(shown);
}

void DebugSettings::photographPanels() {
    const Ref<GameController> game = GameController::instance();
    // The hangar is brought back in the callback, not after this call, so that it doesn't get in
    // the way of the pictures.
    game->interfacePanels->screenShotAllPanels([game](const std::string& folder) {
        log::info("The pictures of the panels are in " + folder);
        game->interfacePanels->parkAll();
        game->menuController->showFitout();
        letFingersFly();
    });
}

void DebugSettings::hideDebugPanel() { GameController::instance()->hidePanelWithName("devBuildPanel"); }

void DebugSettings::autoplay() {
    const Ref<GameController> game = GameController::instance();
    game->autoPlayer->startAutoplayer();
    game->menuController->showPanelWithName("DevConsolePanel");
    // The value comes first and the key second: "autoplay is active" is set to "YES".
    EnvironmentController::addEnvironmentValueForKey("YES", "autoplay is active");
}

void DebugSettings::showDebugAd() { AdNetworkController::instance().showVideoAdNow("debug_settings"); }

void DebugSettings::showDebugInterstitial() { AdNetworkController::instance().showInterstitialNOW("debug_settings"); }

}  // namespace game
