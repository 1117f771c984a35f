/*
 * Calls the perform of a derived special again and again while the player is active, and can show
 * a panel for a while. begin starts an endless loop, which runs until specialShouldEnd stops it
 * and hides the panel.
 */
#include "player/specials/RecurringSpecial.h"

#include <utility>

#include "engine/core/Random.h"
#include "foundation/AnimationHelper.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "ui/menus/MenuController.h"

namespace game {

void RecurringSpecial::begin(float firstDelay, float interval, float randomness) {
    // A second start replaces the loop instead of adding another.
    stopAll();
    run(repeat(firstDelay, interval, randomness));
}

void RecurringSpecial::specialShouldEnd() {
    stopAll();
    hidePanel();
}

Routine RecurringSpecial::repeat(float firstDelay, float interval, float randomness) {
    for (float wait = firstDelay;;) {
        co_await secondsOfPlay(wait);
        const bool flies = GameController::instance()->playerIsActive;
        if (flies) perform();
        // With an interval of 5 and a randomness of 3 the next wait is between 2 and 8 seconds.
        wait = flies ? interval + Random::range(-randomness, randomness) : firstDelay;
    }
}

void RecurringSpecial::showForAWhile(const std::string& panel) {
    shownPanel_ = panel;
    GameController::instance()->menuController->showPanelWithName(panel);
    // Otherwise the timer of an earlier panel could hide the new one too soon.
    stop(hiding_);
    hiding_ = AnimationHelper::playAfterDelay(this, 3, [this] { hidePanel(); });
}

void RecurringSpecial::hidePanel() {
    if (!shownPanel_.empty())
        GameController::instance()->menuController->hidePanelWithName(std::exchange(shownPanel_, {}));
}

}  // namespace game
