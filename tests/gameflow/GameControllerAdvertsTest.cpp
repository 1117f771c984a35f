/*
 * Plays the whole game with adverts that answer as the tests tell them to. A test makes a video
 * ready, asks for it the way a player would, feeds in a series of events and looks at the balance,
 * the dark backdrop and the sound. The reward must depend on the event that says it was earned,
 * while every outcome has to lead back to the game. The last two tests cover the desktop, which
 * offers no video, and the clearing of stored adverts.
 */
#include "config/EnvironmentController.h"
#include "engine/interface/ScrollView.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "ui/WholeGame.h"
#include "world/sound/SoundController.h"

namespace game {

using GameControllerAdvertsTest = WholeGame;

TEST_F(GameControllerAdvertsTest, OnlyAVideoWatchedToItsEndEarnsCoinsAndEveryOneLeadsBack) {
    const struct {
        const char* name;
        std::vector<Kind> events;
        int coins;
        bool isSavvy = false;
    } rows[] = {
        {"watched", {Kind::opened, Kind::rewardEarned, Kind::closed}, 225},
        {"by a pilot who knows the media", {Kind::opened, Kind::rewardEarned, Kind::closed}, 258, true},
        {"said twice", {Kind::rewardEarned, Kind::closed, Kind::rewardEarned, Kind::closed}, 225},
        {"closed too early", {Kind::opened, Kind::closed}, 0},
        {"failed to open", {Kind::openFailed}, 0},
        {"never heard of again", {}, 0},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        // Every row starts the game afresh, so the wallet at the end holds just what this video
        // earned.
        launch({{"store", "google"}});
        scene->content("PilotAbility Savvy\n    type MediaSavvy\n    magnitude 15\n");
        // A magnitude of 15 adds 15 percent: 225 becomes 258.75, and the fraction is dropped to
        // give 258.
        if (row.isSavvy)
            VerticalProgressionController::instance()->activeAbilities = {Assets::current().get<PilotAbility>("Savvy")};
        // Has to be set before the crash, because the offer appears on the menu that follows only
        // if a video is ready.
        adverts->ready[AdvertFormat::rewarded] = true;
        takeOff();
        crash();
        tap("Offers/GameOverEarnCoins/Banner/EarnCoinsButton");
        EXPECT_EQ(adverts->calls.back(), "show rewarded earnCoinsWasPressed");
        EXPECT_TRUE(shows("darkDropAds"));
        // With none left, a video that brought nothing cannot be offered again, so the banner has
        // to go.
        adverts->ready.clear();

        videoBecomes(row.events);
        // Without any event only the time limit can end the wait, so it has to pass before the
        // game is expected back.
        if (row.events.empty()) scene->seconds(EnvironmentController::floatForKey("adTimeOutSeconds"));
        EXPECT_FALSE(shows("darkDropAds") || SoundController::instance()->adIsShowing);
        EXPECT_TRUE(shows("GameOverMenu"));
        EXPECT_EQ(shows("GameOverEarnCoins"), row.coins > 0) << "there is no other video to offer";
        if (row.coins > 0) {
            EXPECT_EQ(textOf("Offers/GameOverEarnCoins/Banner/Earned/Text"),
                      "You earned " + std::to_string(row.coins) + " coins!");
        }
        // The wallet is read after another launch, which shows that the coins were saved and not
        // merely displayed.
        launch({}, true);
        EXPECT_EQ(EconomyController::playerWallet(), row.coins);
    }
}

TEST_F(GameControllerAdvertsTest, EveryOtherVideoPaysOnlyWhenWatchedAndGivesPictureAndSoundBack) {
    launch({{"store", "google"}});
    const struct {
        std::string placement;
        std::function<void()> ask;
        // A pointer to the getter, since the two videos pay into different balances: coins for
        // one, golden tickets for the other.
        int (*balance)();
        int reward;
    } videos[] = {
        {"showVideoAdForPrize", [&] { game->showVideoAdForPrize(); }, EconomyController::playerWallet, 225},
        {"doubleAwardWithAd", [&] { game->menuController->object().send("doubleAwardWithAd"); },
         EconomyController::playerGoldenTickets, 2},
    };
    const std::vector<Kind> watched{Kind::opened, Kind::rewardEarned, Kind::closed};
    // Here the failure to open is followed by a closing event, unlike in the test above, so the
    // way back is asked for twice.
    const std::vector<Kind> outcomes[] = {watched, {Kind::opened, Kind::closed}, {Kind::openFailed, Kind::closed}};
    // The number of tickets is set for each level by its own key; setting both makes the reward 2
    // on either.
    for (const char* level : {"Easy", "Medium"})
        EnvironmentController::addEnvironmentValueForKey("2", std::string("goldenTicketsToAward_") + level);
    adverts->ready[AdvertFormat::rewarded] = true;
    for (const auto& video : videos)
        for (const auto& events : outcomes) {
            SCOPED_TRACE(video.placement + " with events: " + std::to_string(events.size()));
            // The game is not launched again between the outcomes, so balances add up and only the
            // change can be checked.
            const int before = video.balance();
            video.ask();
            scene->seconds(0.5);
            EXPECT_TRUE(shows("darkDropAds") && adverts->calls.back().find(video.placement) != std::string::npos);
            videoBecomes(events);
            scene->seconds(2);
            EXPECT_FALSE(shows("darkDropAds") || SoundController::instance()->adIsShowing);
            EXPECT_EQ(video.balance() - before, events == watched ? video.reward : 0);
        }
}

TEST_F(GameControllerAdvertsTest, ADesktopOffersNoneAndHasNoneToClear) {
    launch();
    // A video is ready, so a missing offer must come from the platform and not from a lack of
    // adverts.
    adverts->ready[AdvertFormat::rewarded] = true;
    takeOff();
    crash();
    EXPECT_FALSE(shows("GameOverEarnCoins"));
    tap("GameOverMenu/Row/options");
    EXPECT_FALSE(game->menuController->object().find("OptionsPanel/Room/Card/Rows/View/List/Adverts")->isActive());
}

TEST_F(GameControllerAdvertsTest, TheyAreClearedWhenThePlayerSaysYes) {
    launch({{"store", "google"}});
    tap("FitoutTopButtons/options");
    game->menuController->object().componentBelow<ScrollView>()->setVerticalPosition(0);
    // No comes first: the count has to be still 0 after it and exactly 1 after Yes. With the order
    // reversed, the call made by Yes would still be counted at No.
    for (const std::string answer : {"No", "Yes"}) {
        tap("OptionsPanel/Room/Card/Rows/View/List/Adverts");
        tap("ClearAdCacheConfirmationPanel/Card/" + answer);
        EXPECT_EQ(std::ranges::count(adverts->calls, "clearCache"), answer == "Yes");
        // Both answers lead back to the options, with the way to the hangar still open.
        EXPECT_TRUE(shows("PinkBackdrop") && shows("OptionsBackButtonToFitout"));
    }
}

}  // namespace game
