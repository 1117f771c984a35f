/*
 * Crashes the plane and follows what comes after: the offer to continue, the photo, the level
 * card, the game over menu and the next try. The veil is the camera of EndOfFlight, and several
 * tests check in which frames it is enabled. Flights get their score by hand, and most tests set
 * continuesAvailable to zero before the crash so that no offer comes in between. Waiting is done
 * in loops with a limit of frames, so a panel that stays away fails the test rather than blocking
 * it.
 */
#include "screens/gameover/EndOfFlight.h"

#include "engine/draw/Camera.h"
#include "gameflow/daily/MissionFlight.h"
#include "services/sharing/SharePolariod.h"

namespace game {

class EndOfFlightTest : public WholeGame {
protected:
    // The points are added after takeoff, and the top score is synced before the crash, so a
    // flight with more points than the ones before it ends as a best score.
    void fly(int points) {
        takeOff();
        EconomyController::incrementCurrentScore(points);
        EconomyController::syncTopScore();
    }
    // Gives the panel up to 900 frames. A failed ASSERT leaves only this helper, and the calling
    // test goes on with its next line.
    void waitFor(const char* panel) {
        for (int frame = 0; frame < 15 * 60 && !game->interfacePanels->panelIsShowing(panel); ++frame) scene->frames();
        ASSERT_TRUE(shows(panel)) << panel;
    }
    bool isVeiled() { return findComponent<EndOfFlight>()->theCamera->isEnabled(); }
};

TEST_F(EndOfFlightTest, WhoStillTapsDoesNotBuyTheContinueBeforeHeHasSeenIt) {
    launch();
    EconomyController::incrementWallet(1000);
    fly(100);
    crashNow();
    for (int frame = 0; frame < 15 * 60 && !shows("ContinueBannerCoins"); ++frame) scene->frames();
    // Four taps 0.03 seconds apart all fall into the first moments of the banner. Neither they nor
    // Escape may buy or dismiss it; after another 0.4 seconds one tap buys the continue for 1000 -
    // 980 = 20 coins.
    for (int i = 0; i < 4; ++i) tap("ContinueBannerCoins/Banner/Button", 0.03);
    press(Key::Escape, 0);
    EXPECT_EQ(EconomyController::playerWallet(), 1000);
    EXPECT_TRUE(shows("ContinueBannerCoins"));
    scene->seconds(0.4);
    tap("ContinueBannerCoins/Banner/Button", 0.5);
    EXPECT_EQ(EconomyController::playerWallet(), 980);
    EXPECT_TRUE(game->playerIsActive);
    EXPECT_FALSE(isVeiled());
}

TEST_F(EndOfFlightTest, OneVeilStaysFromTheFirstCardToTheWayToTheHangar) {
    launch();
    // In the first run of a session the photo of a best score is left out, and this test waits for
    // that photo.
    game->isPlayerFirstRunOfSession = false;
    EconomyController::setPlayerIntForKey("mysteryBoxTotalCount_1_3", 13);  // the next safe is far away
    for (const int points : {200, 300}) {  // a best score each time, and so a new level
        fly(points);
        EXPECT_FALSE(isVeiled());
        game->continuesAvailable = 0;
        crashNow();
        waitFor("SkipDeathPhotoHighScore");
        // Checks the veil after every frame on the way, so even one frame without it fails. The
        // level card waits for a tap, which is given with no waiting time so that no frame passes
        // unchecked.
        const auto staysUntil = [&](const char* panel) {
            for (int frame = 0; frame < 25 * 60 && !game->interfacePanels->panelIsShowing(panel); ++frame) {
                scene->frames();
                ASSERT_TRUE(isVeiled()) << "on the way to " << panel;
                if (game->interfacePanels->panelIsShowing("EndOfGame LevelUpPanel"))
                    tap("EndOfGame LevelUpPanel/Row/Continue", 0);
            }
            ASSERT_TRUE(shows(panel)) << panel;
        };
        // This touch comes just as the photo appears and must not skip it, as the check 0.8
        // seconds later shows. The next touch, after that pause, moves on.
        touch({100, 400});  // still tapping
        scene->seconds(0.8);
        ASSERT_TRUE(shows("SkipDeathPhotoHighScore"));
        touch({100, 400});
        staysUntil("GameOverMenu");
        EXPECT_FALSE(game->menuController->object().find("ScorePanel/Score")->isActive()) << "the photo has the score";
        tap("GameOverMenu/Row/Restart", 4);
    }
}

TEST_F(EndOfFlightTest, ATapHurriesWhatOnlyShowsAndNothingElse) {
    launch();
    fly(60);
    game->continuesAvailable = 0;
    crashNow();
    waitFor("MysteryBoxBanner");
    scene->seconds(0.6);
    touch({640, 20});
    // The tap speeds up the clock while the banner only shows something. Once the menu is there,
    // the scale has to be back at 1, and a further tap on the same spot must leave it there.
    EXPECT_GT(Time::scale, 1);
    waitFor("GameOverMenu");
    EXPECT_EQ(Time::scale, 1);
    touch({640, 20});
    EXPECT_EQ(Time::scale, 1);
}

TEST_F(EndOfFlightTest, TheLastCrashIsSeenToo) {
    launch();
    fly(60);
    game->continuesAvailable = 0;
    crashNow();
    // The veil comes between 0.8 and 1.3 seconds after the crash, which leaves time to see it.
    scene->seconds(0.8);
    EXPECT_FALSE(isVeiled());
    scene->seconds(0.5);
    EXPECT_TRUE(isVeiled());
}

TEST_F(EndOfFlightTest, ThePilotsHeadStaysWholeUntilItIsOutOfSight) {
    launch();
    for (const Resolution shape : {Resolution{1280, 720}, Resolution{450, 975}}) {
        SCOPED_TRACE(shape.width);
        Screen::resize(shape.width, shape.height, false);
        scene->seconds(1);
        fly(60);
        game->continuesAvailable = 0;
        game->player->makeYourPeace();
        Vector3 seen;
        for (int frame = 0; frame < 90 && game->player->headMount->isActive(); ++frame) {
            // Stored before the frame is run, so after the loop it holds the last place where the
            // head was still active. The z is the distance from the camera.
            seen = game->mainCamera->worldToViewport(game->player->headMount->position());
            ASSERT_GT(seen.z, 8) << "too near the camera after " << frame << " frames";
            scene->frames();
        }
        EXPECT_FALSE(game->player->headMount->isActive());
        // The lower edge of the view is at y = 0, so -0.15 lies clearly below it.
        EXPECT_LT(seen.y, -0.15f) << "it vanishes before the player's eyes";
        game->showFitOutScreen();
        scene->seconds(2);
    }
}

TEST_F(EndOfFlightTest, ThePhotoTakesTheRoomOfTheScoreMachineWhereThatIsAway) {
    launch();
    Screen::resize(450, 800, false);
    scene->seconds(1);
    const auto heightOfPhoto = [&] {
        const auto corners = findComponent<SharePolariodMini>()->object().component<WidgetRect>()->worldCorners();
        return corners[1].y - corners[0].y;
    };
    // The order of the flights counts: after the first the banner is on the screen and the photo
    // stays at 250 or less, after the second the banner is away and the photo grows beyond that.
    for (const bool opensSafe : {false, true}) {
        fly(60);
        game->continuesAvailable = 0;
        game->isPlayerFirstRunOfSession = true;  // no photo of a best score
        crashNow();
        waitFor("GameOverMenu");
        EXPECT_EQ(shows("MysteryBoxBanner"), !opensSafe);
        EXPECT_EQ(heightOfPhoto() > 250, opensSafe) << heightOfPhoto();
        tap("GameOverMenu/Row/Restart", 4);
    }
}

TEST_F(EndOfFlightTest, TheOffersAreBackAfterALookAtThePhoto) {
    launch();
    EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 0);
    fly(60);
    game->continuesAvailable = 0;
    crashNow();
    waitFor("GameOverMenu");
    ASSERT_TRUE(shows("GameOverFreeGift"));
    // Sharing opens the photo and puts the offers away; skipping the photo has to bring back the
    // gift as well as the menu.
    tap("GameOverMenu/Row/share");
    EXPECT_FALSE(shows("GameOverFreeGift"));
    tap("SkipDeathPhoto/Row/skip");
    EXPECT_TRUE(shows("GameOverFreeGift"));
    EXPECT_TRUE(shows("GameOverMenu"));
}

class EndOfMissionTest : public MissionFlight {};

TEST_F(EndOfMissionTest, TheVeilStaysUntilTheNextTryBegins) {
    begin(Hand::finger, {{"date", "2040-03-10"}});
    start(write("Parcels8"));
    const Camera& veil = *findComponent<EndOfFlight>()->theCamera;
    // The second round starts from a retry instead of a fresh start, so the veil has to come and
    // go again with the same camera.
    for (int time = 0; time < 2; ++time) {
        crash();
        // No waiting time here, so that the loop sees the veil from the first frame after the tap
        // until the player is active.
        tap("MissionEnd/DailyMissionFailedButtons/Row/Retry", 0);
        for (int frame = 0; frame < 15 * 60 && !game->playerIsActive; ++frame) {
            ASSERT_TRUE(veil.isEnabled());
            scene->frames();
        }
        scene->seconds(0.5);
        EXPECT_FALSE(veil.isEnabled());
    }
}

}  // namespace game
