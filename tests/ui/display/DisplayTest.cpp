/*
 * Checks how panels, cameras and options adapt to the size and shape of the screen. The first
 * tests put single components into small scenes with round numbers. Those based on DisplayTest
 * launch the whole game, work it with taps and keys, and read widget corners or the state of
 * Screen. After a resize they let some time pass before measuring, since the layout follows in
 * later frames.
 */
#include "devtools/debug/DebugSettings.h"
#include "engine/interface/Button.h"
#include "engine/interface/Image.h"
#include "engine/interface/Slider.h"
#include "ui/WholeGame.h"
#include "ui/display/AlignViewportWithRectTransform.h"
#include "ui/display/PanelAspectLimiter.h"
#include "ui/display/VideoOptions.h"
#include "ui/panels/PanelScene.h"
#include "ui/panels/WorldUIParker.h"

namespace game {

TEST(VideoOptions, OffersSizesOfTheDisplaysShapeThatFitIt) {
    // For a display of 1920 by 1080, 1280 by 1024 has another shape and 2560 by 1440 is too large.
    // 800 by 450 has the right shape but is left out as well, so there is a lower limit, too. A
    // display of 0 by 0 gives an empty list.
    const std::vector<Resolution> all{{800, 450}, {1280, 720}, {1280, 1024}, {1920, 1080}, {2560, 1440}};
    EXPECT_EQ(VideoOptions::usableResolutions(all, {1920, 1080}), (std::vector<Resolution>{{1280, 720}, {1920, 1080}}));
    EXPECT_TRUE(VideoOptions::usableResolutions(all, {0, 0}).empty());
}

TEST(PanelAspectLimiter, NarrowsAPanelAndMovesItAside) {
    PanelScene scene;
    PanelMover& panel = scene.panel("List");
    WidgetRect& rect = panel.object().add<WidgetRect>();
    // Anchors from 0 to 1 without extra size make the panel fill its parent, so any narrowing
    // comes from the limiter.
    rect.lowerAnchor = rect.extraSize = {};
    rect.upperAnchor = {1, 1};
    panel.object().add<PanelAspectLimiter>().horizontalPosition = 1;
    scene.panels->bootstrap();
    panel.movePanelIn();
    scene.seconds(1);
    EXPECT_EQ(rect.width(), 225);
    // Half of what a width of 400 leaves beside 225: (400 - 225) / 2 = 87.5. A horizontalPosition
    // of 1 thus puts the panel against the right edge.
    EXPECT_EQ(panel.object().localPosition().x, 87.5f);
}

// The window is 2 wide around the origin, so its right edge is at x = 1, just where the balloon
// hangs. The balloon's place on the screen therefore tells where the inner camera's viewport has
// to end.
TEST(AlignViewportWithRectTransform, ACameraDrawsIntoARectangleAndAWidgetFollowsWhatItSees) {
    TestScene scene;
    Screen::open(Screen::Kind::none, 800, 400);
    scene.build(R"(
object Eye
    position 0 0 -10
    Camera
        isMain yes
object Window
    WidgetRect
        extraSize 2 1
object Inner
    Camera
    AlignViewportWithRectTransform
        targetRect /Window
        rectCam /Eye
object Balloon
    position 1 0 0
object Name
    UIWorldTtransformFollower
        theCamera /Eye
        transformToFollow /Balloon
        offset 0 30 0
)");
    scene.frames(2);
    const Camera& eye = *scene.world.find("Eye")->component<Camera>();
    const Rect part = scene.world.find("Inner")->component<Camera>()->viewport;
    const Vector3 balloon = eye.worldToScreen({1, 0, 0});
    EXPECT_NEAR(part.right() * 800, balloon.x, 0.1f) << "where the window ends";
    // The window is centred, so the space left of the viewport equals the space right of it, and x
    // + right makes 1.
    EXPECT_NEAR(part.x + part.right(), 1, 0.001f);
    EXPECT_NEAR(part.height, part.width, 0.001f) << "half as high, on a screen that is, too";
    const Vector3 name = scene.world.find("Name")->position();
    EXPECT_NEAR(name.x, balloon.x, 0.01f);
    // The balloon is at half the height of 400, which is 200, and the offset adds 30.
    EXPECT_NEAR(name.y, 230, 0.01f);
}

// Only x is changed. show() sets it to 0 and not to the 5 the strip began with, while y and z
// stay.
TEST(WorldUIParker, TakesTheStripAsideAndBack) {
    TestScene scene;
    SceneObject& strip = *scene.build("object Strip\n    position 5 6 7\n    WidgetRect\n    WorldUIParker\n");
    scene.frames();
    strip.component<WorldUIParker>()->park();
    EXPECT_EQ(strip.localPosition(), Vector3(100000, 6, 7));
    strip.component<WorldUIParker>()->show();
    EXPECT_EQ(strip.localPosition(), Vector3(0, 6, 7));
}

class DisplayTest : public WholeGame {
protected:
    // Corner 0 is used as the lower left and corner 2 as the upper right. The path has to exist
    // and carry a WidgetRect, since the result is used unchecked.
    std::array<Vector3, 4> cornersOf(const char* path) {
        return game->menuController->object().find(path)->component<WidgetRect>()->worldCorners();
    }
};

TEST_F(DisplayTest, ButtonsKeepClearOfANotchAndAreMetThere) {
    launch({{"platform", "ios"}, {"safeTop", "60"}, {"safeRight", "130"}});
    // On a screen of 1280 by 720 the button's upper right corner has to stay left of 1150 and
    // below 660.
    const Vector3 corner = cornersOf("FitoutTopButtons/options")[2];
    EXPECT_LT(corner.x, 1280 - 130);
    EXPECT_LT(corner.y, 720 - 60);
    tap("FitoutTopButtons/options");
    EXPECT_TRUE(shows("PinkBackdrop"));
    EXPECT_GE(cornersOf("PinkBackdrop")[2].x, 1280) << "backdrops go on to the edge";
}

TEST_F(DisplayTest, OnATallScreenANotchIsMeasuredInItsOwnUnits) {
    launch({{"platform", "ios"}, {"safeTop", "141"}, {"safeBottom", "102"}});
    // The insets are pixels of this tall screen, whatever units the layout uses: the upper button
    // has to end below 2532 - 141 = 2391, the lower one to begin above 102.
    Screen::resize(1170, 2532, false);
    scene->seconds(0.5);
    EXPECT_LT(cornersOf("FitoutTopButtons/options")[2].y, 2532 - 141);
    EXPECT_GT(cornersOf("FitoutBottomButtons/AchievementsButton")[0].y, 102);
}

TEST_F(DisplayTest, VideoOptionsWaitToBeAppliedAndOutliveARestart) {
    launch();
    tap("FitoutTopButtons/options", 1);
    game->menuController->showVideoOptions();
    scene->seconds(1);
    const Ref<VideoOptions> options = game->menuController->object().componentBelow<VideoOptions>();
    // Switching off and on again leaves no difference to what is in force, so there is nothing to
    // apply.
    tap("VideoOptions/Card/VSync/TurnOff", 0.1);
    tap("VideoOptions/Card/VSync/TurnOn", 0.1);
    EXPECT_FALSE(options->applyButton->interactable) << "all is as it was";

    tap("VideoOptions/Card/VSync/TurnOff", 0.1);
    tap("VideoOptions/Card/Fullscreen/TurnOn", 0.1);
    // Step 1 of the slider stands for two samples, as the label says and as Screen reports after
    // the restart.
    options->antialiasingSlider->setValue(1);
    EXPECT_EQ(textOf("VideoOptions/Card/Antialiasing/Text"), "Antialiasing is 2x");
    // The switch was turned off above, but Screen keeps the old value until the changes are
    // applied.
    EXPECT_EQ(Screen::verticalSync(), 1);
    tap("VideoOptions/Card/View/Change", 0.1);
    // Leaving with open changes brings up a question first. The arrow key gives its Yes button the
    // selection, and Return then applies the changes and closes the page.
    press(Key::Escape, 1);
    ASSERT_TRUE(shows("UnappliedVideoOptionsPanel"));
    press(Key::UpArrow);
    ASSERT_TRUE(WidgetEvents::selected());
    EXPECT_EQ(WidgetEvents::selected()->name, "Yes");
    press(Key::Return, 1);
    EXPECT_FALSE(shows("VideoOptions"));

    launch({}, true);
    EXPECT_EQ(Screen::antialiasing(), 2);
    EXPECT_EQ(Screen::verticalSync(), 0);
    EXPECT_TRUE(Screen::isFullScreen());
    EXPECT_FALSE(DebugSettings::fullWidescreenIsOn());
}

TEST_F(DisplayTest, TheWindowsSizeAndTheEdgesStayUpToTheMachineWhenSomethingElseIsApplied) {
    launch();
    // A size dragged by hand. Applying just the vertical sync must neither replace it nor store an
    // antialiasing that nobody chose.
    Screen::resize(1000, 620, false);
    tap("FitoutTopButtons/options", 1);
    game->menuController->showVideoOptions();
    scene->seconds(1);
    tap("VideoOptions/Card/VSync/TurnOff", 0.1);
    tap("VideoOptions/Card/Apply", 0.1);
    EXPECT_EQ(Screen::verticalSync(), 0);
    EXPECT_EQ(Screen::size(), Vector2(1000, 620));
    EXPECT_FALSE(preferences().has("Antialiasing")) << "it would outlive the driver that it suits";
}

TEST_F(DisplayTest, APauseHasOneVeilWhateverBecomesOfTheWindow) {
    // Counts both veils that can darken a pause: the separate backdrop, and the panel's own image
    // when it is enabled and more than half opaque. Two at once would be too dark, none would
    // leave the flight bright.
    const auto veils = [&] {
        const Ref<Image> own = game->menuController->object().find("PausedGamePanel")->component<Image>();
        return int(shows("WidescreenPauseBackdrop")) +
               (shows("PausedGamePanel") && own->isEnabled() && own->color.a > 0.5f);
    };
    const auto resize = [&](bool tall) {
        Screen::resize(tall ? 720 : 1280, tall ? 1280 : 720, false);
        scene->seconds(0.5);
    };
    for (const bool tallFirst : {false, true}) {
        SCOPED_TRACE(tallFirst);
        launch();
        resize(tallFirst);
        takeOff();
        // Keeps the pilot alive through the seconds between the pauses.
        game->player->godMode = true;
        for (int pause = 0; pause < 4; ++pause) {
            press(Key::Escape, 1);
            EXPECT_EQ(veils(), 1) << pause;
            // The window changes to the other shape during the first pause and back during the
            // third. With tallFirst false, pause 0 gives false == false, so tall, and pause 2
            // gives false == true, so wide. The pauses in between open in a window that was turned
            // during the one before.
            if (pause == 0 || pause == 2) resize(tallFirst == (pause == 2));
            press(Key::Escape, 5);
            EXPECT_EQ(veils(), 0) << pause;
        }
        // The last pause is left by ending the flight instead of resuming it, and that way has to
        // take the veil along, too.
        press(Key::Escape, 1);
        tap("PausedGamePanel/Card/End", 1);
        EXPECT_EQ(veils(), 0) << "over the end of the flight";
    }
}

}  // namespace game
