#include "TestScene.h"
#include "engine/input/Input.h"
#include "foundation/AnimationHelper.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/layout/ButtonBlinker.h"
#include "ui/layout/ListSwitch.h"
#include "ui/layout/ObjectSpacer.h"
#include "ui/layout/ObjectSpacerGrid.h"
#include "ui/layout/OscillateAroundOrigin.h"
#include "ui/layout/SpriteAlternator.h"
#include "ui/layout/StacksBelow.h"

namespace game {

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
    for (const auto& [columns, fourth] : {std::pair{2, Vector3{50, -50, 0}}, {0, Vector3{0, -150, 0}}}) {
        TestScene scene;
        ObjectSpacerGrid& grid = *scene.add<ObjectSpacerGrid>({{"columns", columns}});
        for (int i = 0; i < 5; ++i) grid.placeObject(scene.object("item"));
        EXPECT_EQ(grid.object().children()[3]->localPosition(), fourth);
    }
}

TEST(ListSwitch, AHeldKeyPressesOnce) {
    TestScene scene;
    scene.add<ControllerSupportManager>();
    ListSwitch& list = *scene.add<ListSwitch>();
    ObjectSpacerGrid& counter = *scene.add<ObjectSpacerGrid>();
    list.prev = scene.add<Button>();
    list.prev->clicks.calls.push_back({counter.object(), "clearObjects", {}});
    list.select();
    Input::feed(KeyMoved{Key::LeftArrow, true});
    for (const std::size_t left : {0u, 1u}) {
        scene.object("item", &counter.object());
        scene.frames(5);
        EXPECT_EQ(counter.object().children().size(), left);
    }
}

TEST(ButtonBlinker, WaitsThenBlinksUntilItsPanelHasLeft) {
    TestScene scene;
    Assets::current().readFolder("content");
    SceneObject& button = *scene.build(R"(
object Button
    Image
    DelayedButtonBlinker
        theButtonImage .
        sprites icons/play, icons/pause
        delayTillFirstBlink 1
        fps 2
)");
    const auto shown = [&] { return button.component<Image>()->picture->name; };
    button.send("panelDidMoveIn");
    scene.seconds(1.3);
    EXPECT_EQ(shown(), "icons/play");
    scene.seconds(0.5);
    EXPECT_EQ(shown(), "icons/pause");
    button.send("panelDidMoveOut");
    scene.seconds(0.5);
    EXPECT_EQ(shown(), "icons/pause");
}

TEST(SpriteAlternator, ChangesByTheClockAndGoesDownWithItsKey) {
    TestScene scene;
    Assets::current().readFolder("content");
    SceneObject& hint = *scene.build(R"(
object Hint
    Image
        picture icons/play
    SpriteAlternator
        secondSprite icons/pause
        secondSpriteOnKeys Space
        bias 0.25
)");
    const auto shownAfter = [&](double time) { return scene.seconds(time), hint.component<Image>()->picture->name; };
    EXPECT_EQ(shownAfter(0.2), "icons/play");
    EXPECT_EQ(shownAfter(0.1), "icons/pause");
    EXPECT_EQ(shownAfter(0.75), "icons/play");
    Input::feed(KeyMoved{Key::Space, true});
    EXPECT_EQ(shownAfter(0.05), "icons/pause");
}

TEST(Layout, ATimeOfZeroStopsNothingButTheMovement) {
    TestScene scene;
    scene.add<AnimationHelper>();
    SceneObject& all = *scene.build(R"(
object All
    Image
    SpriteAlternator
        period 0
    OscillateAroundOrigin
        period 0
        amplitude 3
        phase 0.25
    PulsatingColors
        myImage .
        colors #ff0000, #00ff00
        pulseTime 0
    TextColorFlash
    FingerPath
    FingerFakeDrag
        dragTarget Finger
        time 0
    object Finger
)");
    for (const char* message : {"panelWillMoveIn", "panelDidMoveIn"}) all.send(message);
    scene.seconds(0.5);
    EXPECT_NEAR(all.localPosition().x, 3, 0.001f);
}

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
    object News
        WidgetRect
            position 0 100
        StacksBelow
            others ../Beside, ../Above, ../Next)");
    const auto heightWith = [&](std::initializer_list<const char*> shown) {
        for (const char* name : {"Beside", "Above", "Next"})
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
}

}  // namespace game
