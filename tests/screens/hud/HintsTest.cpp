#include "engine/draw/Camera.h"
#include "engine/interface/CanvasGroup.h"
#include "engine/interface/Image.h"
#include "foundation/AnimationHelper.h"
#include "screens/hud/FingerPath.h"
#include "ui/WholeGame.h"

namespace game {

TEST(FingerPath, ReusesADotJustAsItHasFaded) {
    TestScene scene;
    scene.add<AnimationHelper>();
    FingerPath& path = *scene.add<FingerPath>();
    for (int i = 0; i < 4; ++i) path.dots.push_back(scene.add<Image>()->object().add<FingerPathDot>());
    const SceneObject& first = path.dots[0]->object();
    scene.seconds(1);
    EXPECT_LT(first.component<Image>()->color.a, 0.7f);
    scene.seconds(0.7);
    EXPECT_FALSE(first.isActive());
    path.object().setPosition({7, 0, 0});
    scene.seconds(0.5);
    EXPECT_TRUE(first.isActive());
    EXPECT_EQ(first.position().x, 7);
}

using TutorialHints = WholeGame;

TEST_F(TutorialHints, AndCountersMakeWayForThePlaneAndThePauseOffersNoEnd) {
    launch({{"platform", "android"}});
    tap("FitoutBottomButtons/Tutorial", 4);
    ASSERT_TRUE(shows("TutorialBannerDrag"));
    WidgetRect& hint = *game->menuController->object().find("TutorialBannerDrag/Card")->component<WidgetRect>();
    for (const float x : {320.0f, 960.0f, 640.0f, 320.0f}) {
        Input::feed(Touched{1, TouchPhase::began, {x, 10}});
        scene->seconds(0.7);
        const Vector3 plane = game->mainCamera->worldToScreen(game->player->object().position());
        EXPECT_GT(std::fabs(hint.pointAt({plane.x, plane.y}).x), hint.width() / 2 + 30) << x;
        EXPECT_LT(hint.worldCorners()[1].y, 200) << "above it would hide the enemies";
        Input::feed(Touched{1, TouchPhase::ended, {x, 10}});
        scene->frames(2);
    }
    const auto visibilityOf = [&](const char* counter) {
        return game->menuController->object().find(counter)->component<CanvasGroup>()->alpha;
    };
    Input::feed(Touched{1, TouchPhase::began, {640, 600}});
    scene->seconds(3);
    EXPECT_LT(visibilityOf("ScorePanel/Score/Pill"), 0.5f);
    EXPECT_EQ(visibilityOf("CoinsPanel/Coins"), 1);
    Input::feed(Touched{1, TouchPhase::ended, {640, 600}});
    scene->frames(2);
    tap("PauseButtonPanel/Pause", 0.5);
    ASSERT_TRUE(shows("PausedGamePanel"));
    EXPECT_FALSE(game->menuController->object().find("PausedGamePanel/Card/End")->isActive());
}

using FlightNews = WholeGame;

TEST_F(FlightNews, LetThePlaneBeSeenBelowThem) {
    launch();
    takeOff();
    SceneObject& flag = *game->menuController->object().find("FriendBanners/Rival/Flag");
    flag.setActive(true);
    const Vector3 plane = game->mainCamera->worldToScreen(game->player->object().position());
    flag.setPosition(plane);
    scene->seconds(0.3);
    EXPECT_LT(flag.component<CanvasGroup>()->alpha, 0.3f);
    flag.setPosition(plane + Vector3::up * 200);
    scene->seconds(0.3);
    EXPECT_EQ(flag.component<CanvasGroup>()->alpha, 1);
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
    pill->object().parent()->setActive(true);
    scene->seconds(0.5);
    EXPECT_NEAR(right(), inTheHangar - 320, 1);
}

}  // namespace game
