/*
 * Carries one day's mission from preparation to its end, and reads and writes its progress in the
 * player store under keys made from its date. Before the take-off setupMission brings pilot and
 * landscape and holds the playlist back; Start then makes the mission current, seeds chance,
 * applies the modifiers and starts objective and quest. Complete records the win and pays, while
 * End undoes the modifiers and hands the mission over to lastDailyMission. Which mission is
 * current is kept by DailyMissionController, and Start and End change it there.
 */
#include "gameflow/daily/DailyMission.h"

#include <utility>

#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/PlayerController.h"
#include "player/battery/UpgradeController.h"
#include "player/pickups/PowerupAutoDropper.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "store/TimeText.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

namespace {

std::string isoText(DailyMission::Date date) { return dateText(std::chrono::local_days(date)); }

// Null when there is no playlist controller, so callers must test it.
Ref<PowerupAutoDropper> presentDropper() {
    const Ref<PlaylistController> playlist = findComponent<PlaylistController>();
    return playlist ? playlist->autoDropper : nullptr;
}

}  // namespace

// --- Texts

std::string DailyMission::tsvString() const {
    std::string text = isoText(date) + '\t' + pilot + '\t' + terrain + '\t' + quest + '\t' + objective->name + '\t';
    for (std::size_t i = 0; i < modifiers.size(); ++i) text += (i ? ", " : "") + modifiers[i]->name;
    return text;
}

std::string DailyMission::dateID() const {
    // Cuts by position, so it relies on the form yyyy-mm-dd: "2027-03-05" becomes "05/03/27".
    const std::string text = isoText(date);
    return text.substr(8, 2) + '/' + text.substr(5, 2) + '/' + text.substr(2, 2);
}

std::string DailyMission::dateKey() const {
    // Month and day go without leading zeros. Stored progress is found by this text, so in another
    // form missions already completed or bought would look untouched.
    return std::to_string(int(date.year())) + '-' + std::to_string(unsigned(date.month())) + '-' +
           std::to_string(unsigned(date.day()));
}

// --- In the player store

bool DailyMission::isCompleted() const { return EconomyController::playerFlagForKey(completedStateKey()); }
bool DailyMission::isUnlocked() const { return EconomyController::playerFlagForKey(unlockedStateKey()); }

bool DailyMission::buy() const {
    const int cost = EnvironmentController::intForKey("costToUnlockMission");
    // A wallet that holds exactly the cost is enough. Nothing has been changed yet when this
    // returns false.
    if (EconomyController::playerWallet() < cost) return false;
    EconomyController::incrementWallet(-cost);
    EconomyController::setPlayerStringForKey(unlockedStateKey(), "true");
    // Saved after both changes, so that payment and unlocking are stored together.
    EconomyController::save();
    ZoomlyWelkinAnalyticsController::logEventUnlockedMission(cost);
    return true;
}

std::string DailyMission::cumulativeScoreKey() const {
    // The objective's name is part of the key, so a day that is given another objective starts
    // from a fresh score.
    return "DailyMissionCumulativeScore" + dateKey() + '-' + objective->name;
}
int DailyMission::cumulativeScore() const { return EconomyController::playerIntForKey(cumulativeScoreKey()); }
void DailyMission::setCumulativeScore(int score) const {
    EconomyController::setPlayerIntForKey(cumulativeScoreKey(), score);
}

// --- Before the take-off

void DailyMission::setupMission() {
    setPilot();
    // After the pilot, whose change brings a landscape of its own that the mission's must replace.
    setTerrain();
    UpgradeController::suppressUpgradeStatus = true;
    // Start takes this flag back and then starts the playlist itself. Until then it also makes
    // isUnderWay true.
    GameController::delayStartingPlaylist = true;
    DailyMissionController::instance()->lastDailyMission = shared_from_this();  // also if it ends before it has begun
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILY_MISSION_START ");
}

void DailyMission::setPilot() const {
    GameController& game = *GameController::instance();
    game.currentCharacterKey = pilot;
    post("CharacterHeadShouldUpdate");
    if (game.player->swapper) game.player->swapper->startAnimation();
    SpecialCharacterController::instance()->characterDidChange(pilot);
}

void DailyMission::setTerrain() const {
    SpecialCharacterController::instance()->setTerrain(terrain);
    post("TerrainLightsNeedUpdateNotification");
}

