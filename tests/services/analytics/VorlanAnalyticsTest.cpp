/*
 * Follows events from VorlanAnalytics::CustomEvent() into a backlog on disk and from there in
 * posts to a loopback server. EventBacklog keeps them in order: take() adds, oldest() gives the
 * next batch, and remove() drops it once its post has succeeded. The tests take the network away
 * or let the server refuse, redirect or stay silent, then compare what waits or has arrived with
 * what happened. The server's handlers run beside the test, so what they share is atomic or behind
 * a lock.
 */
#include "services/analytics/VorlanAnalytics.h"

#include <atomic>
#include <mutex>

#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "foundation/debug/ZDebug.h"
#include "services/OnlineGame.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"

namespace game {
namespace {

using testing::HasSubstr;

/// The oldest batch.
std::string analyticsBacklog() { return EventBacklog(dataFolder() / ".analytics").oldest().events; }

/// The names of the events in a post.
std::vector<std::string> eventsIn(const std::string& request) {
    const JsonValue batch = jsonOf(bodyOf(request));
    std::vector<std::string> names;
    for (const JsonValue& event : *batch["event"].as<JsonValue::List>()) names.push_back(*event["t"].as<std::string>());
    return names;
}

struct VorlanAnalyticsTest : testing::Test {
    // The address and the network are set before the client exists, and bootstrap() needs the
    // client to be in the scene.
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
    // An int stays a number, while the 64-bit 4 and the float 0.5 are sent as texts. The install
    // event has taken number 1, so this one is 2.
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
        // The log is emptied before each frame, so that one line is not counted as two attempts.
        scene.log.clear();
        scene.frames(1, 0.05);
        if (scene.logged("Unable to connect")) scene.expectError("no network");
        if (scene.logged("Sending event")) pauses.push_back(int(Time::now - std::exchange(last, Time::now)));
    }
    // Each pause is the sum of the two before it, until 55 + 89 = 144 is held at 120. The
    // tolerance of 6 percent leaves no room in the small ones: up to 13 they must match exactly.
    const std::vector<int> expected{1, 1, 2, 3, 5, 8, 13, 21, 34, 55, 89, 120, 120};
    for (std::size_t i = 0; i < expected.size(); ++i) EXPECT_NEAR(pauses[i], expected[i], expected[i] * 0.06) << i;
}

TEST_F(VorlanAnalyticsTest, WhatComesDuringAPostOutlivesItsSuccess) {
    const LoopbackServer server([](const std::string&) { return LoopbackServer::answer(200, ""); });
    webRequests().offline = false;
    start(server.address());  // the install event leaves at once
    VorlanAnalytics::CustomEvent("late", {});
    client->object().send("applicationPaused", true);
    // The success may remove just the batch that was posted. If it emptied the whole backlog, the
    // later event would be lost with it.
    ASSERT_TRUE(playUntil(scene, [] { return analyticsBacklog().find("install") == std::string::npos; }));
    EXPECT_THAT(analyticsBacklog(), testing::StartsWith(R"({"t":"late")"));
}

TEST_F(VorlanAnalyticsTest, WhatAnEarlierVersionLeftGoesFirstInBatchesThatOnlyATakenPostRemoves) {
    std::atomic<int> count = 0;
    const LoopbackServer server([&](const std::string&) {
        // A redirect does not count as taken, so the second batch must stay and be posted again.
        return ++count == 2 ? LoopbackServer::answer(302, "", "Location: /login\r\n") : LoopbackServer::answer(200, "");
    });
    webRequests().offline = false;
    std::string waiting;
    std::vector<std::string> happened;
    for (int i = 0; i < 150; ++i) {
        happened.push_back("old" + std::to_string(i));
        // The old events are one text joined by commas. Each holds brackets, a comma and an
        // escaped quote inside a string, so cutting at every "},{" would break them.
        waiting += (i ? "," : "") + std::string(R"({"t":")") + happened.back() + R"(","p":{"text":"},{\"}}{)" +
                   std::string(1000, 'x') + "\"}}";
    }
    happened.push_back("vorlan_analytics_install");
    preferences().setText("vorlan_analytics_pes", waiting);
    start(server.address());
    ASSERT_TRUE(playUntil(scene, [] { return analyticsBacklog().empty(); }));
    EXPECT_FALSE(preferences().has("vorlan_analytics_pes"));

    std::vector<std::string> requests = server.requests(), arrived;
    // About 155,000 bytes in posts of less than 70,000 make three batches, and the refused one
    // comes twice.
    ASSERT_EQ(requests.size(), 4u);
    EXPECT_EQ(requests[1], requests[2]) << "the refused batch comes again, whole";
    requests.erase(requests.begin() + 1);
    for (const std::string& request : requests) {
        EXPECT_LT(request.size(), 70'000u);
        std::ranges::copy(eventsIn(request), std::back_inserter(arrived));
    }
    EXPECT_EQ(arrived, happened);
}

TEST(EventBacklog, KeepsItsOrderThroughDamageAndGivesUpTheOldestBeyondItsBound) {
    TestScene scene;
    const std::filesystem::path folder = dataFolder() / "events";
    std::vector<std::string> events{R"({"t":"a","p":{}})"};
    EventBacklog(folder).take(events);
    // take() empties the list it is given, so the same vector can be filled again below.
    EXPECT_TRUE(events.empty());
    // Half an event, as a write that was cut off would leave it. The next backlog in this folder
    // must skip it and still join a and b in one batch.
    files::append(folder / "1", "\n{\"t\":\"cut o");

    EventBacklog backlog(folder);
    events = {R"({"t":"b","p":{}})"};
    backlog.take(events);
    const EventBacklog::Batch first = backlog.oldest();
    EXPECT_EQ(first.events, R"({"t":"a","p":{}},{"t":"b","p":{}})");

    const std::string filler(64 << 10, 'x');  // each is a batch of its own
    for (int i = 0; i < 260; ++i) events.push_back(R"({"t":)" + std::to_string(i) + ",\"p\":{" + filler + "}}");
    backlog.take(events);
    EXPECT_TRUE(scene.logged("the oldest are given up"));
    // This batch is already among those given up, so removing it must not cost another. Of 260
    // large events the last 256 are left, and the oldest is number 4.
    backlog.remove(first);  // its post was under way
    EXPECT_THAT(backlog.oldest().events, testing::StartsWith(R"({"t":4,)"));
}

TEST_F(VorlanAnalyticsTest, OnlyALongAbsenceEndsTheSession) {
    start("http://127.0.0.1:1/", Network::none);
    // The number after sc counts within a session. The install event was 1, so after 14 minutes
    // away the next is 2, while after 16 minutes a new session begins at 1.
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
    needsFirstTime = true;
    enum class Mood { failing, silent, well };
    std::atomic<Mood> mood = Mood::failing;
    std::mutex lock;
    // A batch that is posted twice lands on the same numbers, so repeats do no harm here. The
    // numbers must run on across launches, or later events would replace earlier ones.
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
        // The names are taken before launch() puts a new recorder in the place of the old run's.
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
    // The count is taken when the lambda is made, so this waits for a post that goes out after the
    // server fell silent.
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
    // Equal lists mean that nothing is missing and the order held, even for the event logged with
    // no frame left before the restart.
    EXPECT_EQ(names, happened);
    EXPECT_EQ(std::ranges::count(names, "EVENT_GAME_STARTED"), 2);
}

}  // namespace
}  // namespace game
