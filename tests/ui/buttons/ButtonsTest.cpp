#include "TestScene.h"
#include "engine/input/Input.h"
#include "engine/interface/Image.h"
#include "engine/interface/WidgetEvents.h"
#include "foundation/NotificationServer.h"
#include "ui/buttons/ListSwitch.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/layout/ObjectSpacerGrid.h"

namespace game {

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

}  // namespace game
