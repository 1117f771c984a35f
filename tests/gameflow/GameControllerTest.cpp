/*
 * Puts questions to GameController in a small scene with a ship: how fast the game runs, what
 * counts as on the screen, where the side limits lie, whether a script survives a death and how
 * many continues are left. Each test changes one input at a time, such as an ability, a
 * preference, the size of the screen or the camera, and asks again. Some changes have to be
 * announced or followed by a frame before the answer takes them in.
 */
#include "gameflow/GameController.h"

#include "config/CommandDispatch.h"
#include "engine/core/Text.h"
#include "engine/data/Preferences.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "gameflow/DifficultyController.h"
#include "player/ShipScene.h"
#include "player/wingmen/TimeCat.h"

namespace game {
namespace {

using GameControllerTest = ShipScene;

TEST_F(GameControllerTest, AllThatChangesTheSpeedMultiplies) {
    scene.content("PilotAbility Reflexes\n    type FastReflexes\n    magnitude 20\n");
    // Runs a frame first, so that the answer includes what has just been changed.
    const auto speed = [&] {
        scene.frames();
        return game->GetGamePlaySpeed();
    };
    EXPECT_NEAR(speed(), 1.3f, 0.001f);
    // A magnitude of 20 takes off 20 percent: 1.3 * 0.8 = 1.04.
    abilities->activeAbilities = {Assets::current().get<PilotAbility>("Reflexes")};
    EXPECT_NEAR(speed(), 1.04f, 0.001f);
    abilities->activeAbilities.clear();
    preferences().setInt("ProMode", 1);
    // The preference alone is not enough here; the controller is told about it. Pro mode doubles
    // the speed: 1.3 * 2 = 2.6.
    game->proModeDidChange();
    EXPECT_NEAR(speed(), 2.6f, 0.001f);
    EXPECT_NEAR(game->ProModeTimeBulletScale(), 0.3536f, 0.0001f);
    // Pro mode is still on, so half of 2.6 is expected and not half of 1.3.
    TimeCat::currentTimeFactor = 0.5f;
    EXPECT_NEAR(speed(), 1.3f, 0.001f);
}

TEST_F(GameControllerTest, TallScreensCountALittleBesideTheirEdges) {
    // x is a share of the width, with 0 and 1 at the edges. At 1000 by 2167 the margin lies
    // between 0.1 and 0.12 on the left; at 1790 it is still below 0.01.
    const struct {
        int height;
        float x;
        bool seen;
    } rows[] = {{1780, -0.05f, false}, {1790, -0.01f, false}, {2167, -0.1f, true},
                {2167, -0.12f, false}, {2167, 1.1f, true},    {2167, 0.5f, true}};
    for (const auto& [height, x, seen] : rows) {
        SCOPED_TRACE(toText(x));
        Screen::open(Screen::Kind::none, 1000, height);
        // The play area has to follow the new screen before a position is judged.
        PlayArea::didChange();
        const Vector3 place = game->mainCamera->viewportToWorld({x, 0.5f, 10});
        EXPECT_EQ(GameController::isOnScreen(place), seen);
        // This question knows no margin: only 0 to 1 counts, whatever the height.
        EXPECT_EQ(GameController::positionIsInViewFrustrum(place), x >= 0 && x <= 1);
    }
}

TEST_F(GameControllerTest, SideLimitsFollowTheScreenButNeverComeCloser) {
    const auto limits = [&] {
        game->setCullPositions();
        return Vector2{game->leftCullingTransform->position().x, game->rightCullingTransform->position().x};
    };
    EXPECT_EQ(limits(), Vector2(-12, 12));
    game->mainCamera->aspect = 2;
    EXPECT_LT(limits().x, -20);
    EXPECT_GT(limits().y, 20);
    // A narrow view does not go below 12 to each side, and the wide limits from before do not
    // stick.
    game->mainCamera->aspect = 1;
    EXPECT_EQ(limits(), Vector2(-12, 12));
}

TEST_F(GameControllerTest, AWaitingScriptGoesOnAfterADeath) {
    game->registerGameControlCommands();
    // The script stops at its wait with the bar switched off. Death comes after 0.2 seconds, and
    // 0.5 more make 0.7, past the end of the wait.
    CommandDispatch::execute({"disableProgressBar", "wait\t0.5", "enableProgressBar"});
    scene.seconds(0.2);
    EXPECT_FALSE(game->progressBarEnabled);
    game->playerDidDie();
    scene.seconds(0.5);
    EXPECT_TRUE(game->progressBarEnabled);
}

TEST_F(GameControllerTest, OneContinueIsOfferedInARun) {
    EconomyController::setPlayerStringForKey("hasSeenTutorial", "YES");
    game->continuesAvailable = 1;
    game->playerDidDie();
    EXPECT_EQ(game->continuesAvailable, 0);
    // A further death leaves the count at 0 and does not take it below.
    game->playerDidDie();
    EXPECT_EQ(game->continuesAvailable, 0);
    EconomyController::setPlayerStringForKey("hasSeenTutorial", "NO");  // there it is always free
    game->playerDidDie();
    EXPECT_EQ(game->continuesAvailable, 1);
}

}  // namespace
}  // namespace game
