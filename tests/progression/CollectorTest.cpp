// A player who has everything, or all but one thing, goes the ways that all players go. Whatever he pays, earns or is
// promised must bring him something.
#include <algorithm>

#include "engine/interface/Button.h"
#include "progression/achievements/AchievementController.h"
#include "progression/offers/OfferController.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/AtTheCarousel.h"
#include "store/CloudTime.h"
#include "store/TimeText.h"

namespace game {
namespace {

// Runs the real game for a player whose unlocks are set beforehand and compares what he has before
// and after. The TEST_P tests run once per missing pilot. The TEST_F tests name their pilot
// themselves and must not call GetParam(), which has no value there.
class Collector : public AtTheCarousel, public testing::WithParamInterface<const char*> {
protected:
    // The member initialisers read the economy when an object is made, so declaring one takes a
    // snapshot and Belongings() takes a fresh one. Where it is declared decides which moments are
    // compared.
    struct Belongings {
        int coins = EconomyController::playerWallet();
        int tickets = EconomyController::playerGoldenTickets();
        int pilots = SpecialCharacterController::instance()->totalNormalCharactersUnlocked() +
                     SpecialCharacterController::instance()->totalGoldCharactersUnlocked();

        bool haveGrownSince(const Belongings& before) const {
            return coins > before.coins || tickets > before.tickets || pilots > before.pilots;
        }
    };

