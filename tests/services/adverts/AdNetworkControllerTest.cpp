/*
 * Tests how adverts are paced, with a recorded advert service in place of a real one. A test moves
 * scene time forward, asks AdNetworkController whether an advert may come, and looks at the calls
 * that PambaSDKLauncher made to the service. A video opens, rewards and closes when the test feeds
 * those events through happens(). The settings in start() give 30 seconds until the first advert
 * and 20 between adverts, and the times in the tests lie just around these limits. The last
 * fixture plays whole flights and reads the pacing from the restarts.
 */
#include "services/adverts/AdNetworkController.h"

#include "foundation/debug/ZDebug.h"
#include "services/OnlineGame.h"
#include "services/adverts/PambaSDKLauncher.h"
#include "store/EconomyScene.h"
#include "world/sound/SoundController.h"

namespace game {
namespace {

struct AdNetworkControllerTest : EconomyScene {
    // The recorder goes in after launch() and before bootstrap(), so that requests made while the
    // launcher starts already meet it, with loads set.
    void start(bool loads = true) {
        launch({{"marketplaceForLinking", "google"}, {"seconds til first ad", "30"}, {"seconds between ads", "20"}});
        game->internetIsAvailable = true;
        service = &record<RecordedAdverts>(Outside::current().adverts);
        service->loads = loads;
        scene->add<PambaSDKLauncher>()->bootstrap();
        scene->frames(2);
    }
    // Takes an absolute scene time, not a duration. It stops at the first step of 0.1 that reaches
    // it, so a limit of 30 is over after passTo(30).
    void passTo(double second) {
        while (Time::now < second) scene->frames(1, 0.1);
    }
    static AdNetworkController& pacing() { return AdNetworkController::instance(); }

