/*
 * Loads the friends' scores after sign-in and reports the player's own, along with the pilot, the
 * boost, a check number and the run's length. The requests go through SteamController, and the
 * leaderboard screen is one of the game's own menus. Both score setters end in report, which takes
 * those extra details from the running game and the economy.
 */
#include "services/leaderboards/LeaderboardControllerSteam.h"

#include "config/DeterministicController.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "services/leaderboards/SteamController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "ui/menus/MenuController.h"

namespace game {

void LeaderboardControllerSteam::bootstrap() {
    ZDebug::Log("[Leaderboard Steam] Bootstrap");
    gamesService().signIn([this](const std::string& error) { authenticationDidComplete(error.empty()); });
}

void LeaderboardControllerSteam::authenticationDidComplete(bool success) {
    if (!success) return;
    SteamController::LoadFriendScores(SteamController::highScoresBoardID(),
                                      [this](const std::vector<FriendScore>& scores) { scoresDidLoad(scores); });
}

void LeaderboardControllerSteam::authenticationDidCompleteShowLeaderboard(bool success) {
    // Starts loading the friends first; the screen opens without waiting for them, and a failed
    // sign-in does neither.
    authenticationDidComplete(success);
    if (success) showLeaderboards();
}

/// The menus give the screen its backdrop and its way back.
void LeaderboardControllerSteam::showLeaderboards() {
    ZDebug::Log("showing leaderboard?");
    GameController::instance()->menuController->showInGameLeaderboard();
}

void LeaderboardControllerSteam::setNewHighScore(int score) {
    ZDebug::Log("Set new high score: ", score);
    report(SteamController::highScoresBoardID(), score);
    // The 0 is ignored: the ball score is read from the economy, and only while ball mode is
    // active.
    setNewHighBallScore(0);
}

void LeaderboardControllerSteam::setNewHighBallScore(int) {
    if (EconomyController::ballModeActive())
        report(SteamController::ballScoresBoardID(), EconomyController::maxBallScore());
}

void LeaderboardControllerSteam::report(const std::string& boardID, int score) {
    const Ref<GameController> game = GameController::instance();
    // Has to come before pilotKey, which reads the chosen character through the same instance.
    if (!game) return;
    const std::string pilot = pilotKey();
    // Score, pilot and a closing "~" are joined before hashing, so score 120 with pilot "x" hashes
    // "120x~". The result is cut to 32 bits to fit the int that is sent. The same pilot string
    // must go into the hash and the report, or the two would not match.
    const auto check = std::int32_t(DeterministicController::StringUlongHash(std::to_string(score) + pilot + "~"));
    SteamController::UpdateLeaderboardScore(boardID, score, pilot,
                                            EconomyController::playerStringForKey(kChosenBoostKey), check,
                                            int(game->elapsedGameTime));
}

std::string LeaderboardControllerSteam::pilotKey() {
    const std::string& chosen = GameController::instance()->currentCharacterKey;
    const std::string flown = EconomyController::playerStringForKey("last loaded head key");
    // An empty choice or one of the two random entries names no actual pilot, so the last loaded
    // one is sent instead. If none is stored, the choice goes out as it is.
    const bool isNobody = chosen.empty() || chosen == kRandomPilot || chosen == kRandomGoldPilot;
    return isNobody && !flown.empty() ? flown : chosen;
}

void LeaderboardControllerSteam::loadAchievementProgress(AchievementsCallback callback) {
    SteamController::GetAchievementProgress(std::move(callback));
}

}  // namespace game
