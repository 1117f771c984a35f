/*
 * Builds small scenes, by calls or from indented scene text, and checks where the layout
 * components put their objects. The tests differ in what sets a layout going: some call it
 * directly, one sends panelWillMoveIn as a panel does on its way in, and others change a rect or
 * an active flag and let time pass. Every test has a TestScene of its own, but within one test the
 * steps build on each other, so their order matters.
 */
#include "TestScene.h"
#include "engine/draw/Screen.h"
#include "engine/interface/ListLayout.h"
#include "engine/interface/WidgetRect.h"
#include "ui/layout/Banner.h"
#include "ui/layout/ButtonRow.h"
#include "ui/layout/ObjectSpacer.h"
#include "ui/layout/ObjectSpacerGrid.h"

namespace game {

// Three of the four children show, so at a spacing of 100 they stand at -100, 0 and 100. If the
// hidden one, second in the row, still took a place, the ends would lie at -150 and 150.
TEST(ObjectSpacer, CentresTheChildrenThatShow) {
    TestScene scene;
    ObjectSpacer& row =
        *scene.add<ObjectSpacer>({{"horizontalSpace", 100}, {"verticalSpace", 0}, {"centerItems", true}});
    for (const char* name : {"a", "hidden", "b", "c"}) scene.object(name, &row.object());
    row.object().find("hidden")->setActive(false);
    row.spaceObjects();
    EXPECT_EQ(row.object().find("a")->localPosition().x, -100);
    EXPECT_EQ(row.object().find("c")->localPosition().x, 100);
}

TEST(ObjectSpacerGrid, FillsRowAfterRowEvenWithoutColumns) {
    // Index 3 is the fourth item. With 2 columns it falls in row 1, column 1, hence 50 to the
    // right and 50 down. With 0 columns the items form a single column, and three steps of 50 lead
    // to -150; a plain division by the column count would fail there.
    for (const auto& [columns, fourth] : {std::pair{2, Vector3{50, -50, 0}}, {0, Vector3{0, -150, 0}}}) {
        TestScene scene;
        ObjectSpacerGrid& grid = *scene.add<ObjectSpacerGrid>({{"columns", columns}});
        for (int i = 0; i < 5; ++i) grid.placeObject(scene.object("item"));
        EXPECT_EQ(grid.object().children()[3]->localPosition(), fourth);
    }
}

TEST(AspectRatioContentSwapper, TellsPhonesFromTablets) {
    // Width over height is 0.5625 for the first window and 0.75 for the second. The third, at
    // about 1.78, is wider than both named shapes and must still get one of them, the tablet's.
    for (const auto& [width, height, isPhone] :
         {std::tuple{1080, 1920, true}, {1536, 2048, false}, {1280, 720, false}}) {
        TestScene scene;
        // The window has its size before the panel is told to move in, so the choice is made for
        // this size.
        Screen::open(Screen::Kind::none, width, height);
        SceneObject& panel = *scene.build(R"(
object Panel
    AspectRatioContentSwapper
        contentFor9by16 Phone
        contentFor3by4 Tablet
    object Phone
    object Tablet
)");
        panel.send("panelWillMoveIn");
        EXPECT_EQ(panel.find("Phone")->isActive(), isPhone) << width;
        // Checked as the opposite of the phone's state, so that exactly one of the two contents
        // shows.
        EXPECT_NE(panel.find("Tablet")->isActive(), isPhone) << width;
    }
}

// The offset is added to the leader's position and the padding once to its whole size, not once
// per side: 100 + 20 by 40 + 10 gives 120 by 50, and a leader at x 30 puts the shade at 35.
TEST(MatchRectTransform, KeepsToTheOtherWhereverThatGoes) {
    TestScene scene;
    scene.build(R"(
object Canvas
    WidgetRect
        extraSize 800 600
    object Leader
        WidgetRect
            extraSize 100 40
    object Shade
        WidgetRect
        MatchRectTransform
            rectToMatch ../Leader
            positionOffset 5 0
            padding 20 10
)");
    WidgetRect& shade = *scene.world.find("Canvas/Shade")->component<WidgetRect>();
    // The second position shows that the shade keeps following and does not just copy the leader
    // once at the start.
    for (const float x : {30.0f, -70.0f}) {
        scene.world.find("Canvas/Leader")->component<WidgetRect>()->setAnchoredPosition({x, 8});
        scene.frames(2);
        EXPECT_EQ(shade.anchoredPosition(), Vector2(x + 5, 8));
        EXPECT_EQ(shade.size(), Vector2(120, 50));
    }
}

TEST(Banner, TakesItsMeasuresFromAnother) {
    TestScene scene;
    scene.build(R"(
object Template
    WidgetRect
    Banner
        height 64
    ButtonRow
        height 80
    ListLayout
        vertical no
        left 12
        spacing 7
object Copy
    WidgetRect
    Banner
    ButtonRow
        top yes
    ListLayout
        vertical no
)");
    const Ref<SceneObject> model = scene.world.find("Template"), copy = scene.world.find("Copy");
    WidgetRect& rect = *copy->component<WidgetRect>();
    copy->component<Banner>()->copyTemplate(model->component<Banner>());
    EXPECT_EQ(rect.height(), 64);
    EXPECT_EQ(copy->component<ListLayout>()->spacing, 7);
    EXPECT_EQ(copy->component<ListLayout>()->left, 12);
    // Comes after the banner's copy on purpose: both write the height of the same rect, and the 80
    // here must replace the 64.
    copy->component<ButtonRow>()->copyTemplate(*model->component<ButtonRow>());
    EXPECT_EQ(rect.height(), 80);
    // The copy's own "top yes" outlives the copying, although the template does not set it. A row
    // 80 high that hangs from the upper edge has its centre 40 below it.
    EXPECT_EQ(rect.anchoredPosition(), Vector2(0, -40)) << "below the upper edge";
}

// News rests at y 100 and, when it has to give way, stops 108 below the centre of the one that is
// in its way: 120 - 108 = 12 for Above, 10 - 108 = -98 for Next. Beside overlaps its height but
// stands 300 to the left, so it does not count.
TEST(StacksBelow, MakesRoomForAsLongAsOthersShowInItsPlace) {
    TestScene scene;
    scene.build(R"(
object Panel
    WidgetRect
        extraSize 1000 600
    object Beside
        active no
        WidgetRect
            position -300 100
    object Above
        active no
        WidgetRect
            position 20 120
    object Next
        active no
        WidgetRect
            position 0 10
    object Low
        active no
        WidgetRect
            position 0 -20
    object News
        WidgetRect
            position 0 100
        StacksBelow
            others ../Beside, ../Above, ../Next, ../Low)");
    // Hides all four before it shows the named ones, with no frame in between, so News only reacts
    // to the final set. News keeps its position from one call to the next, which makes the results
    // below depend on their order.
    const auto heightWith = [&](std::initializer_list<const char*> shown) {
        for (const char* name : {"Beside", "Above", "Next", "Low"})
            scene.world.find(std::string("Panel/") + name)->setActive(false);
        for (const char* name : shown) scene.world.find(std::string("Panel/") + name)->setActive(true);
        scene.seconds(1);
        return scene.world.find("Panel/News")->component<WidgetRect>()->position.y;
    };
    EXPECT_EQ(heightWith({}), 100);
    EXPECT_EQ(heightWith({"Beside"}), 100);
    EXPECT_NEAR(heightWith({"Above"}), 12, 0.01f);
    EXPECT_NEAR(heightWith({"Above", "Next"}), -98, 0.01f);
    EXPECT_NEAR(heightWith({}), 100, 0.01f);
    // Low at -20 is 120 away from the resting place, more than the 108 needed, so it does not
    // disturb News there.
    EXPECT_NEAR(heightWith({"Low"}), 100, 0.01f);
    // Above pushes News to 12, where it would overlap Low, so it moves on to -20 - 108 = -128.
    EXPECT_NEAR(heightWith({"Above", "Low"}), -128, 0.01f);
    // The same set gave 100 two calls earlier. Now News comes from beneath, and the way back up
    // would cross Low.
    EXPECT_NEAR(heightWith({"Low"}), -128, 0.01f) << "it slides over no other";
    EXPECT_NEAR(heightWith({}), 100, 0.01f);
}

}  // namespace game
