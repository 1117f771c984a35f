/*
 * Counts a pilot's experience up along the dots while the panel is in. panelWillMoveIn() picks the
 * pilot and paints the old state, panelDidMoveIn() starts the count or, at the top level, the
 * flashing, and panelDidMoveOut() clears the points of the round. `currentXP` outlives a showing,
 * so that the next count goes on from where the bar stopped.
 */
#include "progression/rewards/LevelProgressBanner.h"

#include <algorithm>
#include <utility>

#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"

namespace game {

COMPONENT(LevelProgressBanner) {
    BASE(DotBar);
    FIELD(dotFlashTime);
    FIELD(topLevelSign);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelDidMoveOut);
}

void LevelProgressBanner::panelWillMoveIn() {
    isShowing_ = true;
    const std::string before = std::exchange(characterID, VerticalProgressionController::instance()->pilotOfBanner());
    currentCharacter = SpecialCharacterController::instance()->getCharacterInfo(characterID);
    if (!currentCharacter) return;
    totalXP = VerticalProgressionController::instance()->xpRequirement(currentCharacter->level);
    // Takes the stored points at the first showing, for another pilot or after a change of level;
    // otherwise the old count would belong to a different bar.
    if (!std::exchange(didStart, true) || before != characterID || level_ != currentCharacter->level)
        currentXP = currentCharacter->xp;
    level_ = currentCharacter->level;
    willLevelUp = currentXP + currentCharacter->xpThisRoundLevel >= totalXP;
    currentPointsLabel->object().setActive(totalXP > 0);
    if (topLevelSign) topLevelSign->setActive(totalXP <= 0);
    // The top level has a goal of 0 and is drawn as a full bar.
    paintDots(totalXP > 0 ? fractionOf(currentXP, totalXP) : 1);
}

void LevelProgressBanner::panelDidMoveIn() {
    if (!currentCharacter) return;
    paintDots(totalXP > 0 ? fractionOf(currentXP, totalXP) : 1);
    if (totalXP > 0)
        AnimationHelper::playAfterDelay(this, 0.7f, [this] { startMachine(); });
    else
        run(FlashDotBar());
}

void LevelProgressBanner::startMachine() {
    if (!currentCharacter) return;
    // A pilot who has risen in the meantime counts from 0 again; one who has not may have earned more out of sight.
    willLevelUp = willLevelUp || currentCharacter->level > level_;
    // Takes the larger of the two sums: a bar at 40 with 25 from this round makes 65, but a pilot
    // already at 80 gives 80. Without a new level the count stops there, or at the goal; with one
    // it runs to the goal.
    const int reached = std::max(currentXP + currentCharacter->xpThisRoundLevel, currentCharacter->xp);
    fill(currentXP, willLevelUp ? totalXP : std::min(reached, totalXP), totalXP, currentXP, [this] {
        if (willLevelUp) run(FlashDotBar());
    });
}

Routine LevelProgressBanner::FlashDotBar() {
    // Six colours with five pauses, 0.6 seconds at 0.12 each. The last has an odd index, so the
    // dots end up in the completed colour.
    for (int flash = 0; flash < 6; ++flash) {
        if (flash > 0) co_await seconds(dotFlashTime);
        post("FlashTheDot", Value::of(flash % 2 == 0 ? incompleteColor : completedColor));
    }
}

void LevelProgressBanner::panelDidMoveOut() {
    if (!std::exchange(isShowing_, false)) return;  // the panel is only being parked
    if (currentCharacter)
        currentCharacter->clearRoundXP();
    else
        ZDebug::LogWarning(
            "[VerticalProgressionController] Tried to reset the round XP on the current pilot but it was null");
}

std::string LevelProgressBanner::labelText() const { return std::to_string(currentXP) + "/" + std::to_string(totalXP); }

}  // namespace game
