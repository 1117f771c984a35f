/*
 * Checks how the registry finds panels, delays their moves and brings them in as groups. A request
 * names a panel and a delay, and the panel is looked up and moved only when that time has come.
 * The tests add panels, boot the registry, let time pass and read in the diaries what the panels
 * were told.
 */
#include "PanelScene.h"
#include "engine/data/Preferences.h"
#include "ui/layout/BannerSlot.h"

namespace game {

class PanelHelperTest : public testing::Test {
protected:
    // Panels have to exist before this call. Parking them writes into their diaries, so those
    // given are emptied for the tests that compare the whole text.
    void boot(std::initializer_list<PanelMover*> all) {
        scene.panels->bootstrap();
        for (PanelMover* panel : all) scene.diary(*panel).read();
    }

    PanelScene scene;
    PanelHelper& panels = *scene.panels;
};

TEST_F(PanelHelperTest, FindsPanelsByNameInAnyCase) {
    PanelMover& score = scene.panel("ScorePanel");
    PanelMover& nested = scene.panel("Nested", &score.object());
    PanelMover& first = scene.panel("Twin");
    PanelMover& second = scene.panel("twin");
    boot({});
    EXPECT_EQ(panels.panelWithName("scorepanel"), Ref(score));
    // Of two names that differ only in case the later panel wins; the earlier one keeps its index
    // and is found again once renamed.
    EXPECT_EQ(panels.panelWithName("TWIN"), Ref(second));
    EXPECT_FALSE(panels.panelWithName("Nobody"));
    EXPECT_FALSE(panels.panelIsShowing("Nobody"));
    EXPECT_EQ(score.index, 0);
    EXPECT_EQ(nested.index, 1);
    EXPECT_EQ(panels.panelIndex(first), 2);
    first.object().name = "Renamed";
    EXPECT_EQ(panels.panelWithName("renamed"), Ref(first));
}

TEST_F(PanelHelperTest, MovesInAfterADelay) {
    PanelMover& panel = scene.panel("Panel");
    boot({&panel});
    PanelDiary& diary = scene.diary(panel);
    panels.moveInPanelWithName("panel", 0);
    EXPECT_EQ(diary.read(), "");
    scene.frames();
    EXPECT_EQ(diary.read(), "willIn ");
    scene.seconds(1);
    EXPECT_TRUE(panels.panelIsShowing("PANEL"));

    panels.moveInPanelWithName("Panel", 1);
    // Moving the panel out does not drop the request that waits: the panel still comes in when its
    // second is over.
    panels.moveOutPanelWithName("Panel");
    scene.seconds(0.9);
    EXPECT_EQ(diary.read(), "didIn willOut didOut ");
    scene.seconds(0.2);
    EXPECT_EQ(diary.read(), "willIn ");

    panels.moveInPanelWithName("Ghost", 2);
    scene.seconds(1.9);
    EXPECT_FALSE(scene.logged("CANNOT FIND PANEL: >Ghost<"));
    scene.seconds(1);
    // Exactly one line means that the request was dropped with its message and not tried again in
    // each frame.
    EXPECT_EQ(std::count_if(scene.log.begin(), scene.log.end(),
                            [](const std::string& line) { return line.find(">Ghost<") != line.npos; }),
              1);
}

TEST_F(PanelHelperTest, ClearsTheScreen) {
    PanelMover &waiting = scene.panel("Waiting"), &arriving = scene.panel("Arriving"), &shown = scene.panel("Shown"),
               &sticky = scene.panel("Sticky");
    arriving.sticky = sticky.sticky = true;
    boot({});
    shown.unpark();
    sticky.unpark();
    panels.moveInPanelWithName("Waiting", 0.5f);
    panels.moveInPanelWithName("Arriving", 0);
    // After two frames Arriving is still on its way, and being sticky does not yet protect it;
    // Waiting has not even left the queue.
    scene.frames(2);
    panels.moveOutAll();
    scene.seconds(2);
    EXPECT_FALSE(waiting.panelIsIn);
    EXPECT_FALSE(arriving.panelIsIn);
    EXPECT_FALSE(shown.panelIsIn);
    EXPECT_TRUE(sticky.panelIsIn);
}

// Screens change while panels arrive: what is on them asks for more panels or clears everything.
TEST_F(PanelHelperTest, BearsRequestsWhileItWalksItsQueue) {
    PanelMover &first = scene.panel("First"), &second = scene.panel("Second"), &third = scene.panel("Third");
    boot({&first, &second, &third});
    // Called in the middle of the queue's walk: the queue is cleared and then given 100 new
    // entries, so a reference or iterator held across this call could dangle.
    scene.diary(first).whenMovingIn = [&] {
        panels.moveOutAll();
        for (int i = 0; i < 100; ++i) panels.moveInPanelWithName("Third", 0);
    };
    panels.moveInPanelWithName("First", 0);
    panels.moveInPanelWithName("Second", 0);
    scene.seconds(1);
    EXPECT_FALSE(first.panelIsIn);
    EXPECT_EQ(scene.diary(second).read(), "");
    EXPECT_TRUE(third.panelIsIn);
}

TEST_F(PanelHelperTest, MovesGroupsInOneAfterTheOther) {
    std::vector<PanelMover*> row;
    for (const char* name : {"A", "B", "C"}) {
        row.push_back(&scene.panel(name));
        row.back()->object().add<BannerSlot>().banner = row.back()->object();
    }
    boot({row[0], row[1], row[2]});
    panels.groups = {{"Banners", {"A", "Missing", "B", "C"}, 0.1f, 1}};
    panels.moveInGroupWithName("banners");
    std::string arrivals;
    for (int tenth = 0; tenth < 4; ++tenth) {
        scene.seconds(tenth ? 0.1 : 0.05);
        for (PanelMover* panel : row)
            if (scene.diary(*panel).read() == "willIn ") arrivals += panel->object().name;
        arrivals += '.';
    }
    // The looks fall at 0.05, 0.15, 0.25 and 0.35 seconds. A comes at 0, B at 0.2 and C at 0.3:
    // the missing panel still takes its turn at 0.1.
    EXPECT_EQ(arrivals, "A..B.C.");
    EXPECT_TRUE(scene.logged("CANNOT FIND PANEL: >Missing<"));
    EXPECT_EQ(row[0]->object().component<BannerSlot>()->slot, 1);
    EXPECT_EQ(row[2]->object().component<BannerSlot>()->slot, -2);
    panels.moveInGroupWithName("nothing");
    EXPECT_TRUE(scene.logged("CANNOT FIND GROUP: >nothing<"));
}

}  // namespace game
