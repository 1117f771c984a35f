// Gifts, the daily reward and the buttons of the prize machines.
#include "engine/core/World.h"
#include "engine/interface/Label.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "progression/offers/OfferController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/prizes/PrizeMachineChoice.h"
#include "progression/prizes/UnlockDisplayController.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "progression/rewards/DailyRewardMysteryController.h"
#include "progression/rewards/FreeGiftDisplay.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "screens/hangar/LogoMover.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"

namespace game {

namespace {

/// Coins are coming: the next offers may lead to the machine.
void makeRoomForAPrizeOffer() {
    if (const Ref<OfferController> offers = OfferController::instance()) offers->checkForWinAPrize();
}

// Both machines and all their actions take this one path, with the action handed over as a pointer
// to a member function. The pilot panels go even when the machine is absent; only the action is
// then skipped.
void workMachine(const Ref<PrizeController>& machine, void (PrizeController::*action)()) {
    MenuController::hidePilotPanels();
    if (machine) (*machine.*action)();
}

}  // namespace

// --- The free gift

void MenuController::showFreeGift() {
    hidePilotPanels();
    // Left true from the last gift, this would make freeGiftWasActivated return at once and the
    // new gift could not be opened.
    freeGiftHasBeenActivated = false;
    GameController& game = *GameController::instance();
    if (game.freeGiftDisplay) game.freeGiftDisplay->show(true);
    game.logoMoverMoveOut();
    // Has to come before the panels below are shown, or it would send them out again.
    moveOutAllPanels();
    showPanelWithName("CoinsPanel", globalCoinsPanelMenuTime);
    showPanelWithName("TicketsPanel", globalCoinsPanelMenuTime);
    for (const char* panel : {"FreeGiftButtons", "FreeGiftBackButton"}) showPanelWithName(panel, 0.2f);
    // Asked for one second after the buttons (1.2 against 0.2), so a press can come before this
    // panel does; freeGiftWasActivated withdraws it for that case.
    showPanelWithName("FreeGiftActivator", 1.2f);
    makeRoomForAPrizeOffer();
    ZoomlyWelkinAnalyticsController::logTutorialPamba("PAMBA_TUTORIAL_FREE_BONUS");
}

// The two are switched independently, so both can be hidden at once, and either may be absent.
void MenuController::showGiftButtons(bool activate, bool goOn) {
    if (giftActivateButton) giftActivateButton->setActive(activate);
    if (giftContinueButton) giftContinueButton->setActive(goOn);
}

void MenuController::freeGiftWasActivated() {
    // Sets the flag and yields its old value in one step: the first press reads false and goes on,
    // a second reads true and stops. A gift is thus activated at most once for each showFreeGift.
    if (std::exchange(freeGiftHasBeenActivated, true)) return;
    withdrawPanel("FreeGiftActivator");  // the button can be quicker than it
    if (const Ref<FreeGiftDisplay> gift = GameController::instance()->freeGiftDisplay) gift->activateFreeGift();
}

void MenuController::showFreeGiftMoneyBanner(int amount) {
    freeGiftMoneyAmount->text = std::to_string(amount);
    showPanelWithName("FreeGiftMoney", 0.1f);
}

// Uses the banner of the free gift. The amount is asked for at 0.1 and the continue buttons at
// 1.25, so it can be read for about a second before anyone can go on.
void MenuController::showBonusMoneyBanner(int amount) {
    showFreeGiftMoneyBanner(amount);
    showPanelWithName("BonusCoinContinueButtons", 1.25f);
}

void MenuController::showFreeTicketMoneyBanner(int amount) {
    freeTicketMoneyAmount->text = std::to_string(amount);
    showPanelWithName("FreeTicketMoney", 0.1f);
}

void MenuController::backFromFreeGift() {
    freeGiftHasBeenActivated = true;  // its button is still on its way out
    if (const Ref<FreeGiftDisplay> gift = GameController::instance()->freeGiftDisplay) gift->hide();
    showOffersFromFreeGift();
}

// The gift is hidden and the offers are called up before the notice goes out, so its observers act
// on the screen that follows.
void MenuController::continueFromFreeGift() {
    backFromFreeGift();
    post("FreeGiftDidEnd");
}

/// A daily reward is also claimed in the hangar, where there is no flight whose end could be shown.
void MenuController::continueFromBonusCoins() {
    if (GameController::instance()->player->isDead) return backFromFreeGift();
    showFitoutAfterRestart();
}

void MenuController::backFromUnlockDisplay() {
    if (const Ref<UnlockDisplayController> reveal = findComponent<UnlockDisplayController>()) reveal->hide();
    showOffersFromFreeGift();
}

// --- The daily reward

void MenuController::claimDailyReward() {
    GameController::instance()->logoMoverMoveOut();
    moveOutAllPanels();
    if (!EconomyController::dailyRewardAvailable()) return restartGame();
    // Read before dailyRewardDidActivate, so the reward and the logged event both refer to the day
    // being claimed, whatever the activation does to the total.
    const int day = EconomyController::playerTotalDailyRewards();
    const DailyReward* reward = EconomyController::instance()->rewardForDay(day);
    if (!reward) return restartGame();  // the claim stays open
    // Marks the reward as taken only after one has been found; the two exits above restart the
    // game without using up the claim.
    EconomyController::dailyRewardDidActivate();
    post("DailyRewardWasCollected");
    makeRoomForAPrizeOffer();
    // A mystery is revealed by its ID and returns before the coin panels and the event at the end,
    // so that event counts coin days only.
    if (reward->isMystery) {
        if (const auto mystery = findComponent<DailyRewardMysteryController>())
            mystery->unlockMystery(reward->mysteryID);
        return;
    }
    showPanelWithName("RewardBackdrop");
    showPanelWithName("CoinsPanel", 0.5f);
    if (const Ref<BonusCoinExploder> exploder = findComponent<BonusCoinExploder>())
        exploder->explodeCoinsWithAmountDisplayAndContinue(reward->coinAmount);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_DAILYREWARD_GET", {{"day", day}});
}

// --- To the machines

void MenuController::showCoinMachineFromFitout() {
    GameController::instance()->logoMoverMoveOut();
    // The same machine as in winAPrizeButtonWasPressed, but with the hangar's own action, and
    // after the logo has been sent out. backToFitoutFromWinAPrize moves the logo in again.
    workMachine(*PrizeController::coinMachine, &PrizeController::winAPrizeWasPressedFromFitout);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_COIN_PRIZE_MAINUI_CLICK");
}

void MenuController::showTicketMachineFromFitout() {
    GameController::instance()->logoMoverMoveOut();
    workMachine(*PrizeController::goldenTicketMachine, &PrizeController::winAPrizeWasPressedFromFitout);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_TICKET_PRIZE_MAINUI_CLICK ");
}

void MenuController::winAPrizeButtonWasPressed() {
    workMachine(*PrizeController::coinMachine, &PrizeController::winAPrizeWasPressed);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_COIN_PRIZE_BANNER_CLICK");
}

void MenuController::winAPrizeButtonWasPressedFromDailyMissions() {
    // The missions lead to the ticket machine, whereas the banner's winAPrizeButtonWasPressed
    // leads to the coin machine.
    workMachine(*PrizeController::goldenTicketMachine, &PrizeController::winAPrizeWasPressed);
}

// --- Paying

void MenuController::purchaseMysteryWasBoxPressed() {
    ZDebug::LogBlue("purchaseMysteryWasBoxPressed (Random)");
    workMachine(*PrizeController::coinMachine, &PrizeController::purchaseMysteryBoxPressed);
}

void MenuController::purchaseMysteryWasBoxPressedUnique() {
    ZDebug::LogBlue("purchaseMysteryWasBoxPressedUnique");
    // The machine's action takes no argument, so this flag carries the difference from the random
    // purchase and must be set before the machine is worked.
    nextNormalPilotUnlockMustBeUnique = true;
    workMachine(*PrizeController::coinMachine, &PrizeController::purchaseMysteryBoxPressed);
}

void MenuController::purchaseGoldMysteryWasBoxPressed() {
    ZDebug::LogBlue("purchaseGoldMysteryWasBoxPressed (Unique)");
    workMachine(*PrizeController::goldenTicketMachine, &PrizeController::purchaseMysteryBoxPressed);
}

void MenuController::purchaseGoldMysteryWasBoxPressedRandom() {
    ZDebug::LogBlue("purchaseGoldMysteryWasBoxPressedRandom");
    // With gold the exception is the random pilot: purchaseGoldMysteryWasBoxPressed sets nothing,
    // while here the flag goes up before the same action.
    nextGoldPilotUnlockMustBeRandom = true;
    workMachine(*PrizeController::goldenTicketMachine, &PrizeController::purchaseMysteryBoxPressed);
}

void MenuController::purchaseMysteryWasBoxPressedFree() {
    ZDebug::LogBlue("purchaseMysteryWasBoxPressed (Free)");
    // Done by hand, since this way in waits for a video and does not go through workMachine.
    hidePilotPanels();
    AdNetworkController::instance().showVideoInTheDark(
        GameAdPlacement::PURCHASE_MYSTERY_WAS_BOX_PRESSED_FREE, [](bool rewarded) {
            // Only a rewarded video opens the box. The machine is looked up when the video reports
            // back, not at the press, as it may be gone by then.
            if (rewarded && *PrizeController::coinMachine) (*PrizeController::coinMachine)->videoMysteryBoxPressed();
        });
    // Logged whether or not the video earned a reward.
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_VIDEO_DAILY_FREE_PRIZE ");
}

// --- Away from the machines

void MenuController::backFromWinAPrize() {
    GameController::instance()->hidePrizes();
    showOffersFromFreeGift();
}

void MenuController::backToFitoutFromWinAPrize() {
    GameController::instance()->hidePrizes();
    runFitOut();
    // Both hangar entries to the machines sent the logo out, so this way back has to return it.
    if (const Ref<LogoMover> logo = GameController::instance()->logoMover) logo->moveInAtTop();
}

void MenuController::backFromPrizes() {
    hidePrizeChoice();
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    // Reads and clears the mark in one step, before the carousel is tested, so it is used up even
    // when there is no carousel and the hangar is shown instead. If it stayed set, a later visit
    // from the hangar would end in the carousel.
    if (std::exchange(*PrizeController::visitedPrizesFromCarousel, false) && carousel)
        carousel->show();
    else
        GameController::instance()->showFitOutScreen();
}

void MenuController::hidePrizeChoice() {
    if (const Ref<PrizeMachineChoice> choice = findComponent<PrizeMachineChoice>()) choice->Hide();
}

}  // namespace game