    /// The game finds it when it starts.
    void beginWithAllBut(const std::string& missing) {
        // The first start provides the controllers that the unlocking needs. The second, whose
        // last argument keeps what is stored, makes the game load the collection as it would for a
        // returning player. With "nothing" no slot is skipped.
        begin(Hand::finger);
        for (const Ref<CarouselItemSlot>& slot : pilots().allItems)
            if (slot->itemIdKey != missing) EconomyController::unlockItem(slot->itemIdKey);
        for (const std::string& boost : game->slotItemController->allItemIDs()) EconomyController::unlockItem(boost);
        game->object().send("applicationPaused", true);
        begin(Hand::finger, {}, true);
    }
    void openHangar() {
        game->showFitOutScreen(true);
        scene->seconds(2);
    }
    void collectRewardOfDay(int day) {
        EconomyController::setPlayerIntForKey("dailyRewardsUnlocked", day);
        // Twenty-five hours are more than a day, so the next reward is due at whatever hour the
        // test runs: at 15:00 the stored time is 14:00 of yesterday. Both values must be written
        // before the hangar opens.
        EconomyController::setPlayerStringForKey("last daily reward time",
                                                 timeText(toLocalTime(CloudTime::UtcTime() - std::chrono::hours(25))));
        openHangar();
        choose("DailyRewardButtons/Row/Claim");
        scene->seconds(3);
    }
};

INSTANTIATE_TEST_SUITE_P(, Collector, testing::Values("nothing", "goodguy_owl", "goodguy_owl_gold"),
                         [](const auto& row) { return "Lacks_" + std::string(row.param); });

TEST_P(Collector, EachDayHasAReward) {
    beginWithAllBut(GetParam());
    for (int day = 7; day <= 14; ++day) {
        const Belongings before;
        collectRewardOfDay(day);
        EXPECT_TRUE(Belongings().haveGrownSince(before)) << day;
    }
}

TEST_P(Collector, EachPlayThatTheMachinesSellBringsSomething) {
    beginWithAllBut(GetParam());
    EconomyController::incrementWallet(20'000);
    EconomyController::incrementGoldenTickets(200, "test", true);
    // The pair of plays comes twice, so the second round meets whatever the first has won.
    for (const std::string machine : {"PrizeButton", "GoldPrizeButton"})
        for (const char* play : {"BuyPrize", "BuyOther", "BuyPrize", "BuyOther"}) {
            SCOPED_TRACE(machine + "/" + play);
            openHangar();
            choose("FitoutMiddleButtons/" + machine);
            const std::string button = "Prizes/" + machine + "s/" + play;
            if (!sees(button)) continue;
            choose(button);
            // Taken after the press, so that a price already paid does not hide the win: a price
            // of 100 and a win of 50 would otherwise look like a loss.
            const Belongings paid;
            scene->seconds(10);
            EXPECT_TRUE(Belongings().haveGrownSince(paid));
        }
}

TEST_P(Collector, NoOfferIsEmptyOrGrey) {
    beginWithAllBut(GetParam());
    EconomyController::incrementWallet(20'000);
    for (int flight = 0; flight < 10; ++flight) {
        SCOPED_TRACE(flight);
        takeOff();
        game->continuesAvailable = 0;
        crash();
        scene->seconds(3);
        // Checked in both directions: something visible needs an offer behind it, and an announced
        // offer needs something visible.
        EXPECT_EQ(std::ranges::any_of(find("Offers")->children(), &SceneObject::isActive),
                  OfferController::instance()->hasOffersToShow());
        for (const Button* button : find("Offers")->componentsBelow<Button>())
            EXPECT_TRUE(button->interactable) << button->object().path();
        openHangar();
    }
}

TEST_F(Collector, AllMedalsForWhatCanBeOwnedAreHisAndPay) {
    beginWithAllBut("nothing");
    AchievementController& medals = *AchievementController::instance();
    for (const AchievementGroup& medal : medals.achievementGroups) {
        using enum AchievementScoringType;
        // Reads as "if the medal counts this kind, it is complete"; medals of other kinds pass by
        // the first half.
        for (const auto owned : {PilotsUnlocked, UpgradeScreenBoostsBought, CoinsSpentOnBoosts})
            EXPECT_TRUE(medal.scoringType != owned || medal.allLevelsComplete()) << medal.id;
    }
    // Counted before the screen opens, because the paying there brings the number down to 0.
    const int stars = medals.numberOfUnclaimedRewards();
    choose("FitoutBottomButtons/AchievementsButton");
    scene->seconds(2);
    choose("AchievementsInfoPanel/Card/Yes");
    scene->seconds(60);
    EXPECT_EQ(medals.numberOfUnclaimedRewards(), 0);
    EXPECT_GE(EconomyController::playerGoldenTickets(), stars * AchievementController::ticketsForALevel());
}

// A loan makes the pilot usable but not owned. The reward has to see the difference, or it would
// take him for a duplicate and leave the player with nothing once the loan ends.
TEST_F(Collector, TheLastPilotCanAlsoBeWonWhileHeIsLent) {
    const std::string last = "goodguy_owl";
    beginWithAllBut(last);
    EconomyController::unlockCharacterForLimitedTime(last);
    collectRewardOfDay(7);
    EXPECT_TRUE(EconomyController::itemIsPermanentlyUnlocked(last));
    EXPECT_FALSE(*VendingItemController::lastUnlockWasDuplicate);
}

TEST_F(Collector, TheLastPilotStaysWhenHeIsWonWhileHeIsOnTrial) {
    const std::string last = "goodguy_owl";
    beginWithAllBut(last);
    takeOff();
    crash();
    game->moveOutAllPanels();  // the offer comes alone, when chance wills
    game->showPanelWithName("GameOverTryCharacter");
    scene->seconds(1);
    tap("Offers/GameOverTryCharacter/Banner/Take", 3);
    collectRewardOfDay(7);
    // Offers depend on chance, so a single flight without a request to buy the trial would prove
    // little.
    for (int flight = 0; flight < 5; ++flight) {
        openHangar();
        EXPECT_EQ(game->player->currentCharacterID, last) << flight;
        takeOff();
        crash();
        EXPECT_FALSE(shows("GameOverBuyTheTry_0") || shows("GameOverBuyTheTry_1") || shows("GameOverBuyTheTry_2"));
    }
}

}  // namespace
}  // namespace game
