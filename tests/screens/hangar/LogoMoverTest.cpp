/*
 * Moves the logo of the hangar about in a small scene of its own and checks where it ends up. The
 * fixture builds camera, backdrop and title from a text, and places are compared in the view of
 * that camera, so they hold for any screen size. One test works out the place at the top from
 * settings and screen shape, the others follow the timing of slides and fades.
 */
#include "screens/hangar/LogoMover.h"

#include "TestScene.h"
#include "config/EnvironmentController.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"

namespace game {
namespace {

struct LogoMoverTest : testing::Test {
    LogoMoverTest() {
        scene.add<AnimationHelper>();
        open(600, 1000);
    }

    // Each call sets the screen and builds a further logo; title and camera then refer to the
    // newest one. Changes to the screen or its mask therefore come before the logo that should see
    // them.
    void open(int width, int height) {
        Screen::open(Screen::Kind::none, width, height);
        SceneObject* logo = scene.build(R"(
object Logo
    object Camera
        Camera
    object Backdrop
        MeshRenderer
    object Title
        LogoMover
            geometry Letters
            backdrop ../Backdrop
            myCamera ../Camera
            moveInOffset 0 9 0
            moveOutOffset 0 7 0
        object Letters
)");
        title = logo->componentBelow<LogoMover>();
        camera = title->myCamera;
        scene.frames();
    }
    Vector3 place() const { return camera->worldToViewport(title->object().position()); }

    TestScene scene;
    Ref<LogoMover> title;
    Ref<Camera> camera;
};

TEST_F(LogoMoverTest, ThePlaceAtTheTopFollowsTheShapeOfTheScreen) {
    title->goToScreenTop();
    EXPECT_LT(distance(place(), title->homeScreenTopPosition), 1e-4f) << "without settings";

    const char* settings[][2] = {{"logoMinRatio", "0.5"},
                                 {"logoMaxRatio", "0.75"},
                                 {"logoPositionForMinRatio", "(0.1, 0.6, 10)"},
                                 {"logoPositionForMaxRatio", "(0.2, 0.9, 20)"}};
    for (const auto& [key, value] : settings) EnvironmentController::addEnvironmentValueForKey(value, key);
    title->goToScreenTop();
    // 600 / 1000 = 0.6 lies 0.4 of the way from 0.5 to 0.75. So y = 0.6 + 0.4 * 0.3 = 0.72 and z =
    // 10 + 0.4 * 10 = 14. The x of the settings is not used: the logo stays in the middle at 0.5.
    EXPECT_LT(distance(place(), {0.5f, 0.72f, 14}), 1e-3f);

    // Without brackets the value cannot be read as a place. The logo then falls back to
    // homeScreenTopPosition and reports an error; the good value is put back afterwards because
    // the last part needs it.
    EnvironmentController::addEnvironmentValueForKey("0.1 0.6 10", "logoPositionForMinRatio");
    title->goToScreenTop();
    scene.expectError("the setting logoPositionForMinRatio is no place");
    EXPECT_LT(distance(place(), title->homeScreenTopPosition), 1e-4f) << "the hangar opens all the same";
    EnvironmentController::addEnvironmentValueForKey("(0.1, 0.6, 10)", "logoPositionForMinRatio");

    scene.build("object Mask\n    WidescreenUIMask\n        paddingProportion 0.5\n");
    open(1600, 900);
    title->goToScreenTop();
    // 1600 / 900 is above the largest ratio, so the values for 0.75 hold: y = 0.9 and z = 20. The
    // padding of 0.5 then takes y half way to the middle, 0.9 - 0.5 * 0.4 = 0.7.
    EXPECT_LT(distance(place(), {0.5f, 0.7f, 20}), 1e-3f) << "as on the widest masked screen, half way to the middle";
}

TEST_F(LogoMoverTest, SlidesInAndOut) {
    title->moveIn(true);
    // The slide starts at its offset at once, before any frame has run, and ends at zero within
    // 0.3 seconds.
    EXPECT_EQ(title->geometry->localPosition(), title->moveInOffset);
    scene.seconds(0.3);
    EXPECT_LT(title->geometry->localPosition().length(), 1e-4f);

    title->moveToTopScreen();
    EXPECT_TRUE(title->isAtTop);
    // Leaving while the move to the top still runs must win: the earlier move may not bring the
    // logo back.
    title->moveOut();  // before it has arrived
    scene.seconds(0.4);
    EXPECT_FALSE(title->isAtTop);
    EXPECT_FALSE(title->geometry->isActive());
    EXPECT_FALSE(camera->isActive());

    // moveOut switches geometry and camera off, so every one of these five ways in has to switch
    // both on again, and at once, as no frame runs before the check.
    for (const auto place : {&LogoMover::moveInAtTop, &LogoMover::moveToTopScreen, &LogoMover::jumpToTop,
                             &LogoMover::goToScreenTop, &LogoMover::fadeInBackdrop}) {
        (*title.*place)();
        EXPECT_TRUE(title->geometry->isActive() && camera->isActive());
        title->moveOut();
        scene.seconds(0.4);
    }
}

TEST_F(LogoMoverTest, SaysWhenTheBackdropHasGone) {
    int calls = 0;
    NotificationServer::instance().addObserver(&title->object(), "DemoAnnouncementControllerOFF", [&] { ++calls; });
    title->showBackdrop();
    title->fadeOutBackdrop();
    // At 0.3 seconds the backdrop is still fading and nobody is told; by 0.4 it is off and the
    // observer has been called exactly once.
    scene.seconds(0.3);
    EXPECT_TRUE(title->backdrop->isActive());
    EXPECT_EQ(calls, 0);
    scene.seconds(0.1);
    EXPECT_FALSE(title->backdrop->isActive());
    EXPECT_EQ(calls, 1);
}

}  // namespace
}  // namespace game