    RecordedAdverts* service = nullptr;
};

TEST_F(AdNetworkControllerTest, FailedLoadsWaitEverLongerUntilOneSucceeds) {
    start(false);
    const auto nextPause = [&] {
        const double from = Time::now;
        // Clearing the calls makes a new request end the loop, not an old one. The 0.3 makes up
        // for the frame steps before the cut to a whole number: 1.9 seconds give int(2.2), which
        // is 2.
        for (service->calls.clear(); !std::ranges::count(service->calls, "load rewarded");) scene->frames(1, 0.1);
        return int(Time::now - from + 0.3);
    };
    for (const int pause : {2, 4, 8, 16, 32, 64, 64}) EXPECT_EQ(nextPause(), pause);
    // The retry still pending now succeeds, which must end the doubling. The next failure is
    // therefore followed by a pause of 2 again, not of 64.
    service->loads = true;
    nextPause();
    scene->frames();
    service->loads = false;
    PambaSDKLauncher::Instance()->LoadRewardAd();
    EXPECT_EQ(nextPause(), 2);
}

TEST_F(AdNetworkControllerTest, VideosKeepTheirDistanceAndAlwaysEnd) {
    start();
    std::string heard;
    const auto listen = [&](GameAdEvent event, const std::string& where) {
        heard += nameOf(event) + '@' + where + ' ';
    };
    passTo(29);
    EXPECT_FALSE(pacing().isVideoAvailable());
    // With both arguments false the wait is left out of the answer: at 29 of 30 seconds the plain
    // question says no and this one yes.
    EXPECT_TRUE(pacing().isVideoAvailable(false, false));
    pacing().showVideoAd(listen, "");
    using Kind = AdvertEvent::Kind;
    // Five events go in and three are heard: opening is not passed on, nor is the second closed.
    // The empty place is told as ZoomlyDefaultRV. The video is over at about 29, so the next is
    // due at about 49, between the checks at 48 and 50.
    for (const Kind kind : {Kind::opening, Kind::opened, Kind::rewardEarned, Kind::closed, Kind::closed})
        service->happens({AdvertFormat::rewarded, kind});
    passTo(48);
    EXPECT_EQ(heard, "AdOpened@ZoomlyDefaultRV AdReward@ZoomlyDefaultRV AdClosed@ZoomlyDefaultRV ");
    EXPECT_FALSE(pacing().isVideoAvailable());
    passTo(50);
    EXPECT_TRUE(pacing().isVideoAvailable());
    game->internetIsAvailable = false;
    EXPECT_FALSE(pacing().isVideoAvailable());

    heard.clear();
    // The failure is told in the next frame, not from inside showVideoAd().
    service->ready.clear();
    pacing().showVideoAd(listen, "none");
    EXPECT_EQ(heard, "");
    scene->frames();
    EXPECT_EQ(heard, "AdOpenFail@none ");
}

TEST_F(AdNetworkControllerTest, ANewPlayerAndTheFirstHalfMinuteAreSpared) {
    start();
    passTo(31);
    // No time passes between these questions, so asking is itself what uses up the three refusals.
    // They are not given back by the second start(), where the first question at 30 is granted.
    for (const bool shows : {false, false, false, true}) EXPECT_EQ(pacing().canShowInterstitial(), shows);
    start();
    passTo(29);
    EXPECT_FALSE(pacing().canShowInterstitial());
    passTo(30);
    EXPECT_TRUE(pacing().canShowInterstitial());
}

TEST(PambaSDKLauncher, AsksForNothingWhereThereIsNoAdvertService) {
    TestScene scene;
    ZDebug::SetLogLevel(LogLevel::All);
    scene.add<PambaSDKLauncher>()->bootstrap();
    scene.seconds(5);
    EXPECT_TRUE(scene.logged("OnSdkInitializedEvent"));
    EXPECT_FALSE(scene.logged("FailedToLoad"));
}

using PhoneRunTest = OnlineGame;

TEST_F(PhoneRunTest, AdvertsComePacedAndTheBestScoreIsReported) {
    const LoopbackServer web([](const std::string&) { return LoopbackServer::answer(200, ""); });
    const std::string address = web.address();
    pacesAdverts = true;
    launch({{"platform", "android"}, {"store", "google"}, {"connectivityCheckURL", address.c_str()}});
    ASSERT_TRUE(playUntil(*scene, [&] { return game->internetIsAvailable; }));

    std::string story;  // a letter for each flight: an advert after it, or none
    for (int flight = 0; flight < 8; ++flight) {
        flyFor(flight == 1 ? 24 : 3);
        // The pause comes before this flight's restart, which still gets no advert: time alone
        // does not bring one.
        if (flight == 4) Time::now += 60;  // a break
        adverts->calls.clear();
        tap("GameOverMenu/Row/Restart", 0.4);
        const bool interrupts = std::ranges::count(adverts->calls, "show interstitial before_fitout");
        story += interrupts ? 'A' : '-';
        EXPECT_EQ(SoundController::instance()->adIsShowing, interrupts);
        // The game stays silenced until the advert closes, so the test has to play its events
        // before the next screen can be expected.
        if (interrupts)
            for (const Kind kind : {Kind::opened, Kind::closed}) adverts->happens({AdvertFormat::interstitial, kind});
        scene->seconds(2.5);
        ASSERT_TRUE(shows("FitoutMiddleButtons") && !shows("darkDropAds")) << story;
        EXPECT_FALSE(SoundController::instance()->adIsShowing);
    }
    EXPECT_EQ(story, "---A---A");
    EXPECT_EQ(adverts->shownData, R"({"app_version":"1.0.0"})");
    EXPECT_THAT(games->calls, testing::Contains("reportScore high_scores 24"));
    const auto seen = [](const auto& event) { return event.name == "ad_show"; };
    EXPECT_EQ(std::ranges::count_if(counted->events, seen), 2);
    EXPECT_TRUE(AdNetworkController::instance().isVideoAvailable());

    tap("FitoutTopButtons/Leaderboard/Scores", 0.1);
    EXPECT_EQ(games->calls.back(), "showLeaderboards");
}

}  // namespace
}  // namespace game
