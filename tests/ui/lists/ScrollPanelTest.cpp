/*
 * Drives a snapping list, built from the smallest possible entry and list types, with the stick of
 * a controller and with messages that ask for the next or previous item. Each test calls open()
 * first, which builds the screen, fills the list and lets it settle on entry 0. The tests then
 * compare the current index with where the content and the rows really are.
 */
#include "ui/lists/ScrollPanel.h"

#include "TestScene.h"
#include "engine/input/Input.h"
#include "engine/interface/ScrollView.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/lists/DynamicListController.h"
#include "ui/panels/PanelMover.h"

namespace game {

struct PlainListing : Component, IScrollListing {
    void revertFocus() override {}
    WidgetRect& rectTransform() override { return *object().component<WidgetRect>(); }
};

struct PlainList : ScrollPanel<PlainList, PlainListing> {
    void SetEntryFocus(PlainListing&) override {}
};

// The scene text in open() names both types, so both are registered; PlainList adds no fields and
// takes those of SnappingList.
COMPONENT(PlainListing) {}
COMPONENT(PlainList) { BASE(SnappingList); }

class ScrollPanelTest : public testing::Test {
protected:
    void open(std::size_t entries) {
        scene.add<AnimationHelper>();
        scene.add<ControllerSupportManager>();
        SceneObject& screen = *scene.build(R"(
object Screen
    Canvas
    object Panel
        WidgetRect
        PanelMover
        PanelUINavigation
        ScrollView
            content Rows
        PlainList
            scrollRect .
            focusedHeight 140
        object Rows
            WidgetRect
        object Row
            WidgetRect
            PlainListing
)");
        list = screen.componentBelow<PlainList>();
        DynamicListController<PlainListing> rows{{}, screen.find("Panel/Row"), screen.find("Panel/Rows")};
        while (list->activeListings.size() < entries) list->activeListings.push_back(rows.getListObjAtIndex(7));
        // The content gets 100 units per entry before the list initialises its sizes from the
        // finished rows.
        list->scrollRect->content->setHeight(100 * float(entries));
        list->InitialiseSizes();
        list->object().component<PanelMover>()->unpark();
        list->SnapToEntry(0);
        Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "pad"});
        scene.frames(3);
    }
    void pushStickDown(double seconds) {
        Input::feed(ControlMoved{0, Control::rightStickDown, 0.5f});
        scene.seconds(seconds);
        Input::feed(ControlMoved{0, Control::rightStickDown, 0});
        // Waits with the stick at rest, so that the list can finish its snap before anything is
        // read.
        scene.seconds(1);
    }

    TestScene scene;
    Ref<PlainList> list;
};

TEST_F(ScrollPanelTest, ComesToRestOnAWholeEntryWhichMakesRoomForItself) {
    open(5);
    pushStickDown(0.3);
    ASSERT_EQ(list->currentEntryIndex, 2);
    // Entry 2 of 0 to 4 lies halfway: 1 - 2/4 = 0.5.
    EXPECT_NEAR(list->scrollRect->verticalPosition(), 0.5f, 0.001f);
    const auto y = [&](std::size_t row) { return list->activeListings[row]->rectTransform().anchoredPosition().y; };
    // Rows 0 and 1 are both 100 high, so their centres are 100 apart. The focused row 2 has 140,
    // which makes (100 + 140) / 2 = 120 to either neighbour.
    EXPECT_NEAR(y(0) - y(1), 100, 0.01f);
    EXPECT_NEAR(y(1) - y(2), 120, 0.01f);
    EXPECT_NEAR(y(2) - y(3), 120, 0.01f);
    // The last step starts at the first entry and must stay there, with no wrap to the end.
    for (const int expected : {1, 0, 0}) {
        list->object().send("GoToPreviousItem");
        scene.seconds(0.5);
        EXPECT_EQ(list->currentEntryIndex, expected);
    }
}

TEST_F(ScrollPanelTest, OneEntryStaysWhereItIs) {
    open(1);
    pushStickDown(0.3);
    list->object().send("GoToNextItem");
    scene.seconds(0.5);
    EXPECT_EQ(list->currentEntryIndex, 0);
    // One entry leaves no distance to scroll, and a share such as index / (entries - 1) would be
    // 0/0. The index alone would not reveal a position that is not a number.
    EXPECT_TRUE(std::isfinite(list->scrollRect->content->anchoredPosition().y));
}

}  // namespace game
