/*
 * Suggests an easier or a harder level, judged by the score or by the bosses killed in the run.
 * Both deciders remember earlier runs in flags, end in suggest(), which writes the name of the
 * level into the label, and lose that memory in offerWasShown().
 */
#include "progression/offers/DifficultyOffer.h"

#include "gameflow/GameController.h"
#include "screens/options/DifficultyTexts.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(DifficultyOffer) {
    BASE(OfferPanel);
    FIELD(difficultyOfferText);
    FIELD_NAMING(locKey, "text");
}

COMPONENT(EasierDifficultyOffer) {
    BASE(DifficultyOffer);
    FIELD(scoreCheck);
}

COMPONENT(HarderDifficultyOffer) { BASE(DifficultyOffer); }

void DifficultyOffer::offerButtonWasPressed() {
    GameController::instance()->menuController->showDifficultiesFromGameOver();
}

OfferPanelShowState DifficultyOffer::suggest(DifficultyLevel level) {
    difficultyOfferText->text = LocalizationController::stringForKey(locKey, difficultyName(level));
    return needsToShow;
}

OfferPanelShowState EasierDifficultyOffer::decide() {
    const DifficultyController& difficulty = *DifficultyController::instance();
    // One good score breaks the row, and on Easy there is nothing lower to suggest.
    if (EconomyController::playerCurrentScore() >= scoreCheck ||
        difficulty.currentDifficulty == DifficultyLevel::Easy) {
        firstRoundLowScore = secondRoundLowScore = false;
        return doNotShow;
    }
    // Each poor run sets one more flag: the first stops at the left side, the second at the right,
    // and the third finds both set. Without the short circuit a single run would set both.
    if (!std::exchange(firstRoundLowScore, true) || !std::exchange(secondRoundLowScore, true)) return doNotShow;
    return suggest(difficulty.getLowerDifficulty());
}

OfferPanelShowState HarderDifficultyOffer::decide() {
    const DifficultyController& difficulty = *DifficultyController::instance();
    const int bosses = EconomyController::instance()->bossesKilledThisRound;
    if (bosses == 0 || difficulty.currentDifficulty == DifficultyLevel::Extreme) return doNotShow;
    // On Hard it takes two bosses in one run. On the other levels the first run with a boss only
    // sets the flag and the next one is ready; runs without a boss leave the flag alone.
    const bool isReady =
        difficulty.currentDifficulty == DifficultyLevel::Hard ? bosses > 1 : std::exchange(killedBossPreviously, true);
    return isReady ? suggest(difficulty.getHigherDifficulty()) : doNotShow;
}

}  // namespace game
