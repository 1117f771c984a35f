/*
 * Checks what a world gets from outside itself: a data folder, preferences, facts of the platform,
 * clocks, posted work and web answers. Each test creates its own world and reaches these services
 * through free functions or the current Outside. Changes last as long as that world unless a
 * folder is given to keep them.
 */
#include "engine/services/Outside.h"

#include <gtest/gtest.h>

#include <stdexcept>

#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"

namespace engine {
namespace {

TEST(Outside, KeepsNothingForTheNextRunUnlessAFolderIsGiven) {
    const TemporaryFolder kept;
    std::filesystem::path lost;
    {
        World world;
        lost = dataFolder();
        preferences().setInt("runs", 1);
        platformFacts().store = "google";
        files::write(dataFolder() / "save", "all");
    }
    // The folder went with its world at the end of the block above; only the path outlives it.
    EXPECT_FALSE(std::filesystem::exists(lost));
    for (int run = 0; run < 3; ++run) {
        World world;
        EXPECT_EQ(platformFacts().store, "itchio");
        EXPECT_FALSE(preferences().has("runs"));
        // Preferences are empty until this call and then come from the given folder, so the three
        // runs read 0, 1 and 2.
        Outside::current().keepDataIn(kept.path / "game");
        EXPECT_EQ(preferences().getInt("runs"), run);
        preferences().setInt("runs", run + 1);
    }
}

TEST(Outside, ClocksPassWithTheFramesAndOnlyTheTimeOfDayCanBeChanged) {
    World world;
    const auto now = deviceClock().now();
    const auto uptime = deviceClock().uptime();
    Time::scale = 0;
    // Ten frames of half a second pass 5 seconds on both clocks, although a scale of 0 stops game
    // time.
    for (int i = 0; i < 10; ++i) world.frame(0.5);
    deviceClock().changeTimeOfDay(deviceClock().now() + std::chrono::days(1));
    EXPECT_EQ(deviceClock().now() - now, std::chrono::days(1) + std::chrono::seconds(5));
    EXPECT_EQ(deviceClock().uptime() - uptime, std::chrono::seconds(5));
}

TEST(Outside, AFrameBeginsWithWhatCameFromOutside) {
    World world;
    std::string order;
    mainThread().post([&] { order += "work "; });
    const auto answer = webRequests().send({.url = "https://example.com"});
    // Even a request that is bound to fail is not answered inside the call; the game must wait for
    // a frame.
    EXPECT_FALSE(answer->done);
    world.frame(0.1);
    EXPECT_EQ(order, "work ");
    EXPECT_EQ(answer->error, "there is no network");
}

TEST(Outside, ARunSetsFactsOfTheDeviceAndSettingsOfTheGame) {
    World world;
    Outside& outside = Outside::current();
    outside.set("memory", "512");
    outside.set("startAutoPlayerAutomatically", "yes");
    EXPECT_THROW(outside.set("dpi", "many"), std::invalid_argument);
    EXPECT_EQ(platformFacts().memory, 512);
    // A name that is no device fact is kept as a setting of the game. The count of one shows that
    // neither "memory" nor the refused "dpi" ended up there.
    ASSERT_EQ(outside.gameSettings().size(), 1u);
    EXPECT_EQ(outside.gameSettings()[0].first, "startAutoPlayerAutomatically");
}

}  // namespace
}  // namespace engine
