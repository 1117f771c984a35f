/*
 * Checks what the tutorial and the flight put over the playfield: hints, news, counters and flags.
 * The tests feed raw touches, keys and stick movements, let the scene run and read where a widget
 * stands, how visible it is and which text it has. Two themes run through them: a hint follows the
 * device last used, and nothing on the screen should cover the plane, a bullet or another message.
 */
#include "engine/draw/Camera.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/Health.h"
#include "player/PlayerController.h"
#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"
#include "screens/hud/FingerPath.h"
#include "ui/WholeGame.h"
#include "ui/language/LocalizationController.h"

namespace game {

TEST(FingerPath, ReusesADotJustAsItHasFaded) {
    TestScene scene;
    scene.add<AnimationHelper>();
    FingerPath& path = *scene.add<FingerPath>();
    // The dots are made by hand, each an image with a FingerPathDot on the same object, and handed
    // to the path in the order in which it uses them.
    for (int i = 0; i < 4; ++i) path.dots.push_back(scene.add<Image>()->object().add<FingerPathDot>());
    const SceneObject& first = path.dots[0]->object();
    scene.seconds(1);
    EXPECT_LT(first.component<Image>()->color.a, 0.7f);
    // After 1.7 seconds the first dot has faded and is switched off. With four dots the path needs
    // it again soon, and it must then appear at the new place of the path, x = 7, not where it was
    // before.
    scene.seconds(0.7);
    EXPECT_FALSE(first.isActive());
    path.object().setPosition({7, 0, 0});
    scene.seconds(0.5);
    EXPECT_TRUE(first.isActive());
    EXPECT_EQ(first.position().x, 7);
}

using TutorialHints = WholeGame;

TEST_F(TutorialHints, WaitAboveTheThumbUntilTheyAreObeyed) {
    launch({{"platform", "android"}});
    // The second round starts the tutorial again after a return to the hangar, so nothing of the
    // first may linger, neither the hint as done nor the count of waves.
    for (int time = 0; time < 2; ++time) {
        SCOPED_TRACE(time);
        tap("FitoutBottomButtons/Tutorial", 20);
        ASSERT_TRUE(shows("TutorialBannerDrag"));
        EXPECT_EQ(game->playlist->waveCount, 0) << "nobody flies yet";
        const Ref<SceneObject> hint = game->menuController->object().find("TutorialBannerDrag/Card");
        // Corner 0 is a lower one, so the whole card lies above 480 of 720, far from the thumb at
        // a height of 100.
        EXPECT_GE(hint->component<WidgetRect>()->worldCorners()[0].y, 720 * 2 / 3);

        // Resting the finger is not enough; the hint goes and the waves begin after the drag from
        // 320 to 960.
        Input::feed(Touched{1, TouchPhase::began, {320, 100}});
        scene->seconds(0.5);
        Input::feed(Touched{1, TouchPhase::moved, {960, 100}});
        scene->seconds(2);
        EXPECT_FALSE(shows("TutorialBannerDrag"));
        EXPECT_GT(game->playlist->waveCount, 0);
        // The finger has to be lifted before the next round, which begins a new touch with the
        // same number 1.
        Input::feed(Touched{1, TouchPhase::ended, {960, 100}});
        scene->frames(2);
        game->showFitOutScreen();
        scene->seconds(3);
    }
}

TEST_F(TutorialHints, LeaveALineOfNewsToBeRead) {
    launch();
    tap("FitoutBottomButtons/Tutorial", 3);
    tap("TutorialInputIntroPanel/Card/dismiss button", 3);
    // Gives the lower and the upper edge of a widget, taken from two opposite corners.
    const auto placeOf = [this](const char* widget) {
        const auto corners = game->menuController->object().find(widget)->component<WidgetRect>()->worldCorners();
        return std::pair(corners[0].y, corners[2].y);
    };
    // The shape changes while the tutorial runs, and the last one is the first again, so the
    // places must also find their way back.
    for (const auto& [width, height] : {std::pair(1280, 720), {960, 720}, {720, 1280}, {1280, 720}}) {
        SCOPED_TRACE(width);
        Screen::resize(width, height, false);
        post("ShowStatusBannerNotification", "Wide gun!");
        scene->seconds(0.5);
        ASSERT_TRUE(shows("TutorialBannerDrag"));
        const auto [hintBottom, hintTop] = placeOf("TutorialBannerDrag/Card");
        const auto [newsBottom, newsTop] = placeOf("StatusBanner/StatusStrip/Text");
        // Apart means that the news ends below the hint or begins above it; which of the two may
        // differ with the shape.
        EXPECT_TRUE(newsTop < hintBottom || newsBottom > hintTop);
    }
}

TEST_F(TutorialHints, ShowAStickInPlaceOfTheFingerToWhoUsesKeys) {
    launch();
    tap("FitoutBottomButtons/Tutorial", 4);
    tap("TutorialInputIntroPanel/Card/dismiss button", 3);
    // Asks whether the image is enabled, as both signs are parts of the same card.
    const auto isShown = [this](const std::string& sign) {
        return game->menuController->object().find("TutorialBannerDrag/Card/" + sign)->component<Image>()->isEnabled();
    };
    EXPECT_TRUE(isShown("Icon/Finger") && !isShown("Stick"));
    press(Key::UpArrow, 0);
    EXPECT_TRUE(isShown("Stick") && !isShown("Icon/Finger"));
}

TEST_F(TutorialHints, NameTheDeviceInHand) {
    launch();
    Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "pad"});
    const auto name = [this](const char* key) {
        EXPECT_EQ(textOf("TutorialBannerDrag/Card/Text"), LocalizationController::stringForKey(key));
    };
    // Pushes the stick up and lets it go again, with two frames for each value, so that it is not
    // held when the next device is used.
    const auto nudge = [this] {
        for (const float value : {1.0f, 0.0f}) {
            Input::feed(ControlMoved{0, Control::leftStickUp, value});
            scene->frames(2);
        }
    };
    for (int time = 0; time < 2; ++time) {
        SCOPED_TRACE(time);
        tap("FitoutBottomButtons/Tutorial", 4);
        tap("TutorialInputIntroPanel/Card/dismiss button", 3);
        ASSERT_TRUE(shows("TutorialBannerDrag"));
        name("TUTORIAL_DRAG");
        nudge();
        name("TUTORIAL_INPUT_CONTROLLER");
        press(Key::UpArrow, 0);
        name("TUTORIAL_DRAG");
        // Makes the controller the last device before the hangar. The second round then shows that
        // starting the tutorial with a tap brings back the text for dragging.
        nudge();
        game->showFitOutScreen();
        scene->seconds(3);
    }
}

