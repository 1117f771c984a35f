#include "services/analytics/VorlanAnalytics.h"

#include <atomic>
#include <mutex>
#include <set>

#include "foundation/debug/ZDebug.h"
#include "services/OnlineGame.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"

namespace game {
namespace {

using testing::HasSubstr;

std::string analyticsBacklog() { return preferences().getText("vorlan_analytics_pes"); }

struct VorlanAnalyticsTest : testing::Test {
    void start(const std::string& address, Network network = Network::local) {
        EnvironmentController::addEnvironmentValueForKey(address, "vorlan_analytics_url");
        platformFacts().network = network;
        client = scene.add<VorlanAnalytics>();
        VorlanAnalytics::bootstrap();
    }

    TestScene scene;
    VorlanAnalytics* client = nullptr;
};

TEST_F(VorlanAnalyticsTest, EachKindOfValueHasItsFormAndNoTextBreaksTheJson) {
    start("http://127.0.0.1:1/", Network::none);
    VorlanAnalytics::CustomEvent("NAME ", {{"flag", true},
                                           {"int", -3},
                                           {"long", std::int64_t(4)},
                                           {"float", 0.5f},
                                           {"group", Analytics::Choice{"A"}},
                                           {"te\"xt", "a\"b\\c\né\xff"}});
    scene.seconds(1.1);
    EXPECT_THAT(analyticsBacklog(), testing::StartsWith(R"({"t":"vorlan_analytics_install","sc":1,"ic":1,)"));
    EXPECT_THAT(analyticsBacklog(), HasSubstr(R"(},{"t":"NAME ","sc":2,"ic":2,"time":"2027-01-15T12:00:00","ot":)"));
    EXPECT_THAT(analyticsBacklog(),
                testing::EndsWith(R"("p":{"flag":true,"int":-3,"long":"4","float":"0.5","group":"A",)"
                                  "\"te\\\"xt\":\"a\\\"b\\\\c\\u000aé\uFFFD\"}}"));
}

TEST_F(VorlanAnalyticsTest, PausesGrowAfterFailuresUpToTheirCap) {
    ZDebug::SetLogLevel(LogLevel::All);
    start("http://127.0.0.1:1/");  // the plain device has no network
    std::vector<int> pauses;
    for (double last = 0; pauses.size() < 13;) {
        scene.log.clear();
        scene.frames(1, 0.05);
        if (scene.logged("Unable to connect")) scene.expectError("no network");
        if (scene.logged("Sending event")) pauses.push_back(int(Time::now - std::exchange(last, Time::now)));
    }
    const std::vector<int> expected{1, 1, 2, 3, 5, 8, 13, 21, 34, 55, 89, 120, 120};
    for (std::size_t i = 0; i < expected.size(); ++i) EXPECT_NEAR(pauses[i], expected[i], expected[i] * 0.06) << i;
}

TEST_F(VorlanAnalyticsTest, WhatComesDuringAPostOutlivesItsSuccess) {
    const LoopbackServer server([](const std::string&) { return LoopbackServer::answer(200, ""); });
    webRequests().offline = false;
    start(server.address());  // the install event leaves at once
    VorlanAnalytics::CustomEvent("late", {});
    client->object().send("applicationPaused", true);
    ASSERT_TRUE(playUntil(scene, [] { return analyticsBacklog().find("install") == std::string::npos; }));
    EXPECT_THAT(analyticsBacklog(), testing::StartsWith(R"({"t":"late")"));
}

TEST_F(VorlanAnalyticsTest, OnlyALongAbsenceEndsTheSession) {
    start("http://127.0.0.1:1/", Network::none);
    for (const auto& [minutes, number] : {std::pair{14, 2}, {16, 1}}) {
        client->object().send("applicationPaused", true);
        deviceClock().advance(std::chrono::minutes(minutes));
        client->object().send("applicationPaused", false);
        VorlanAnalytics::CustomEvent("back", {});
        scene.seconds(1.1);
        EXPECT_THAT(analyticsBacklog(), HasSubstr(R"({"t":"back","sc":)" + std::to_string(number) + ','));
    }
}

using AnalyticsDeliveryTest = OnlineGame;

TEST_F(AnalyticsDeliveryTest, EveryEventArrivesThroughBadTimesAndRestarts) {
    enum class Mood { failing, silent, well };
    std::atomic<Mood> mood = Mood::failing;
    std::mutex lock;
    std::map<int, std::string> arrived;  // by their number
    const LoopbackServer server([&](const std::string& request) -> std::string {
        if (mood != Mood::well) return mood == Mood::silent ? "" : LoopbackServer::answer(500, "");
        EXPECT_THAT(request, HasSubstr("Authorization: Basic sesame\r\n"));
        const JsonValue batch = jsonOf(bodyOf(request));
        const std::lock_guard guard(lock);
        for (const JsonValue& event : *batch["event"].as<JsonValue::List>())
            arrived[int(*event["ic"].as<double>())] = *event["t"].as<std::string>();
        return LoopbackServer::answer(200, "");
    });
    const std::string up = server.address(), down = "http://127.0.0.1:1/";
    std::vector<std::string> happened{"vorlan_analytics_install"};
    const auto start = [&](const std::string& address, bool again) {
        if (again)
            for (const auto& event : counted->events) happened.push_back(event.name);
        launch({{"vorlan_analytics_on", "1"},
                {"vorlan_analytics_url", address.c_str()},
                {"vorlan_analytics_public_credentials", "Basic sesame"}},
               again);
    };

    start(down, false);
    flyFor(20);
    ZoomlyWelkinAnalyticsController::logEventPamba("in the last\nframe");
    start(up, true);
    ASSERT_TRUE(playUntil(*scene, [&] { return server.requests().size() >= 2; }));
    mood = Mood::silent;
    ASSERT_TRUE(
        playUntil(*scene, [&, before = server.requests().size()] { return server.requests().size() > before; }));
    takeOff();  // while the server keeps it waiting
    leave();
    mood = Mood::failing;
    start(up, true);
    mood = Mood::well;
    ASSERT_TRUE(playUntil(*scene, [] { return analyticsBacklog().empty(); }));

    for (const auto& event : counted->events) happened.push_back(event.name);
    const std::lock_guard guard(lock);
    std::vector<std::string> names;
    for (const auto& [number, name] : arrived) names.push_back(name);
    EXPECT_EQ(names, happened);
    EXPECT_EQ(std::ranges::count(names, "EVENT_GAME_STARTED"), 2);
}

}  // namespace
}  // namespace game
