/*
 * Checks what callers get from the device services in two situations. With nothing put in place,
 * each request that reports back does so through its callback in the next frame, not inside the
 * call, so callers need no special path for a missing service. With a recorded service put into
 * the current Outside, the same global accessors reach the recorder, which notes the calls and
 * lets the test raise events itself.
 */
#include <gmock/gmock.h>
#include <gtest/gtest.h>

#include "engine/services/RecordedServices.h"

namespace engine {
namespace {

TEST(Services, ADeviceWithoutThemSaysSoInTheNextFrame) {
    World world;
    std::vector<std::string> answers;
    // Makes a callback that fits several signatures: it notes the error and ignores further
    // arguments. The name is captured by value because the parameter is gone when the callback
    // runs.
    const auto note = [&](const char* who) {
        return
            [&answers, who](const auto& error, const auto&...) { answers.push_back(std::string(who) + ": " + error); };
    };
    adverts().onEvent = [&](const AdvertEvent& event) { answers.push_back("advert: " + event.error); };
    adverts().start({}, note("adverts"));
    adverts().load(AdvertFormat::rewarded);
    analytics("any").start("key", note("analytics"));
    attribution().askAdvertisingId([&](const std::string& id, const std::string&) { answers.push_back("id: " + id); });
    gamesService().signIn(note("sign-in"));
    gamesService().loadScores("board", note("scores"));
    gamesService().openSavedGame("game", note("saved game"));
    gamesService().reportScore("board", 5, nullptr);
    sharing().share("picture.jpg", "look", "",
                    [&](bool shared) { answers.push_back(shared ? "shared" : "not shared"); });
    EXPECT_TRUE(answers.empty());
    world.frame(0.1);
    // Answers come in the order of the calls. Loading an advert and reporting a score without a
    // callback add nothing to the list.
    EXPECT_THAT(answers, testing::ElementsAre("adverts: there is no advert service on this device",
                                              "analytics: there is no such service on this device",
                                              "id: ", "sign-in: there is no games service on this device",
                                              "scores: there is no games service on this device",
                                              "saved game: there is no games service on this device", "not shared"));
    EXPECT_FALSE(adverts().isReady(AdvertFormat::rewarded));
    EXPECT_FALSE(gamesService().isSignedIn());
}

TEST(Services, TestsPutTheirOwnInPlace) {
    World world;
    auto& recorded = record<RecordedAdverts>(Outside::current().adverts);
    std::vector<AdvertEvent::Kind> kinds;
    adverts().onEvent = [&](const AdvertEvent& event) { kinds.push_back(event.kind); };
    adverts().load(AdvertFormat::interstitial);
    adverts().show(AdvertFormat::interstitial, "menu", "{}");
    recorded.happens({AdvertFormat::interstitial, AdvertEvent::Kind::closed});
    world.frame(0.1);
    EXPECT_THAT(recorded.calls, testing::ElementsAre("load interstitial", "show interstitial menu"));
    // The recorder reports loaded by itself after a load, whereas closed is there because the test
    // raised it.
    EXPECT_THAT(kinds, testing::ElementsAre(AdvertEvent::Kind::loaded, AdvertEvent::Kind::closed));
}

}  // namespace
}  // namespace engine
