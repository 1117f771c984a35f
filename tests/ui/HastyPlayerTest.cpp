/*
 * Feeds touches, keys and clicks to a launched game, often while its panels are still moving, and
 * checks which of them count. The waits passed to tap are therefore shorter than its usual two
 * seconds in places, down to 0, and awaitPanel stops at the first frame in which a panel is
 * active, which may be before it has arrived.
 */
#include "ui/WholeGame.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {

/// Somebody who is quicker than the panels.
class HastyPlayer : public WholeGame {
protected:
    void awaitPanel(const char* panel) {
        for (int frame = 0; frame < 600 && !shows(panel); ++frame) scene->frames();
        ASSERT_TRUE(shows(panel)) << panel;
    }
    void seeTheHangarAppear() {
        tap("FitoutTopButtons/options", 1);
        tap("TopButtons/OptionsBackButtonToFitout/backbutton", 0);
        awaitPanel("GameTouchControlPanel");
    }
};

TEST_F(HastyPlayer, NoFlightBeginsBehindAMenu) {
    launch();
    seeTheHangarAppear();
    touch({640, 300});
    tap("FitoutTopButtons/options");
    EXPECT_TRUE(shows("OptionsPanel"));
    EXPECT_FALSE(game->playerIsActive);
}

TEST_F(HastyPlayer, TheButtonsOfAPanelThatIsLeavingDoNothing) {
    launch();
    touch({640, 300});
    // The touch before has run for four frames, two for each phase, so the panel is still leaving;
    // tap would fail if its button were no longer active.
    tap("FitoutTopButtons/options");
    EXPECT_TRUE(game->playerIsActive);
    EXPECT_FALSE(shows("OptionsPanel"));
}

TEST_F(HastyPlayer, AFingerCountsAfterAKey) {
    launch();
    press(Key::DownArrow);
    ASSERT_EQ(ControllerSupportManager::instance()->LastInputType, InputType::Keyboard);
    takeOff();
    EXPECT_EQ(ControllerSupportManager::instance()->LastInputType, InputType::MouseOrTouch);
}

TEST_F(HastyPlayer, AClickCountsAfterAKeyAlsoWhereTheMouseRests) {
    launch();
    const auto corners =
        game->menuController->object().find("FitoutTopButtons/options")->component<WidgetRect>()->worldCorners();
    Input::feed(MouseMoved{{corners[0].x + 10, corners[0].y + 10}, {5, 5}});
    scene->frames(2);
    press(Key::DownArrow);
    // Press and release arrive with no frame between them and no movement since the key, so the
    // click alone has to bring the mouse back into use.
    for (const bool down : {true, false}) Input::feed(MousePressed{MouseButton::left, down});
    scene->seconds(1);
    EXPECT_TRUE(shows("OptionsPanel"));
}

TEST_F(HastyPlayer, AContinueThatIsTakenAtOnceLeavesNoBannerToCome) {
    launch();
    takeOff();
    EconomyController::incrementWallet(1000);
    EconomyController::incrementCurrentScore(100);
    crashNow();
    awaitPanel("ContinueBannerCoins");
    scene->seconds(0.55);  // until then a press was meant for the guns
    WidgetEvents::submit(game->menuController->object().find("ContinueBannerCoins/Banner/Button"));
    scene->seconds(1);
    EXPECT_TRUE(game->playerIsActive);
    EXPECT_FALSE(shows("ContinueBannerThermometer"));
}

TEST_F(HastyPlayer, ThePauseButtonStaysAwayFromTheScore) {
    launch();
    // takeOff would wait two seconds; half a second puts the crash where the panels of the flight
    // may still be coming in.
    tap("FitoutMiddleButtons/Fly", 0.5);
    crash();
    EXPECT_FALSE(shows("PauseButtonPanel"));
}

TEST_F(HastyPlayer, AClearedScreenLosesPanelsAtEveryMomentOfTheirMove) {
    launch();
    const int move = int(game->interfacePanels->panelWithName("OptionsPanel")->easeIn * 60);
    // At 60 frames a second an easeIn of 0.5 gives 30 frames, and the screen is cleared after 28
    // to 33 of them: just before, at and just after the end of the move.
    for (int frames = move - 2; frames < move + 4; ++frames) {
        game->showPanelWithName("OptionsPanel");
        scene->frames(frames);
        game->moveOutAllPanels();
        scene->seconds(0.5);
        EXPECT_FALSE(shows("OptionsPanel")) << frames;
    }
}

TEST_F(HastyPlayer, AFingerThatIsDownBeforeTheTutorialBeginsFliesThePlane) {
    launch();
    tap("FitoutBottomButtons/Tutorial", 2);
    tap("TutorialInputIntroPanel/Card/dismiss button", 0);
    // The tap has lifted its finger already. This one stays down until the second feed, left of
    // the middle at 640, so the plane has to go to negative x.
    Input::feed(Touched{1, TouchPhase::began, {300, 200}});
    scene->seconds(1.5);
    EXPECT_TRUE(game->player->fingerIsDown);
    EXPECT_LT(game->player->object().position().x, -1);
    Input::feed(Touched{1, TouchPhase::ended, {300, 200}});
    scene->frames(2);
    EXPECT_FALSE(game->player->fingerIsDown);
}

TEST_F(HastyPlayer, LeavesAMenuByATapBesideItsCardButNotByOneOnIt) {
    launch();
    tap("FitoutTopButtons/options");
    tap("OptionsPanel/Room/Card/Title");
    EXPECT_TRUE(shows("OptionsPanel"));
    touch({1150, 300});
    scene->seconds(2);
    EXPECT_TRUE(shows("FitoutMiddleButtons") && !shows("OptionsPanel"));
    EXPECT_FALSE(game->playerIsActive);
}

}  // namespace game
