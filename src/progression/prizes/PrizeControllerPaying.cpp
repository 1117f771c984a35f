// What a play costs, and what the player gets back.
#include <algorithm>
#include <cmath>

#include "config/EnvironmentController.h"
#include "engine/data/Field.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/prizes/PrizeMachineTapController.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "progression/rewards/FreeGiftDisplay.h"
#include "progression/rewards/NotEnoughCurrencyPanel.h"
#include "services/adverts/AdNetworkController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "store/StartTime.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"

namespace game {

/// Each machine has a second kind of play: coins can buy a pilot who is sure to be new, tickets one who need not be.
/// The wish stays with the menu until the carousel draws.
bool& PrizeController::specialPlayIsWanted() const {
    MenuController& menus = *GameController::instance()->menuController;
    // The two flags read opposite ways: true means a draw that may repeat on the ticket machine,
    // but a sure new pilot on the coin machine. The result is a reference, so callers set the wish
    // through it as well.
    return isGoldenTicketMachine ? menus.nextGoldPilotUnlockMustBeRandom : menus.nextNormalPilotUnlockMustBeUnique;
}

const char* PrizeController::priceKey(bool special) const {
    if (isGoldenTicketMachine) return special ? "gold mystery box cost random" : "gold mystery box cost";
    return special ? "mystery box cost unique" : "mystery box cost";
}

int PrizeController::price(bool special) const { return EnvironmentController::intForKey(priceKey(special)); }

// Must run before raisePrices() and just once, because raisePrices() writes its results over the
// keys read here. With a first price of 100 and a growth of 20 the key holds 120; learnt again,
// that would become the base and the next price 140.
void PrizeController::learnFirstPrices() {
    for (const bool special : {false, true}) firstPrices_[special] = price(special);
    raisePrices();
    for (const char* change : {"ItemWasUnlockedNotification", "CloudSaveWasMergedNotification"})
        NotificationServer::instance().addObserver(*this, change, &PrizeController::raisePrices);
}

// Works the prices out afresh from the first ones and the number of pilots won, so a repeat with
// nothing new won gives the same result.
void PrizeController::raisePrices() {
    const auto& pilots = SpecialCharacterController::instance()->orderedCharacters;
    const auto wasWon = [this](const auto& pilot) {
        if (!isGoldenTicketMachine)
            return pilot->availableInPrizeMachine && EconomyController::itemIsPermanentlyUnlocked(pilot->characterID);
        const std::string gold = pilot->characterID + SpecialCharacterController::goldVariantSuffix;
        return gold != kRandomGoldPilot && EconomyController::itemIsPermanentlyUnlocked(gold);
    };
    const int won = int(std::ranges::count_if(pilots, wasWon));
    const bool areAllWon =
        won == std::ranges::count_if(pilots, [](const auto& pilot) { return pilot->availableInPrizeMachine; });
    // One press may cost and repay several plays once the coin machine has no new pilot left: the
    // factor goes into the price here and into payForDuplicate() later. The ticket machine stays
    // at 1.
    playsAtOnce_ = !isGoldenTicketMachine && areAllWon
                       ? EnvironmentController::intForKey("mystery box plays at once after last pilot")
                       : 1;
    for (const bool special : {false, true}) {
        const std::string key = priceKey(special);
        const Curve growth = parseField<Curve>(EnvironmentController::stringForKey(key + " growth"));
        // The growth is rounded to tens, the first price is not. With a first price of 100, a
        // growth of 37 gives 3.7, then 4, then 40, so the key gets 140, or 420 at three plays at
        // once.
        const int whole = 10 * int(std::lround(growth(float(won)) / 10));
        EnvironmentController::addEnvironmentValueForKey(std::to_string((firstPrices_[special] + whole) * playsAtOnce_),
                                                         key);
    }
    UpdatePriceLabels();
    post("PricesDidChangeNotification");
}

// Asks what the machine can give at all, not what the player lacks, so it remains true for one who
// has won everything. A coin pilot with weight 0 doesn't count.
bool PrizeController::hasPrizes() const {
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    if (isGoldenTicketMachine) return !roster.goldPrizeMachinePilots.empty();
    return std::ranges::any_of(roster.orderedCharacters, [](const auto& pilot) {
        return pilot->availableInPrizeMachine && pilot->prizeMachineWeight > 0;
    });
}

bool PrizeController::playerHasAllPrizes() const {
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    return isGoldenTicketMachine ? roster.unlockedAllGoldPrizeMachineCharacters()
                                 : roster.unlockedAllPrizeMachineCharacters();
}

void PrizeController::buyUsualPlay() {
    // During a play the wish belongs to the draw that is still to come, so a second press must
    // leave it alone.
    if (!processingPurchase) specialPlayIsWanted() = sellsOnlyDuplicates();
    purchaseMysteryBoxPressed();
}

void PrizeController::purchaseMysteryBoxPressed() {
    ZDebug::Log("purchaseMysteryBoxPressed");
    if (processingPurchase) return void(tapControl->shakeOnTap = true);
    // Takes the wish out, so that a bounce or a refusal leaves nothing behind for a later
    // purchase. It is put back below once the price can be paid, for the draw to find.
    const bool special = std::exchange(specialPlayIsWanted(), false);
    if (!hasPrizes()) return tapControl->bounce();
    const int cost = price(special);
    if ((isGoldenTicketMachine ? EconomyController::playerGoldenTickets() : EconomyController::playerWallet()) < cost)
        return refuse(cost);
    specialPlayIsWanted() = special;
    pay(cost, special);
    beginPlay();
}

void PrizeController::refuse(int cost) {
    const AdNetworkController& adverts = AdNetworkController::instance();
    // A video is offered if one reward would cover what is missing: with 80 coins, a reward of 30
    // and a price of 100 it does, since 100 is below 110. Without the advert panel, or on the
    // ticket machine, the plain panel is taken.
    const bool videoWouldDo = !isGoldenTicketMachine && currencyErrorAdPanel &&
                              remoteSettings().getBool("video_when_not_enough_coin", true) &&
                              cost < EconomyController::playerWallet() + adverts.videoRewardAmount() &&
                              adverts.canOfferVideo(GameAdPlacement::SHOW_VIDEO_AD_FOR_PRIZE);
    const Ref<NotEnoughCurrencyPanel> panel = videoWouldDo ? currencyErrorAdPanel : currencyErrorPanel;
    if (!panel) return;
    panel->isGoldenTickets = isGoldenTicketMachine;
    panel->showPanels();
}

void PrizeController::pay(int cost, bool special) {
    using Analytics = ZoomlyWelkinAnalyticsController;
    EconomyController::setPlayerIntForKey(owedKey(), cost);  // first: no save may hold the payment without it
    if (isGoldenTicketMachine) {
        EconomyController::incrementGoldenTickets(-cost, "mysteryBox", true);
        Analytics::logEventPamba("PAMBA_TICKET_PRIZE_SUCCESSED ");
        // The usual ticket play is the one sure to bring a new pilot, while with coins it is the
        // special one; hence the opposite tests.
        if (!special) Analytics::logEventPamba("PAMBA_TICKET_PRIZE_NONREPETITIVE ");
    } else {
        EconomyController::incrementWallet(-cost);
        Analytics::logEventPamba("PAMBA_COIN_PRIZE_SUCCESSED ");
        if (special) Analytics::logEventPamba("PAMBA_COIN_PRIZE_NONREPETITIVE ");
    }
    EconomyController::incrementMysteryBoxPurchasedPerSession();
}

/// The game was ended last time while the claw was at work.
void PrizeController::giveBackLostPayment() {
    const int owed = EconomyController::playerIntForKey(owedKey());
    if (owed <= 0) return;
    // Removed before the money goes back, so that a save in between can't lead to the same sum
    // being returned twice.
    EconomyController::removeKey(owedKey());
    if (isGoldenTicketMachine)
        EconomyController::incrementGoldenTickets(owed, "mysteryBoxRefund", true);
    else
        EconomyController::incrementWallet(owed);
    EconomyController::save();
}

// A free play: no payment entry is written, so giveBackLostPayment() has nothing to return for it
// if the game ends midway.
void PrizeController::videoMysteryBoxPressed() {
    ZDebug::Log("purchaseMysteryBoxPressed");
    if (processingPurchase) return void(tapControl->shakeOnTap = true);
    beginPlay();
    storeStartTime("pamba_last_free_prize", kPreferences);
}

void PrizeController::beginPlay() {
    processingPurchase = true;
    for (const char* panel :
         {"PrizeButtons", "GoldPrizeButtons", "PrizeBackButton", "WinAPrizeBackButton", "WinAPrizeBackButtonToFitout"})
        GameController::instance()->interfacePanels->withdrawPanelWithName(panel);
    pickAndUnlock();
}

// The reward comes in the other currency: coins for a gold duplicate, tickets for a normal one. At
// three plays and 2 tickets a duplicate that is 6. It is saved before the half second's wait, so a
// machine gone by then costs the player the show and not the reward.
void PrizeController::payForDuplicate(int plays) {
    const int amount =
        plays * EnvironmentController::intForKey(isGoldenTicketMachine ? "coin reward for gold duplicate"
                                                                       : "ticket reward for normal duplicate");
    if (isGoldenTicketMachine)
        EconomyController::promiseCoins(amount);
    else
        EconomyController::incrementGoldenTickets(amount, "dupePilotReward", false);
    EconomyController::save();
    AnimationHelper::playAfterDelay(GameController::instance(), 0.5f, [self = Ref(*this), amount] {
        if (self) self->showDuplicateReward(amount);
    });
}

void PrizeController::showDuplicateReward(int amount) {
    const Ref<GameController> game = GameController::instance();
    if (isGoldenTicketMachine) {
        game->freeGiftDisplay->show(false);
        return game->freeGiftDisplay->onlyExplodeCoinsForAdReward(amount);
    }
    game->menuController->showFreeTicketMoneyBanner(amount);
    AnimationHelper::playAfterDelay(game, 2, [game] { game->hidePanelWithName("FreeTicketMoney"); });
    BonusCoinExploder::showTickets(amount);
}

}  // namespace game