// Shows pilot and landscape only: unlike setupMission it neither holds back the playlist nor sets
// lastDailyMission.
void DailyMission::Preview() const {
    GameController::instance()->currentCharacterKey = pilot;
    SpecialCharacterController::instance()->characterDidChange(pilot);
    findComponent<CharacterSelectionController>()->setHeadWithKey(pilot);
    setTerrain();  // last: the pilot brings his own
}

// --- The flight

void DailyMission::Start() {
    const bool isInFlight = GameController::instance()->playerIsActive;
    ZDebug::Log("[DAILY MISSION] Start: ", isoText(date), " - ", objective->name);
    ZDebug::Log("[DAILY MISSION] Am I in game mode? ", trueOrFalse(isInFlight));
    DailyMissionController& missions = *DailyMissionController::instance();
    if (missions.currentDailyMission) {
        ZDebug::Log("[DAILY MISSION] Ending existing");
        // The old mission must end first: its End resets the loot multipliers and the drop rate,
        // which would otherwise wipe out or mix with the new ones.
        missions.EndCurrentDailyMission();
    }
    // Must stand before the seeding, which reads the date from the current mission and skips the
    // mission's own streams when there is none.
    missions.currentDailyMission = shared_from_this();
    LootDropTableController::instance().ResetAllLastPicks();
    missions.InitialisePRNGsForDate(date);
    if (isInFlight) greetPlayer();
    applyModifiers();
    ObjectiveController::instance()->StartNewObjective(objective);
    PlaylistController& playlist = *PlaylistController::instance();
    playlist.startNewQuestByName(quest);
    // True only after setupMission. The exchange clears it, so a mission started in mid-flight
    // leaves the running main playlist alone.
    if (std::exchange(*GameController::delayStartingPlaylist, false)) {
        playlist.startMainPlaylist();
        post("PlaylistShouldRestartNotification");
    }
    post(DAILY_MISSION_STARTED_NOTIFICATION, Value::of(shared_from_this()));
}

void DailyMission::greetPlayer() const {
    GameController& game = *GameController::instance();
    UpgradeController::instance()->resetUpgrade();
    game.showBallPanels();
    post("ShowStatusBannerNotification", objective->localizedName());
    // The hint is copied into the callback, which therefore does not depend on this mission still
    // existing 2.5 seconds later.
    afterPlay(game, 2.5f, [hint = objective->localizedHint()] {
        if (!hint.empty()) post("ShowStatusBannerNotification", hint);
    });
}

void DailyMission::applyModifiers() const {
    const Ref<PowerupAutoDropper> dropper = presentDropper();
    for (const Ref<GameModifier>& modifier : modifiers) {
        modifier->ApplyLootPointsMultipliers();
        // The factors multiply: modifiers of 2 and 1.5 give 3. End sets the rate back to 1 and
        // does not divide them out again.
        if (dropper) dropper->rateMultiplier *= modifier->powerupDropRateMultiple;
    }
}

void DailyMission::Complete() const {
    // The stored flag is what keeps the tickets from being paid a second time.
    if (isCompleted()) return;
    post("DailyMissionsProgressControllerGrabInfo");
    // Written before CheckMonthsCleared, which reads this same flag: set later, the last open day
    // of a month would not clear it.
    EconomyController::setPlayerStringForKey(completedStateKey(), "true");
    DailyMissionController& missions = *DailyMissionController::instance();
    ++missions.completedDailyMissionCount;
    missions.CheckMonthsCleared();
    post(DAILY_MISSION_COMPLETE_NOTIFICATION);
    const int tickets = missions.ticketsForAWin();
    EconomyController::incrementGoldenTickets(tickets, "dailyMissionWin", false);
    post("IncrementGoldenTicketAchievemnt", tickets);
    ObjectiveController::instance()->TicketExplosion(tickets, 1.2f);
}

void DailyMission::End() {
    DailyMissionController& missions = *DailyMissionController::instance();
    // A mission that is not the current one must not reset the modifiers, objective and random
    // streams of the one being played.
    if (missions.currentDailyMission.get() != this) return;
    post("DailyMissionsProgressControllerGrabInfo");
    for (const Ref<GameModifier>& modifier : modifiers) modifier->ResetLootPointsMultipliers();
    if (const Ref<PowerupAutoDropper> dropper = presentDropper()) dropper->rateMultiplier = 1;
    ObjectiveController::instance()->EndObjective();
    missions.ResetPRNGsToUnknownKeys();
    // Comes last, so the mission is still the current one while the objective ends. The move
    // leaves no current mission, and the new holder keeps this object alive.
    missions.lastDailyMission = std::move(missions.currentDailyMission);
}

}  // namespace game
