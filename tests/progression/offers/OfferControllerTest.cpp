/*
 * Two kinds of test check which offers follow a flight. The first puts bare offers with a stated
 * wish into an empty scene, lets the controller choose and reads offersToShow. The others launch
 * the whole game and either question single panels flight by flight through wishes(), or really
 * fly, crash and tap through the screens that follow. Wallet, difficulty and stored keys last
 * through a whole test, so its steps build on each other and cannot be reordered freely.
 */
#include "progression/offers/OfferController.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "gameflow/DifficultyController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/CloudTime.h"
#include "store/TimeText.h"
#include "ui/WholeGame.h"

namespace game {

namespace {

using enum OfferPanelShowState;

// Its state and its claim to stand alone are both set from outside, so a row of the table can
// describe it completely.
class StatedOffer : public OfferPanel {
public:
    bool alone = false;
    bool mustBeAlone() const override { return alone; }
};

}  // namespace

COMPONENT(StatedOffer) { BASE(OfferPanel); }

namespace {

TEST(OfferChoice, TheStrongestWishWinsAndWhoMustBeAloneIs) {
    struct Wish {
        OfferPanelShowState state;
        bool alone;
    };
    // Each digit is the place of a wish in its row. Strength counts before solitude: in the second
    // row mustShow beats an offer that must be alone but only needs to show. Among equals the
    // first that must be alone pushes out the rest, so the first row gives 1. needsToShow keeps
    // weaker wishes out, giving 02, while wantsToShow is followed by canShow, giving 203;
    // doNotShow stays out.
    const struct {
        std::vector<Wish> wishes;
        std::string chosen;
    } rows[] = {
        {{{mustShow, false}, {mustShow, true}, {mustShow, true}}, "1"},
        {{{needsToShow, true}, {mustShow, false}}, "1"},
        {{{needsToShow, false}, {needsToShow, false}, {needsToShow, true}}, "2"},
        {{{needsToShow, false}, {wantsToShow, false}, {needsToShow, false}}, "02"},
        {{{canShow, false}, {doNotShow, false}, {wantsToShow, false}, {canShow, false}}, "203"},
    };
    for (const auto& row : rows) {
        TestScene scene;
        OfferController& offers = *scene.add<OfferController>();
        for (const Wish& wish : row.wishes) {
            StatedOffer& offer = *scene.add<StatedOffer>();
            // bootstrap() below puts the offer into allOffers, so the size read before it counts
            // from 0 and matches the place in the row. Read afterwards, every name would be one
            // too high.
            offer.object().name = std::to_string(offers.allOffers.size());
            offer.currentState = wish.state;
            offer.alone = wish.alone;
            offer.bootstrap();
        }
        offers.calculateOffers();
        std::string chosen;
        for (const Ref<OfferPanel>& offer : offers.offersToShow) chosen += offer->object().name;
        EXPECT_EQ(chosen, row.chosen);
    }
}

class OffersAfterAFlight : public WholeGame {
protected:
    Ref<OfferPanel> offer(const char* name) {
        return game->interfacePanels->panelWithName(name)->object().component<OfferPanel>();
    }
    /// What the offer wishes after each of so many flights, if it is shown whenever it needs to be.
    std::string wishes(const char* name, int flights) {
        std::string letters;
        for (int i = 0; i < flights; ++i) {
            offer(name)->reset();
            // The number of the state picks the letter: M, N, w, c and - stand for mustShow,
            // needsToShow, wantsToShow, canShow and doNotShow. A state added between them would
            // shift the letters.
            letters += "MNwc-"[int(offer(name)->panelShowState())];
            // Stronger wishes have lower numbers, so this takes mustShow and needsToShow. An offer
            // that merely wants to or can show is treated as passed over.
            if (offer(name)->panelShowState() <= needsToShow) offer(name)->offerWasShown();
        }
        return letters;
    }
    void flyToTheOffers() {
        takeOff();
        crash();
        scene->seconds(2);
    }
};

TEST_F(OffersAfterAFlight, EachKeepsItsRhythm) {
    needsFirstTime = true;
    launch({{"platform", "android"}, {"ratingurl", "https://example.org/rate"}});
    EXPECT_EQ(wishes("GameOverFreeGift", 4), "NNNc");
    EconomyController::removeKey("last daily reward time");
    EXPECT_EQ(wishes("GameOverDailyReward", 4), "NNNc");
    EXPECT_EQ(wishes("GameOverEasier", 6), "--N--N");
    EXPECT_EQ(wishes("GameOverShootButton", 1), "-");
    // The price alone leaves the offer at canShow; the single coin added below makes it needed for
    // three flights.
    EconomyController::incrementWallet(EnvironmentController::intForKey("mystery box cost"));
    EXPECT_EQ(wishes("GameOverWinPrize", 1), "c");
    EconomyController::incrementWallet(1);
    EXPECT_EQ(wishes("GameOverWinPrize", 4), "NNNc");
    // One boss beaten brings the offer on every second flight. On Hard the same boss is too
    // little, and a second one brings it on every flight.
    EconomyController::instance()->incrementRoundBossesKilled();
    EXPECT_EQ(wishes("GameOverHarder", 4), "-N-N");
    EXPECT_EQ(textOf("Offers/GameOverHarder/Banner/Take/Text"), "Ready for more? Try Hard");
    DifficultyController::instance()->changeDifficulty(DifficultyLevel::Hard);
    EXPECT_EQ(wishes("GameOverHarder", 3), "---") << "one boss is not enough on Hard";
    EconomyController::instance()->incrementRoundBossesKilled();
    EXPECT_EQ(wishes("GameOverHarder", 3), "NNN");
    DifficultyController::instance()->changeDifficulty(DifficultyLevel::Extreme);
    EXPECT_EQ(wishes("GameOverHarder", 3), "---") << "there is nothing harder";
    // A good score and an hour of play are in place before the first question, and even then only
    // every third flight asks for a rating. Once the button is pressed, the offer stays away.
    game->gotGoodScore = true;
    EconomyController::incremenTotalPlaySeconds(3600);
    EXPECT_EQ(wishes("GameOverRateUs", 6), "--N--N");
    offer("GameOverRateUs")->offerButtonWasPressed();
    EXPECT_EQ(wishes("GameOverRateUs", 4), "----");
}

TEST_F(OffersAfterAFlight, APlainDeviceIsOfferedNothingThatItCannotDo) {
    launch({{"store", "steam"}});
    // Many rounds are needed because the choice changes: each shown offer is told so below and
    // moves on in its own rhythm, which lets others come up.
    for (int flight = 0; flight < 40; ++flight) {
        OfferController::instance()->calculateOffers();
        const auto& offers = OfferController::instance()->offersToShow;
        for (const Ref<OfferPanel>& each : offers) {
            EXPECT_EQ(std::ranges::count(offers, each), 1) << each->object().name;
            for (const char* needsMore :
                 {"GameOverEarnCoins", "GameOverRentCharacter", "GameOverRateUs", "GameOverLatestThing"})
                EXPECT_NE(each->object().name, needsMore);
            each->offerWasShown();
        }
    }
    tap("TicketsPanel/Tickets");
    EXPECT_TRUE(shows("GoldenTicketShop"));
    EXPECT_FALSE(game->menuController->object().find("GoldenTicketShop/Card/offerwall_small")->isActive());
}

TEST_F(OffersAfterAFlight, TheFreeBoostComesOnceAndShowsInTheHangarUntilItsTimeIsOver) {
    launch();
    EconomyController::setPlayerStringForKey("time_game_first_started",
                                             timeText(toLocalTime(CloudTime::UtcTime() - std::chrono::minutes(11))));
    EnvironmentController::addEnvironmentValueForKey("80", "limited time item unlock duration seconds");
    flyToTheOffers();
    EXPECT_FALSE(shows("GameOverFreeGift"));
    tap("Offers/GameOverBoost/Banner/Coins", 4);
    tap("Carousels/ItemSelectPanelButtons/PlayButton", 3);
    const Ref<SceneObject> slot = game->menuController->object().find("FitoutMiddleButtons/BoostButton/Slot");
    EXPECT_TRUE(slot->find("Model")->isActive() && slot->find("Timer")->isActive());
    // 800 frames of 0.1 seconds make 80 seconds, the whole duration set above, and the waits after
    // the two taps have already used up some of it.
    scene->frames(800, 0.1);
    EXPECT_FALSE(slot->find("Model")->isActive() || slot->find("Timer")->isActive());

    // Even with the mark taken back the offer declines, so the mark is not its only condition.
    EconomyController::setPlayerStringForKey("player_has_had_free_boost", "NO");
    EXPECT_EQ(wishes("GameOverBoost", 1), "-") << "it has nothing left to show";
}

TEST_F(OffersAfterAFlight, UpToThreeStandInRowsAboutTheMiddle) {
    launch();
    const std::vector<const char*> names{"GameOverFreeGift", "GameOverDailyReward", "GameOverWinPrize",
                                         "GameOverBoost"};
    // Puts the first count offers of names straight into offersToShow, past the controller's own
    // choice, and returns the heights of the banners that show, in the order of names. The old
    // panels are moved out first, or shows() could count them again.
    const auto rows = [&](int count) {
        game->moveOutAllPanels();
        scene->seconds(1);
        OfferController::instance()->offersToShow.clear();
        for (int i = 0; i < count; ++i)
            OfferController::instance()->offersToShow.push_back(offer(names[std::size_t(i)]));
        game->menuController->showGameOverWithOffers();
        scene->seconds(1.5);
        std::vector<float> heights;
        for (const char* name : names)
            if (shows(name)) heights.push_back(offer(name)->object().find("Banner")->position().y);
        return heights;
    };
    const float middle = rows(1).at(0);
    const std::vector<float> two = rows(2), three = rows(3);
    ASSERT_EQ(two.size(), 2u);
    EXPECT_NEAR((two[0] + two[1]) / 2, middle, 1);
    EXPECT_GT(std::fabs(two[0] - two[1]), 90) << "they do not overlap";
    ASSERT_EQ(three.size(), 3u);
    EXPECT_NEAR(three[1], middle, 1);
    EXPECT_NEAR((three[0] + three[2]) / 2, middle, 1);
    EXPECT_EQ(rows(4).size(), 3u);
}

TEST_F(OffersAfterAFlight, APilotIsTriedWithoutANetwork) {
    launch();
    EXPECT_TRUE(offer("GameOverTryCharacter")->isPossible());
    flyToTheOffers();
    const std::string own = game->currentCharacterKey;
    game->moveOutAllPanels();  // it comes alone, when chance wills
    game->showPanelWithName("GameOverTryCharacter");
    scene->seconds(1);
    tap("Offers/GameOverTryCharacter/Banner/Take", 3);
    EXPECT_NE(game->player->currentCharacterID, own);
    EXPECT_FALSE(EconomyController::itemIsUnlocked(game->player->currentCharacterID));
    flyToTheOffers();
    // Either of the two purchase offers will do; the trial flight only has to be followed by one
    // of them.
    EXPECT_TRUE(shows("GameOverBuyTheTry_2") || shows("GameOverBuyTheTry_1"));
}

TEST_F(OffersAfterAFlight, NobodyIsOfferedPilotsWhomHeHas) {
    launch();
    EconomyController::incrementGoldenTickets(100, "test", true);
    const auto isOfferedGold = [this] {
        game->menuController->showDailyMissionCompleteScreen();
        scene->seconds(1);
        const bool isShown = shows("DailyMissionsWinPrizeBanner");
        game->moveOutAllPanels();
        scene->seconds(1);
        return isShown;
    };
    const std::string last = "goodguy_moon";
    const auto win = [](const std::string& pilot) {
        for (const char* form : {"", "_gold"}) EconomyController::unlockItem(pilot + form);
    };
    // One pilot is left out in both forms, so that a single missing one is enough for all three
    // offers; winning him must then end them all.
    for (const auto& pilot : SpecialCharacterController::instance()->orderedCharacters)
        if (pilot->characterID != last) win(pilot->characterID);
    const auto isOfferedPrize = [] {  // as after each free gift
        OfferController::instance()->offersToShow.clear();
        OfferController::instance()->checkForWinAPrize();
        return OfferController::instance()->hasOffersToShow();
    };
    EXPECT_TRUE(isOfferedGold() && isOfferedPrize() && offer("GameOverTryCharacter")->isPossible());
    win(last);
    EXPECT_FALSE(isOfferedGold() || isOfferedPrize() || offer("GameOverTryCharacter")->isPossible());
}

TEST_F(OffersAfterAFlight, ThoseThatLeadIntoTheOptionsHaveAWayBack) {
    launch();
    tap("FitoutTopButtons/options");
    tap("TopButtons/OptionsBackButtonToFitout/backbutton");
    const std::vector<const char*> waysBack[] = {
        {"TopButtons/DifficultyFromGameOverBackButton/backbutton"},
        {"DifficultyPanel/Card/More/Details", "TopButtons/DifficultyDetailBackButton/backbutton",
         "TopButtons/DifficultyFromGameOverBackButton/backbutton"},
        {"DifficultyPanel/Card/More/Info", "DifficultyInfoPanel/Card/Yes",
         "TopButtons/DifficultyFromGameOverBackButton/backbutton"},
        {"DifficultyPanel/Card/More/Details", "DifficultyDetailPanel/Card/Play"},
    };
    for (const auto& way : waysBack) {
        // GameOverEasier comes on every third flight, the pattern --N. Two flights are counted
        // here without flying, so the real one that follows is the third and shows the offer.
        wishes("GameOverEasier", 2);
        flyToTheOffers();
        tap("Offers/GameOverEasier/Banner/Take", 1);
        for (const char* button : way) {
            EXPECT_FALSE(shows("DifficultyBackButton")) << "that one leads to the options";
            tap(button);
        }
        scene->seconds(2);
        EXPECT_TRUE(shows("FitoutMiddleButtons") && !game->player->isDead) << way.back();
    }

    // Spelled out because a key has to be pressed between takeoff and crash, which
    // flyToTheOffers() does not do.
    takeOff();
    press(Key::LeftArrow);
    crash();
    scene->seconds(2);
    for (const char* button : {"Offers/GameOverShootButton/Banner/Take", "TopButtons/FireModeBackButton/backbutton",
                               "TopButtons/OptionsBackButton/backbutton", "GameOverMenu/Row/Restart"})
        tap(button);
    EXPECT_TRUE(shows("FitoutMiddleButtons"));
}

TEST_F(OffersAfterAFlight, ASecretPilotIsFetchedOnce) {
    launch();
    EconomyController::setPlayerStringForKey("SecretUnlockCharacterID", "goodguy_owl");
    flyToTheOffers();
    tap("Offers/GameOverSecretUnlock/Banner/Take", 15);
    EXPECT_TRUE(EconomyController::itemIsUnlocked("goodguy_owl"));
    // Taking the pilot has to leave the list empty, or the same one could be fetched again.
    EXPECT_FALSE(OfferController::instance()->hasOffersToShow());
}

}  // namespace

}  // namespace game
