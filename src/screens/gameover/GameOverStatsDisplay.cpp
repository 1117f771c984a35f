/*
 * Writes kills and score of this run and of the best one each time the panel is about to move in.
 * A label that is not set is passed over, so a layout may leave lines out.
 */
#include "screens/gameover/GameOverStatsDisplay.h"

#include "gameflow/GameController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(GameOverStatsDisplay) {
    FIELD(thisRunLine1);
    FIELD(thisRunLine2);
    FIELD(bestLine1);
    FIELD(bestLine2);
    MESSAGE(panelWillMoveIn);
}

void GameOverStatsDisplay::panelWillMoveIn() {
    const auto write = [](const Ref<Label>& line, const char* key, int number) {
        if (line) line->text = LocalizationController::stringForKey(key, number);
    };
    const int score = EconomyController::playerScore(), best = EconomyController::playerTopScore();
    write(thisRunLine1, "STATS_PLAYER_KILLS", EconomyController::playerKills());
    write(thisRunLine2, "STATS_PLAYER_SCORE", score);
    write(bestLine1, "STATS_PLAYER_KILLS", EconomyController::playerTopKills());
    // A score equal to the best counts as best: 12 against 12 does, 11 against 12 does not, and 0
    // against 0 does not either.
    const bool isBest = score > 0 && score >= best;
    write(bestLine2, isBest ? "STATS_IS_BEST" : "STATS_BEST_SCORE", best);
    const Ref<GameController> game = GameController::instance();
    if (bestLine2 && isBest && game && game->gotGoodScore) bestLine2->text = "";  // its own banner has told that
}

}  // namespace game
