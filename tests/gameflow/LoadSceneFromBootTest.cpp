#include "gameflow/LoadSceneFromBoot.h"

#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

TEST(LoadSceneFromBoot, GoesOnWhenTheTitleHasBeenSeen) {
    const struct {
        const char* demo;
        double seconds;
    } rows[] = {{"no", 3.25}, {"yes", 1.75}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.demo);
        TestScene scene;
        EnvironmentController::addEnvironmentValueForKey(row.demo, "isappstoredemo");
        scene.add<LoadSceneFromBoot>();
        scene.seconds(row.seconds - 0.05);
        EXPECT_FALSE(scene.logged("there is no scene"));
        scene.seconds(0.1);
        scene.expectError("there is no scene \"main\"");
    }
}

TEST(LoadSceneFromBoot, TheTitleComesInThoughThereIsNoGameYet) {
    TestScene scene;
    Assets::current().readFolder("content");
    ASSERT_TRUE(Assets::current().loadScene("boot"));
    scene.seconds(1);
    EXPECT_TRUE(findComponent<LoadSceneFromBoot>());
}

TEST(LoadSceneFromBoot, OnlyTalksWhenAskedTo) {
    for (const bool talks : {true, false}) {
        TestScene scene;
        EnvironmentController::addEnvironmentValueForKey(talks ? "yes" : "no", "verboseLogging");
        ZDebug::SetLogLevel(talks ? LogLevel::None : LogLevel::All);
        scene.add<LoadSceneFromBoot>();
        scene.frames();
        ZDebug::Log("the first flight");
        EXPECT_EQ(scene.logged("the first flight"), talks);
    }
}

}  // namespace
}  // namespace game
