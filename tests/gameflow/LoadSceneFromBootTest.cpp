/*
 * Runs the boot component in two settings. Alone in an empty TestScene it finds no "main" to load,
 * so the logged error marks the moment its wait is over. With the content folder read and the real
 * boot scene loaded, the title and its panels are watched over the first seconds.
 */
#include "gameflow/LoadSceneFromBoot.h"

#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "foundation/debug/ZDebug.h"
#include "ui/panels/PanelHelper.h"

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
        // Brackets the moment from both sides: for "no" nothing may be logged by 3.20 s and the
        // error must be there by 3.30 s; for "yes" the limits are 1.70 s and 1.80 s.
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

/// Looks at each frame as it is drawn.
struct PanelsSeen : System {
    int pictures = 0, unready = 0;
    void draw() override {
        const Ref<PanelHelper> panels = findComponent<PanelHelper>();
        if (panels) ++pictures;
        // Frames without a helper count in neither number, so the test also wants `pictures` above
        // zero; otherwise it would pass without having seen a panel.
        if (panels && panels->myPanels.empty()) ++unready;
    }
};

TEST(LoadSceneFromBoot, NoPictureShowsThePanelsBeforeTheyArePutAway) {
    TestScene scene;
    Assets::current().readFolder("content");
    ASSERT_TRUE(Assets::current().loadScene("boot"));
    const PanelsSeen& seen = World::current().get<PanelsSeen>();
    scene.seconds(3.5);
    EXPECT_GT(seen.pictures, 0);
    EXPECT_EQ(seen.unready, 0);
}

TEST(LoadSceneFromBoot, OnlyTalksWhenAskedTo) {
    for (const bool talks : {true, false}) {
        TestScene scene;
        EnvironmentController::addEnvironmentValueForKey(talks ? "yes" : "no", "verboseLogging");
        // Starts from the opposite of what is expected, so the result can only come from the
        // component changing the level.
        ZDebug::SetLogLevel(talks ? LogLevel::None : LogLevel::All);
        scene.add<LoadSceneFromBoot>();
        scene.frames();
        ZDebug::Log("the first flight");
        EXPECT_EQ(scene.logged("the first flight"), talks);
    }
}

}  // namespace
}  // namespace game
