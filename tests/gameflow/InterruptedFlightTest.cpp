/*
 * Interrupts flights of the whole game from outside and checks what survives: a closed window or
 * terminal, attention that moves elsewhere, one very long frame and a tutorial that is left. Where
 * saving matters, the test launches a second time with what is on the disk and compares the
 * wallet, the score or the screen. Events go in through the same input as real ones, so frames
 * have to run before they take effect.
 */
#include <SDL.h>

#include <csignal>

#include "player/Health.h"
#include "ui/WholeGame.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

using InterruptedFlight = WholeGame;

TEST_F(InterruptedFlight, ClosingTheWindowKeepsItsCoinsAndItsBestScore) {
    launch();
    takeOff();
    EconomyController::incrementWallet(37);
    EconomyController::incrementCurrentScore(500);
    EconomyController::syncTopScore();  // as after each kill
    // The event queue of SDL has to be open before an event can be pushed into it.
    Input::openDevices();
    SDL_Event closes{SDL_QUIT};
    SDL_PushEvent(&closes);
    scene->frames();
    ASSERT_TRUE(scene->world.shouldQuit);

    launch({}, true);
    // At least, because the flight itself may add to both.
    EXPECT_GE(EconomyController::playerWallet(), 37);
    EXPECT_GE(EconomyController::playerTopScore(), 500);
}

TEST_F(InterruptedFlight, ClosingTheTerminalIsLikeClosingTheWindow) {
    launch();
    takeOff();
    EconomyController::incrementWallet(37);
    // Has to come before openDevices(), where the game gets its chance to catch the signal. The
    // default action would end the test program itself.
    std::signal(SIGHUP, SIG_DFL);  // whoever runs the tests may ignore it
    Input::openDevices();
    std::raise(SIGHUP);
    scene->frames(2);
    EXPECT_TRUE(scene->world.shouldQuit);
    launch({}, true);
    EXPECT_EQ(EconomyController::playerWallet(), 37);
}

TEST_F(InterruptedFlight, WhoComesBackGetsACountdown) {
    launch();
    takeOff();
    // Away first, then back, with a few frames each time so that both moves are noticed.
    for (const Attention attention : {Attention::elsewhere, Attention::here}) {
        Input::feed(AttentionMoved{attention});
        scene->frames(3);
    }
    EXPECT_TRUE(game->gameIsPaused && shows("ThreeTwoOneCountdown"));
    scene->seconds(3.5);
    EXPECT_FALSE(game->gameIsPaused);
}

TEST_F(InterruptedFlight, TheLandscapeIsBackAfterAVeryLongFrame) {
    launch();
    takeOff();
    game->player->godMode = true;
    // A single frame of 30 seconds, in which the landscape moves far more than usual; the next 2.5
    // seconds are for catching up.
    scene->frames(1, 30);
    scene->seconds(2.5);
    const TerrainMachine& terrain = *game->terrain;
    // Start values beyond the landscape, so that the first tile replaces both.
    float nearest = 1000, farthest = -1000;
    for (const SceneObject* tile : terrain.terrainRoot->children())
        nearest = std::min(nearest, tile->position().z), farthest = std::max(farthest, tile->position().z);
    // The outermost tiles may miss the two ends of the landscape by half a tile at most.
    EXPECT_LE(nearest, terrain.lowerTilePosition->position().z + terrain.gridSize / 2);
    EXPECT_GE(farthest, terrain.upperTilePosition->position().z - terrain.gridSize / 2);
}

TEST_F(InterruptedFlight, WhoLeavesARepeatedTutorialStartsInTheHangarAgain) {
    launch();
    tap("FitoutBottomButtons/Tutorial", 4);
    ASSERT_TRUE(game->shouldShowTutorial());
    // Saves in the middle of the tutorial, so the restart finds it unfinished.
    EconomyController::save();
    startsAsSaved = true;
    launch({}, true);
    EXPECT_TRUE(shows("FitoutMiddleButtons"));
    EXPECT_FALSE(game->shouldShowTutorial() || game->playerIsActive);
    EXPECT_EQ(EconomyController::playerIntForKey("numberOfTutorialPanelsSeen"), 100);
}

TEST_F(InterruptedFlight, AfterACrashInTheTutorialOfAnExhibitionAFlightIsLikeAnyOther) {
    launch({{"iskiodemo", "yes"}});
    tap("FitoutBottomButtons/Tutorial", 3);
    tap("TutorialInputIntroPanel/Card/dismiss button", 3);
    // Taken once in the tutorial and read again after the restarts, which work on the same player.
    const Health& health = *game->player->playerHealth;
    ASSERT_GT(health.shield, 0);
    crash();
    for (int screens = 0; screens < 2; ++screens) tap("GameOverMenu/Row/Restart", 5);
    takeOff();
    // The shield was a gift of the tutorial and must not come along into the ordinary flight.
    EXPECT_EQ(health.shield, 0);
    press(Key::Escape, 1);
    tap("PausedGamePanel/Card/End", 3);  // in the tutorial there is none
    EXPECT_TRUE(shows("GameOverMenu"));
}

}  // namespace game