TEST_F(TutorialHints, CountersMakeWayForThePlaneAndThePauseOffersNoEnd) {
    launch({{"platform", "android"}});
    tap("FitoutBottomButtons/Tutorial", 4);
    const auto visibilityOf = [&](const char* counter) {
        return game->menuController->object().find(counter)->component<CanvasGroup>()->alpha;
    };
    // Holding the finger high leads the plane up to the score, so that pill must fade below half.
    // The coins are out of its way and stay fully visible.
    Input::feed(Touched{1, TouchPhase::began, {640, 600}});
    scene->seconds(3);
    EXPECT_LT(visibilityOf("ScorePanel/Score/Pill"), 0.5f);
    EXPECT_EQ(visibilityOf("CoinsPanel/Coins"), 1);
    Input::feed(Touched{1, TouchPhase::ended, {640, 600}});
    scene->frames(2);
    // The finger was lifted first, so the tap on the pause button is not mixed up with a running
    // touch.
    tap("PauseButtonPanel/Pause", 0.5);
    ASSERT_TRUE(shows("PausedGamePanel"));
    EXPECT_FALSE(game->menuController->object().find("PausedGamePanel/Card/End")->isActive());
}

TEST_F(TutorialHints, ComeWithAShieldAlsoAfterAFlightAndGiveWayAfterACrash) {
    launch({{"platform", "android"}});
    // A whole flight comes first, so the shield checked below has to be there for the tutorial
    // even when the player object has flown before.
    takeOff();
    game->showFitOutScreen();
    scene->seconds(3);
    tap("FitoutBottomButtons/Tutorial", 4);
    EXPECT_TRUE(game->player->playerHealth->shieldVisuals->isActive());
    // A reference to the live value, which is 1 before the crash and has to be 0 right after it.
    const float& hint = game->menuController->object().find("TutorialBannerDrag/Card")->component<CanvasGroup>()->alpha;
    ASSERT_EQ(hint, 1);
    crash();
    EXPECT_EQ(hint, 0);
}

using FlightNews = WholeGame;

TEST_F(FlightNews, LetThePlaneBeSeenBelowThem) {
    launch();
    takeOff();
    SceneObject& flag = *game->menuController->object().find("FriendBanners/Rival/Flag");
    flag.setActive(true);
    const Vector3 plane = game->mainCamera->worldToScreen(game->player->object().position());
    // The flag is put exactly over the plane on the screen, where it must fade. Moved up by 200 it
    // is clear of the plane and has to come back to full visibility.
    flag.setPosition(plane);
    scene->seconds(0.3);
    EXPECT_LT(flag.component<CanvasGroup>()->alpha, 0.3f);
    flag.setPosition(plane + Vector3::up * 200);
    scene->seconds(0.3);
    EXPECT_EQ(flag.component<CanvasGroup>()->alpha, 1);

    SceneObject& gun = scene->object("Gun");
    gun.setPosition({3, GameController::playFieldHeight, 5});
    const Ref<Bullet> shot = BulletController::pooledBullet(instantiate("enemy_bullet"))->component<Bullet>();
    BulletController::instance()->spawnBullet(*shot, gun, 1, 0.1f);
    // The shot starts at the top of the field, so here it is the bullet and not the plane that
    // makes the flag fade.
    flag.setPosition(game->mainCamera->worldToScreen(shot->object().position()));
    scene->seconds(0.3);
    EXPECT_LT(flag.component<CanvasGroup>()->alpha, 0.3f) << "over a bullet";
}

TEST_F(FlightNews, StandInTheFieldAndNotOnTheInstruments) {
    launch();
    const Ref<WidgetRect> pill =
        game->menuController->object().find("BallModeScorePanel/Pill")->component<WidgetRect>();
    pill->object().parent()->setActive(true);
    const auto right = [&] { return pill->worldCorners()[2].x; };
    const float inTheHangar = right();
    takeOff();
    game->mainCamera->viewport = {0.25f, 0, 0.5f, 1};
    // Set again after the takeoff, so that the pill is active when it is measured a second time.
    pill->object().parent()->setActive(true);
    scene->seconds(0.5);
    // The view now covers the middle half of the screen. On a width of 1280 its right edge moves
    // in by 0.25 * 1280 = 320, and the pill moves with it.
    EXPECT_NEAR(right(), inTheHangar - 320, 1);
}

}  // namespace game
