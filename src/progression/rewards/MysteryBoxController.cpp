/*
 * Saves the points of runs towards the next safe and shows them on the dot bar. For a run,
 * bookScore() stores the points, prepare() sets the bar to where it stood before them, and
 * startMachine() fills it up to the stored sum. A full bar leads through unlockSafe() and
 * unlockSafeStep2() to the safe; otherwise the offers follow. The goal is paid off only when the
 * safe reports that its gift was collected, and `notShown_` holds what is booked but not yet seen
 * on the bar.
 */
#include "progression/rewards/MysteryBoxController.h"

#include <algorithm>
#include <utility>

#include "config/LootDropTableController.h"
#include "engine/core/World.h"
#include "engine/interface/Label.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/GameController.h"
#include "progression/rewards/QuestGiftDisplay.h"
#include "services/sharing/ShareController.h"
#include "store/EconomyController.h"
#include "store/SaturatedSum.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(MysteryBoxController) {
    BASE(DotBar);
    FIELD(questSafe);
    FIELD(counterKey);
    MESSAGE(startMachine);
    MESSAGE(unlockSafeStep2);
}

namespace {

constexpr const char* kMachineScoreKey = "score machine score";

// The points are kept as text; a negative number counts as 0.
int bookedPoints() {
    return std::max(0, MathfExtensions::parseInt(EconomyController::playerStringForKey(kMachineScoreKey)));
}

void book(int points) { EconomyController::setPlayerStringForKey(kMachineScoreKey, std::to_string(points)); }

}  // namespace

void MysteryBoxController::created() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "QuestGiftWasCollectedNotification", &MysteryBoxController::safeWasOpened);
    server.addObserver(*this, "GameShouldClearNotification", &MysteryBoxController::runWasCleared);
}

/// Its score is 0 again. What the machine still had to show must not come up in the next run.
void MysteryBoxController::runWasCleared() {
    notShown_ = 0;
    stopAll();
    // These steps wait under their names and are cancelled one by one, in addition to stopAll().
    for (const char* step : {"startMachine", "unlockSafeStep2"}) cancelLater(step);
    if (safe()) safe()->putAway();
}

void MysteryBoxController::bookScore() {
    // Books just what is new, so it may be called repeatedly during a run. A score of 300 books
    // 300; at 450 the next call adds 150. A lower score adds nothing.
    const int fresh = std::max(0, EconomyController::playerScore() - notShown_);
    notShown_ += fresh;
    book(saturatedSum(bookedPoints(), fresh));
}

void MysteryBoxController::prepare() {
    if (!std::exchange(didStart, true)) gatherDots();
    unlockPoints = MathfExtensions::parseInt(
        LootDropTableController::instance().dropChunkedLoot("mystery_box_unlock_amount_1.3", safesOpened()));
    // With 800 booked, 300 of them not shown, and a goal of 1000, the bar starts at 500 and
    // startMachine() takes it to 800.
    currentPoints = upToGoal(bookedPoints() - notShown_);
    if (currentPointsLabel) currentPointsLabel->text = labelText();
    AnimationHelper::playAfterDelay(this, 0.1f, [this] { paint(); });  // only then the dots have their places
}

/// A player who won many boxes before safes were counted does not begin with the smallest goals again.
int MysteryBoxController::safesOpened() const {
    const int counted = EconomyController::playerIntForKey(counterKey);
    const int boxes = EconomyController::playerTotalMysteryBoxes();
    // A count that exists wins, and up to 5 boxes the 0 stands.
    if (counted != 0 || boxes <= 5) return counted;
    const int guessed = boxes < 26 ? 5 : 13;
    // Stored, so the guess is made once and later safes add to it. 6 to 25 boxes give 5, and 26 or
    // more give 13.
    EconomyController::setPlayerIntForKey(counterKey, guessed);
    return guessed;
}

std::string MysteryBoxController::labelText() const {
    return std::to_string(std::max(0, unlockPoints - currentPoints));
}

int MysteryBoxController::upToGoal(int points) const {
    // Without a goal there is nothing to cap at, so the points pass unchanged.
    return unlockPoints > 0 ? std::min(points, unlockPoints) : points;
}

void MysteryBoxController::startMachine() {
    EconomyController::updateLastScore();
    // All booked points are about to be shown. bookScore() has to be done by now, since it would
    // take the same score as new after this.
    notShown_ = 0;
    post("BounceUIScore");
    fill(currentPoints, upToGoal(bookedPoints()), unlockPoints, EconomyController::playerScore(),
         [this] { machineDidStop(); });
}

void MysteryBoxController::machineDidStop() {
    const GameController& game = *GameController::instance();
    if (game.shareControllerInstance) game.shareControllerInstance->shareFromHighScore = false;
    // A bar that is not full keeps its points booked for the next run.
    if (!isFull()) return game.menuController->showOffersFromMysteryMachine();
    ZDebug::Log("SET MYSTERY BOX STATE ", bookedPoints() - unlockPoints);
    unlockSafe();
}

void MysteryBoxController::unlockSafe() {
    const Ref<MenuController> menus = GameController::instance()->menuController;
    // Keeps the backdrop through the next move out; unlockSafeStep2() hides it.
    menus->suppressPanelNextMoveOut("PurpleBackdropTransparent");
    menus->showPanelWithName("MysteryBoxUnlockBanner");
    AnimationHelper::playAfterDelay(this, 0.15f, [menus] { menus->hidePanelWithName("MysteryBoxBanner"); });
    later("unlockSafeStep2", 2);
}

void MysteryBoxController::unlockSafeStep2() {
    MenuController& menus = *GameController::instance()->menuController;
    menus.hidePanelWithName("MysteryBoxUnlockBanner");
    menus.hidePanelWithName("PurpleBackdropTransparent");
    MenuController::hidePilotPanels();
    // Without a safe to show, the player goes straight on to the offers.
    if (safe())
        safe()->showAndUnlockSafe();
    else
        menus.showOffersFromQuestGift();
}

/// Until then the safe stays owed: a player who leaves earlier sees it open after his next run.
void MysteryBoxController::safeWasOpened() {
    // The surplus carries over: 1200 booked against a goal of 1000 leaves 200. `unlockPoints` must
    // still be the goal of this safe, and the raised count takes effect when prepare() draws the
    // next one.
    book(std::max(0, bookedPoints() - unlockPoints));
    EconomyController::incrementPlayerIntForKey(counterKey, 1);
}

// Searches again on each call until one is found. The result may be null, so callers test it.
Ref<QuestGiftDisplay> MysteryBoxController::safe() {
    if (!questSafe) questSafe = findComponent<QuestGiftDisplay>();
    return questSafe;
}

}  // namespace game
