/*
 * Exercises small helpers of buttons and panels, each test in a scene of its own built from text
 * or by adding components. Touches, keys and messages are fed in, frames or seconds pass, and then
 * the visible effect is checked. The passing of time is part of each case: waits are chosen to
 * fall on either side of a delay, or to give a component time to react.
 */
#include "engine/draw/Screen.h"
#include "engine/input/Input.h"
#include "engine/interface/Image.h"
#include "engine/interface/WidgetEvents.h"
#include "engine/interface/WidgetInput.h"
#include "engine/physics/Physics.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "ui/buttons/ListSwitch.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/layout/ObjectSpacerGrid.h"
#include "ui/panels/PanelScene.h"

namespace game {

// The clicks come 0.2, 0.6, 0.8 and 1.2 seconds after the start. The first is too early, the third
// follows a counted one by only 0.2 seconds, and the other two count. A click that gets through
// makes the delegate post "Clicked", which the observer adds up.
TEST(ButtonDebouncer, DropsEarlyAndDoubleClicks) {
    TestScene scene;
    SceneObject& button = *scene.build(R"(
object Button
    Button
        clicks Count panelWillMoveIn
    ButtonDebouncer
    object Count
        PanelNotificationDelegate
            willMoveInNotification Clicked
)");
    int clicks = 0;
    NotificationServer::instance().addObserver(nullptr, "Clicked", [&] { ++clicks; });
    for (const auto& [wait, counted] : {std::pair{0.2, 0}, {0.4, 1}, {0.2, 1}, {0.4, 2}}) {
        scene.seconds(wait);
        WidgetEvents::submit(&button);
        EXPECT_EQ(clicks, counted);
    }
}

// The cover lies over the news and is as large. A plain cover keeps the touch, so the panel stays
// in; with MakeUIInvisibleToEvents the touch reaches the news and sends it out.
TEST(TapPanelMoveOut, IsReachedThroughWhatPointersPass) {
    for (const char* cover : {"", "        MakeUIInvisibleToEvents\n"}) {
        SCOPED_TRACE(cover);
        PanelScene scene;
        Screen::open(Screen::Kind::none, 400, 300);
        scene.add<WidgetInput>();
        SceneObject& screen = *scene.build(R"(
object Screen
    Canvas
        referenceSize 400 300
    PanelHelper
    object News
        WidgetRect
            extraSize 400 300
        PanelMover
        Image
        TapPanelMoveOut
            thePanel .
    object Cover
        WidgetRect
            extraSize 400 300
        Image
)" + std::string(cover));
        screen.component<PanelHelper>()->bootstrap();
        PanelMover& news = *screen.find("News")->component<PanelMover>();
        news.movePanelIn();
        scene.seconds(1);
        for (const TouchPhase phase : {TouchPhase::began, TouchPhase::ended}) {
            // The middle of the 400 by 300 screen, where news and cover overlap.
            Input::feed(Touched{1, phase, {200, 150}});
            scene.frames(2);
        }
        scene.seconds(1);
        EXPECT_EQ(news.panelIsIn, !*cover);
    }
}

TEST(UIInputBlocker, StopsTheRaysOfTouches) {
    TestScene scene;
    scene.build(R"(
object Plate
    WidgetRect
        extraSize 4 2
    UIInputBlocker
)");
    scene.frames(2);
    const auto meets = [](float x) {
        return bool(Physics::current().nearest(Ray{{x, 0, -5}, {0, 0, 1}}, 100, LayerMask::all()));
    };
    // The plate is 4 wide around x = 0 and so ends at 2: a ray at 1.9 meets it, one at 2.1 passes
    // by.
    EXPECT_TRUE(meets(1.9f));
    EXPECT_FALSE(meets(2.1f));
}

TEST(TurnOnFunctionalityAfterBoot, LetsWhatWaitsBegin) {
    TestScene scene;
    scene.add<GameController>();
    // Without a random start the wheel stands at exactly 0 while it waits, so any other angle
    // later proves that it turns.
    SceneObject& wheel = *scene.build(R"(
object Wheel
    VJSpinner
        waitToBeTurnedOn yes
        randomStart no
    TurnOnFunctionalityAfterBoot
        objectsToSendMessageTo .
)");
    scene.frames(3);
    EXPECT_EQ(wheel.localEulerAngles().z, 0);
    wheel.send("bootstrap");
    scene.frames(3);
    EXPECT_NE(wheel.localEulerAngles().z, 0);
}

TEST(ListSwitch, AHeldKeyPressesOnce) {
    TestScene scene;
    scene.add<ControllerSupportManager>();
    ListSwitch& list = *scene.add<ListSwitch>();
    ObjectSpacerGrid& counter = *scene.add<ObjectSpacerGrid>();
    list.prev = scene.add<Button>();
    // The button empties the counter, so the number of children tells whether it was pressed since
    // the last item was added.
    list.prev->clicks.calls.push_back({counter.object(), "clearObjects", {}});
    list.select();
    Input::feed(KeyMoved{Key::LeftArrow, true});
    // The key goes down once and never up. The first item is cleared by the press; the second
    // stays, because the held key does not press again.
    for (const std::size_t left : {0u, 1u}) {
        scene.object("item", &counter.object());
        scene.frames(5);
        EXPECT_EQ(counter.object().children().size(), left);
    }
}

// At 2 pictures a second each stays for half a second, beginning after the delay of 1: play until
// 1.5, pause until 2. The looks at 1.3 and 1.8 fall into these spans. At 2.3 it would be play's
// turn again, so pause shows that the blinking has stopped.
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

}  // namespace game
