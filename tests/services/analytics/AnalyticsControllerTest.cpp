/*
 * Tests which events the analytics controller sends, to which provider and with which data. Two
 * recorders, registered as zoomly and firebase, take the place of the services, and events logged
 * through the static methods are read back from them. Counters and spent tutorial events live in
 * stored data, so several tests call start() twice to see what the next launch remembers. The last
 * test claims a daily reward in the whole game.
 */
#include "services/OnlineGame.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "store/EconomyScene.h"

namespace game {
namespace {

struct AnalyticsControllerTest : EconomyScene {
    using Game = ZoomlyWelkinAnalyticsController;

    // The recorders have to be in place before the controller is added. After a second call both
    // pointers lead to the recorders of the newer launch.
    void start(const char* sendAnalytics = "yes") {
        launch({{"sendAnalytics", sendAnalytics}});
        all = &record<RecordedAnalytics>(Outside::current().analytics["zoomly"]);
        advertsOnly = &record<RecordedAnalytics>(Outside::current().analytics["firebase"]);
        scene->add<Game>();
    }

    RecordedAnalytics *all = nullptr, *advertsOnly = nullptr;
};

TEST_F(AnalyticsControllerTest, EventsKeepTheirOrderAndCountersOutliveALaunch) {
    start();
    preferences().setInt("bootCounter", 15);
    Game::logEventGameStarted();
    start();
    EconomyController::setPlayerIntForKey("aabg", 30);
    Game::logEventGameStarted();
    Game::logEventMissionCompleted("quest", "01/02/24", false);
    // Data is an ordered list, so a field that moves fails as well. The stored 30 is told as group
    // C and the boot counter of 15 as 3. gamesPlayed is 2 because each launch started one game,
    // and the lost mission shows in missionsFailed alone.
    EXPECT_EQ(all->events.back().data, (Analytics::Data{{"group", Analytics::Choice{"C"}},
                                                        {"bootCounterIncrement", 3},
                                                        {"missionID", "quest"},
                                                        {"dateID", "01/02/24"},
                                                        {"wonMission", false},
                                                        {"gamesPlayed", 2},
                                                        {"missionsPlayed", 0},
                                                        {"missionsWon", 0},
                                                        {"missionsFailed", 1}}));
}

TEST_F(AnalyticsControllerTest, NonsenseOnTheDeviceCountsAsNothing) {
    start();
    preferences().setInt("bootCounter", -4);
    // 35 is none of the six groups, so one of them is stored in its place, and the negative boot
    // counter is told as 0.
    EconomyController::setPlayerIntForKey("aabg", 35);
    Game::logEventGameStarted();
    EXPECT_THAT(EconomyController::playerIntForKey("aabg"), testing::AnyOf(10, 20, 30, 40, 50, 60));
    EXPECT_EQ(all->events.back().data[1].second, Analytics::Value(0));
}

TEST_F(AnalyticsControllerTest, SwitchedOffItCountsNothingButSpendsTutorialEvents) {
    start("no");
    Game::logEventGameStarted();
    // Nothing is sent, yet STEP is used up: after the launch with analytics switched on, the same
    // step is still not sent.
    Game::logTutorialPamba("STEP");
    EXPECT_TRUE(all->events.empty());
    EXPECT_FALSE(preferences().has("ALYT_GP"));
    start();
    Game::logTutorialPamba("STEP");
    EXPECT_TRUE(all->events.empty());
}

TEST_F(AnalyticsControllerTest, EachProviderTakesItsShareWhateverBecomesOfTheOthers) {
    struct Failing : AnalyticsProvider {
        std::string name() const override { return "Failing"; }
        void logEvent(const std::string&, const Data&) override { throw std::runtime_error("no"); }
    };
    start();
    auto& providers = Game::instance()->providers;
    // It stands first, so an exception that got out of it would keep the event from both recorders
    // behind it.
    providers.insert(providers.begin(), std::make_shared<Failing>());
    Game::logEventPamba("ad_early");
    scene->frames();
    Game::logEventPamba("PAMBA_ANY");
    Game::logEventPamba("engine_event");
    Game::logEventPamba("ad_show", {{"engineKey", 7}, {"flag", true}});

    const auto names = [](const RecordedAnalytics* service) {
        std::string text;
        for (const auto& event : service->events) text += event.name + ' ';
        return text;
    };
    EXPECT_EQ(names(all), "ad_early app_start PAMBA_ANY ");
    EXPECT_EQ(names(advertsOnly), "app_start ad_show ");
    // This provider gets the int widened to 64 bits, and the bool is left out.
    EXPECT_EQ(advertsOnly->events.back().data, (Analytics::Data{{"engineKey", std::int64_t(7)}}));
}

using DailyRewardEventsTest = OnlineGame;

TEST_F(DailyRewardEventsTest, TellTheDayAsANumber) {
    dailyRewardWaits = true;
    launch();
    tap("DailyRewardButtons/Row/Claim", 4);
    int told = 0;
    for (const auto& event : counted->events) {
        if (!event.name.starts_with("PAMBA_DAILYREWARD_")) continue;
        EXPECT_THAT(event.data, testing::Contains(testing::Pair("day", Analytics::Value(1)))) << event.name;
        ++told;
    }
    // Without this count the loop would also pass if no event had the prefix.
    EXPECT_EQ(told, 2);
}

}  // namespace
}  // namespace game
