/*
 * Fills the banner while the panel is about to move in and plays its sound once it is in. One flag
 * selects both the number and the text key: the score of this run or the top score.
 */
#include "screens/gameover/GameOverHighScoreDisplay.h"

#include "progression/pilots/VerticalProgressionController.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(GameOverHighScoreDisplay) {
    FIELD(highScoreLabel);
    FIELD(highScoreBannerSound);
    FIELD(showGoodScoreInstead);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
}

void GameOverHighScoreDisplay::panelWillMoveIn() {
    const int score = showGoodScoreInstead ? EconomyController::playerScore() : EconomyController::playerTopScore();
    const char* key = showGoodScoreInstead ? "NEW_GOOD_SCORE" : "NEW_HIGH_SCORE";
    highScoreLabel->text = LocalizationController::stringForKey(key, score);
    // The level progress goes with the top score banner alone.
    if (showGoodScoreInstead) return;
    if (const auto levels = findComponent<VerticalProgressionController>()) levels->showLevelProgress();
}

void GameOverHighScoreDisplay::panelDidMoveIn() { SoundController::playSoundEvent(highScoreBannerSound); }

}  // namespace game
