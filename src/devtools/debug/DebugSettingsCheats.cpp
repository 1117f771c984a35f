/*
 * Changes the running game and its stored progress at once, for the buttons of the developer
 * panel. The work goes through the game's shared controllers, and nothing is kept in this
 * component. The cheats for a pilot fetch the current one through `pilotInOrderTo`, change it in
 * memory and write the result under a key that begins with the pilot's ID, so that memory and
 * store agree. The cheats for the daily mission leave the pause first and post the outcome last.
 * `ResetAll` strings the smaller resets together, in an order that matters.
 */
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "devtools/debug/DebugSettings.h"
#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/Objective.h"
#include "gameflow/daily/ObjectiveController.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/CharacterMeta.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "services/leaderboards/SteamController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "store/SaveOfTheFrame.h"

namespace game {

// --- Cheats

void DebugSettings::addCoins(int coins) { EconomyController::incrementWallet(coins); }

void DebugSettings::addTickets(int tickets) {
    EconomyController::incrementGoldenTickets(tickets, "editor", true);
    // The amount travels with the notification, so listeners learn how many came: `addTickets(5)`
    // posts 5.
    post("IncrementGoldenTicketAchievemnt", tickets);
}

// Looks the pilot up afresh on each call by the game's current key. Callers must test the result
// and return on null before they change anything. `purpose` completes the logged sentence: "add
// any XP" gives "The character is null so we can't add any XP."
CharacterMeta* DebugSettings::pilotInOrderTo(const std::string& purpose) {
    const Ref<GameController> game = GameController::instance();
    CharacterMeta* pilot = game->specials->getCharacterInfo(game->currentCharacterKey);
    if (!pilot) log::error("The character is null so we can't " + purpose + ".");
    return pilot;
}

void DebugSettings::addXP(int xp) {
    CharacterMeta* pilot = pilotInOrderTo("add any XP");
    if (!pilot) return;
    pilot->addXP(xp, false);
    // Stores the total as the pilot holds it after the addition, not the amount that was passed
    // in.
    EconomyController::setPlayerIntForKey(pilot->characterID + "_xp", pilot->xp);
}

void DebugSettings::clearXP() {
    CharacterMeta* pilot = pilotInOrderTo("clear the XP");
    if (!pilot) return;
    // Both counts go to 0 in memory, but only `xp` is written to the store here.
    pilot->xp = pilot->xpThisRoundLevel = 0;
    EconomyController::setPlayerIntForKey(pilot->characterID + "_xp", 0);
}

void DebugSettings::resetLevel() {
    // `clearXP` looks the pilot up again. Testing here first means that without a pilot the log
    // gets one error, about the level, and nothing changes.
    CharacterMeta* pilot = pilotInOrderTo("reset the level");
    if (!pilot) return;
    clearXP();
    pilot->level = 0;
    EconomyController::setPlayerIntForKey(pilot->characterID + "_level", 0);
}

void DebugSettings::unlockAll() {
    // Unlocking comes before the fit-out screen is shown, so the screen comes up when the change
    // is already made.
    EconomyController::unlockEverything();
    GameController::instance()->showFitOutScreen();
}

void DebugSettings::unlockStandard() {
    object().world().find<CharacterSelectionController>(true)->debugUnlockAllNonSecretCharacters();
    GameController::instance()->showFitOutScreen();
}

void DebugSettings::unlockStandardGold() {
    object().world().find<CharacterSelectionController>(true)->debugUnlockAllNonSecretGoldCharacters();
    GameController::instance()->showFitOutScreen();
}

// Only switches on: a second call leaves the flag true and posts true again.
void DebugSettings::godMode() {
    GameController::instance()->player->godMode = true;
    post("ToggleGodModeUI", true);
}

void DebugSettings::addLifeToPlayer() {
    const Ref<Health> health = GameController::instance()->player->playerHealth;
    if (!health) return;
    // Sets the shield to 2 instead of adding to it, so repeated calls do not pile up. The field is
    // written directly, hence the separate call that brings the visuals up to date.
    health->shield = 2;
    health->UpdateShieldVisuals();
}

// Does not ask whether the game is paused. The three panels are hidden after the notification, so
// that none of them lies over the outcome of the mission.
void DebugSettings::leavePause() {
    const Ref<GameController> game = GameController::instance();
    post("UnpauseGameNotification");
    game->hidePanelWithName("PausedGamePanel");
    game->hidePanelWithName("ThreeTwoOneCountdown");
    game->hidePanelWithName("PauseButtonPanel");
}

void DebugSettings::completeDailyMission() {
    leavePause();
    const std::shared_ptr<DailyMission> mission = DailyMissionController::instance()->currentDailyMission;
    // The pause has been left by now, even when there is no mission to complete.
    if (!mission) return;
    mission->Complete();
    ObjectiveController::instance()->playState = ObjectivePlayState::Completed;
    // Posted last, so that listeners find the mission completed and the play state already
    // changed.
    post(Objective::OBJECTIVE_COMPLETE_NOTIFICATION);
}

// Changes neither the mission nor the play state itself, unlike `completeDailyMission`; what
// follows from failing is left to the listeners.
void DebugSettings::failDailyMission() {
    leavePause();
    post(Objective::OBJECTIVE_FAILED_NOTIFICATION);
}

// --- Resets

void DebugSettings::resetPilots() {
    // The random pilot and the first one keep their flags. IDs are put in lower case both for this
    // comparison and for the key, so "Ace" gives "aceunlocked", whereas the XP and level keys use
    // the ID as it is written.
    for (const auto& pilot : GameController::instance()->specials->orderedCharacters) {
        const std::string id = lowered(pilot->characterID);
        if (id != kRandomPilot && id != kFirstPilot) EconomyController::setPlayerFlagForKey(id + "unlocked", false);
    }
    // Saved once, after the loop, when all the flags have been set.
    PlatformSpecificCloudSave::instance().saveToCloud();
}

void DebugSettings::ResetDailyMissions() {
    // Writes the text "false" under both keys of each mission instead of removing them. The
    // mission objects in memory are not changed by this loop.
    for (const auto& [date, mission] : DailyMissionController::instance()->dailyMissionsByDate)
        for (const std::string& key : {mission->completedStateKey(), mission->unlockedStateKey()})
            EconomyController::setPlayerStringForKey(key, "false");
}

void DebugSettings::ResetAchievements() { AchievementController::instance()->ResetAll(); }

void DebugSettings::resetKeysToFalse() {
    for (const char* key :
         {"hasSeenTutorial", "hasReceivedFirstTimeTicketsGift", "coinMachineIsAvailable", "newCloudSaveSystemKey"})
        EconomyController::setPlayerFlagForKey(key, false);
    // One save after the four writes, not one for each.
    EconomyController::save();
}

// The platform's cloud and Steam's are cleared by separate calls. `clearCloud` and `ResetAll`
// share this, so that both cover the same places.
void DebugSettings::askCloudsToClear() {
    PlatformSpecificCloudSave::instance().clearCloud();
    SteamController::DeleteCloudSave();
}

void DebugSettings::clearCloud() {
    askCloudsToClear();
    // The half second gives the requests some time before the program ends. It is a fixed wait and
    // does not depend on an answer.
    AnimationHelper::playAfterDelay(this, 0.5f, [] { World::current().shouldQuit = true; });
}

void DebugSettings::ResetAll() {
    askCloudsToClear();
    // Has to come before the resets below, which write keys of their own; run after them, it could
    // remove the values they have just set.
    for (const std::string& key : EconomyController::instance()->allStateKeys()) EconomyController::removeKey(key);
    // Empties the wallet by taking away what it holds: with 250 coins the increment is -250.
    EconomyController::incrementWallet(-EconomyController::playerWallet());
    resetPilots();
    ResetDailyMissions();
    ResetAchievements();
    EconomyController::resetHighScore();
    EconomyController::resetBallHighScore();
    // Ends with a save, so it runs when the resets above have made their writes.
    resetKeysToFalse();
    World::current().get<SaveOfTheFrame>().forget();  // it would bring the files back
    ConfigurationController::sandblastCachedConfig();
    // Set last, once all the resets have been called, and without the half second that
    // `clearCloud` waits.
    World::current().shouldQuit = true;
}

}  // namespace game
