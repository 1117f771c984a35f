// Scores, kills, deaths and the time played.
#include <algorithm>

#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "services/analytics/SegmentController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "store/SaturatedSum.h"

namespace game {

// --- Scores

void EconomyController::Score::increment(int amount) {
    current = saturatedSum(current, amount);
    if (amount > 0) max = current;
}

void EconomyController::Score::set(int amount) {
    current = amount;
    max = std::max(max, current);
}

void EconomyController::incrementCurrentScore(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->score.increment(amount);
    post("PlayerScoreDidChange", amount);
}

void EconomyController::setCurrentScore(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->score.set(amount);
    post("PlayerScoreDidChange");
}

void EconomyController::syncTopScore() {
    const auto economy = instance();
    if (!economy || economy->score.current <= economy->score.top) return;
    post("PlayerTopScoreDidChange");  // observers still see the score that was beaten
    economy->score.top = economy->score.current;
    SegmentController::achievedNewHighscore(economy->score.top);
}

void EconomyController::resetHighScore() {
    const auto economy = instance();
    if (!economy) return;
    economy->score.top = 0;
    setPlayerIntForKey("playerTopScore", 0);
    post("PlayerTopScoreDidChange");
    SegmentController::achievedNewHighscore(0);
}

void EconomyController::updateLastScore() {
    if (const auto economy = instance()) economy->score.last = economy->score.current;
}

void EconomyController::incrementCurrentBallScore(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->ballScore.increment(amount);
    post("PlayerBallScoreDidChange");
}

void EconomyController::setCurrentBallScore(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->ballScore.set(amount);
    post("PlayerBallScoreDidChange");
}

void EconomyController::syncTopBallScore() { checkForNewBallHighScore(); }

bool EconomyController::checkForNewBallHighScore() {
    const auto economy = instance();
    if (!economy || economy->ballScore.current <= economy->ballScore.top) return false;
    economy->ballScore.top = economy->ballScore.current;
    post("PlayerTopBallScoreDidChange");
    return true;
}

void EconomyController::resetBallHighScore() {
    if (const auto economy = instance()) economy->ballScore.top = 0;
}

void EconomyController::updateLastBallScore() {
    if (const auto economy = instance()) economy->ballScore.last = economy->ballScore.current;
}

bool EconomyController::ballModeActive() { return playerStringForKey(kChosenBoostKey) == kBallBoost; }

// --- Kills, deaths and time played

void EconomyController::enemyDidDie(int scoreValue) {
    incrementTotalKills(1);
    if (GameController::instance()->playerIsActive) incrementCurrentScore(scoreValue);
    syncTopScore();
}

void EconomyController::incrementTotalKills(int amount) {
    const auto economy = instance();
    if (!economy) return;
    economy->runKills = saturatedSum(economy->runKills, amount);
    economy->topKills = std::max(economy->topKills, economy->runKills);
    economy->totalKills = saturatedSum(economy->totalKills, amount);
}

void EconomyController::incrementTotalDeaths(int amount) {
    if (const auto economy = instance()) economy->playerTotalDeaths = saturatedSum(economy->playerTotalDeaths, amount);
}

int EconomyController::getPlayerCharacterDeaths(std::string_view pilot) {
    return playerIntForKey(std::string(pilot) + "_deathcount");
}

void EconomyController::incrementPlayerCharacterDeaths(std::string_view pilot, int amount) {
    incrementPlayerIntForKey(std::string(pilot) + "_deathcount", amount);
}

float EconomyController::incremenTotalPlaySeconds(float seconds) {
    const auto economy = instance();
    return economy ? economy->totalPlayTime += seconds : 0;
}

/// What counts for one run only starts again.
void EconomyController::gameClearNotification() {
    score.current = score.max = 0;
    runKills = 0;
    resetBossesKilled();
    const auto pilots = SpecialCharacterController::instance();
    if (CharacterMeta* pilot =
            pilots ? pilots->getCharacterInfo(GameController::instance()->currentCharacterKey) : nullptr)
        pilot->clearRoundXP();
    else
        ZDebug::LogWarning("[EconomyController] tried to clear the pilot's round XP but the pilot was null");
}

}  // namespace game
