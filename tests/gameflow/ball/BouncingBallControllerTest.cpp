/*
 * Flies the whole game with the ball item in its slot and checks how seconds in the air become a
 * score, how the best score is shown and kept, and when the ball appears. Tests take off through
 * one helper, then steer with fly(), which asks its target function for a new place on each frame.
 * Current and best scores are held behind static EconomyController calls, so a test can set them
 * without playing for them. The window size is shared as well, so tests that choose a narrower
 * window set 1280 by 720 again at their end.
 */
#include "gameflow/ball/BouncingBallController.h"

#include "foundation/NotificationServer.h"
#include "gameflow/daily/MissionFlight.h"

namespace game {
namespace {

class BouncingBallControllerTest : public MissionFlight {
protected:
    // The item has to be unlocked and in the slot before takeOff(), since the flight is to begin
    // with it. With godMode on, enemies do not end the flight, so its end is left to crash().
    void takeOffWithTheBall(int width = 1280, int height = 720) {
        launch();
        Screen::resize(width, height, false);
        EconomyController::unlockItem("item_mode_ball");
        EconomyController::setPlayerStringForKey("slot item selected", "item_mode_ball");
        scene->seconds(0.5);
        takeOff();
        game->player->godMode = true;
    }
    // A fraction of the window's height, 0 at the lower edge and 1 at the upper, so that heights
    // from windows of different sizes can be compared.
    float ballHeight() { return find("BouncingBallController/Field/Ball")->position().y / Screen::size().y; }
};

TEST_F(BouncingBallControllerTest, ScoresEachSecondInTheAirAndBeginsAgainAfterADrop) {
    takeOffWithTheBall();
    // Only whole seconds count: 8.5 seconds in the air must read 8.
    fly(8.5, [this] { return belowTheBall(); });
    EXPECT_EQ(textOf("BallModeScorePanel/Pill/Text"), "8");

    const float height = ballHeight();
    // The height is compared exactly, because a paused ball may not move at all.
    post("PauseGameNotification");
    scene->seconds(2);
    EXPECT_EQ(ballHeight(), height);
    // The game is still paused here, so the first round posts a second pause on top of the first.
    // The loop ends with the game running.
    for (int i = 0; i < 3; ++i)
        for (const char* change : {"PauseGameNotification", "UnpauseGameNotification"}) {
            post(change);
            scene->frames(3);
        }
    // 8.5 and 2.3 seconds make 10.8, and the few frames between the pauses add little, so the
    // score is 10. A pause that started a further count on its return would push it higher.
    fly(2.3, [this] { return belowTheBall(); });
    EXPECT_EQ(EconomyController::playerBallScore(), 10) << "however often it was paused";

    // Keeps the plane on the side away from the ball: with the ball right of the middle it goes to
    // 0.1 of the width, otherwise to 0.9. The ball then drops, the current score starts from
    // nothing within these four seconds, and the best score stays.
    fly(4, [this] { return part(belowTheBall().x > part(0.5f, 0).x ? 0.1f : 0.9f, 0.2f); });
    EXPECT_LT(EconomyController::playerBallScore(), 4);
    EXPECT_GE(EconomyController::playerTopBallScore(), 10);
    EXPECT_GT(ballHeight(), -0.1f);
}

TEST_F(BouncingBallControllerTest, TheScoreMachineDoesNotCoverTheBestScore) {
    takeOffWithTheBall(960, 720);
    // Without a continue to offer, the crash leads on to the screens at the end of the flight.
    game->continuesAvailable = 0;
    EconomyController::incrementCurrentScore(40);
    scene->seconds(3);
    crash();
    scene->seconds(6);
    ASSERT_TRUE(shows("MysteryBoxBanner") && shows("BallModeHighScorePanel"));
    // Corner 2 gives the card's upper edge and corner 0 below gives the panel's lower edge, so the
    // panel must lie wholly above the card.
    const float card = find("MysteryBoxBanner/Place/Card")->component<WidgetRect>()->worldCorners()[2].y;
    for (const char* part : {"BallModeHighScorePanel/Pill", "BallModeHighScorePanel/Pill/Words"})
        EXPECT_GT(find(part)->component<WidgetRect>()->worldCorners()[0].y, card) << part;
    Screen::resize(1280, 720, false);
}

TEST_F(BouncingBallControllerTest, ANewLevelDoesNotHideHalfOfTheBestScore) {
    takeOffWithTheBall(960, 720);
    game->continuesAvailable = 0;
    EconomyController::incrementCurrentScore(300);  // enough for the first level
    scene->seconds(3);
    crash();
    ASSERT_TRUE(shows("EndOfGame LevelUpPanel"));
    // The two panels take turns: the best score stays hidden while the new level is shown and
    // comes after Continue.
    EXPECT_FALSE(shows("BallModeHighScorePanel"));
    tap("EndOfGame LevelUpPanel/Row/Continue", 6);
    EXPECT_TRUE(shows("BallModeHighScorePanel"));
    Screen::resize(1280, 720, false);
}

TEST_F(BouncingBallControllerTest, TheBestScoreLastsAndIsExplainedAfterEachFlight) {
    takeOffWithTheBall();
    EconomyController::incrementWallet(500);
    EconomyController::incrementCurrentScore(40);  // enough to go on
    // The label is read straight after the score is set, with no frame between, so it has to
    // follow the setter at once. It shows the best score: after 30, setting 10 or 15 still reads
    // 30.
    const auto scoreWith = [&](int seconds) {
        scene->seconds(2.5);
        EconomyController::setCurrentBallScore(seconds);
        return textOf("BallModeHighScorePanel/Pill/Text");
    };
    // One reference serves through a continue and two restarts; the words are switched on and off
    // on the same object.
    const Ref<SceneObject> words = find("BallModeHighScorePanel/Pill/Words");
    EXPECT_EQ(scoreWith(30), "30");
    crash();
    tap("ContinueBannerCoins/Banner/Button");
    EXPECT_EQ(scoreWith(10), "30") << "after a continue";
    // The second round shows that a restart hides the words again and that the next crash brings
    // them back.
    for (const bool again : {false, true}) {
        SCOPED_TRACE(again);
        EXPECT_FALSE(words->isActive());
        crash();
        for (int second = 0; second < 20 && !shows("GameOverMenu"); ++second) scene->seconds(1);
        EXPECT_TRUE(words->isActive());
        tap("GameOverMenu/Row/Restart", 3);
        takeOff();
        EXPECT_EQ(scoreWith(15), "30") << "in the next flight";
    }
    EconomyController::save();
    launch({}, true);
    EXPECT_EQ(EconomyController::playerTopBallScore(), 30);
}

// Compares a wide and a tall window. The plane holds the same relative place in both, so after the
// same time the ball's relative heights may differ by no more than 0.04.
TEST_F(BouncingBallControllerTest, FliesAlikeInEveryWindow) {
    std::vector<float> heights;
    for (const auto& [width, height] : {std::pair(640, 360), {1080, 1920}}) {
        takeOffWithTheBall(width, height);
        fly(3.4, [] { return part(0.5f, 0.22f); });  // it has bounced once
        heights.push_back(ballHeight());
    }
    EXPECT_GT(heights[0], 0.5f);
    EXPECT_NEAR(heights[0], heights[1], 0.04f);
}

TEST_F(BouncingBallControllerTest, ComesOnlyWithItsBoostWhichTheOptionsCanSwitch) {
    launch();
    takeOff();
    scene->seconds(1);
    EXPECT_FALSE(shows("BouncingBallController") || shows("BallModeScorePanel"));

    begin(Hand::finger);
    EconomyController::unlockItem("item_mode_ball");
    choose("FitoutTopButtons/options");
    // Choosing the entry named Off is what switches the ball on, as the next line expects.
    choose("OptionsPanel/Room/Card/Rows/View/List/Ball/Off");
    EXPECT_TRUE(EconomyController::ballModeActive());
}

}  // namespace
}  // namespace game
