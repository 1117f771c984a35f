/*
 * Plays the assembled game with made-up key and controller events and checks who may pause it,
 * what leads back out of a menu and what happens when a controller is unplugged. A press is fed as
 * a value of 1 and then 0 with time in between, so that the game sees both edges. What a
 * controller's loss does depends on which device was used last, so the tests move a stick or press
 * a key before they pull one out.
 */
#include "ui/ByHand.h"
#include "ui/input/ControllerSupportManager.h"

namespace game {
namespace {

struct BackButtonHandlerTest : WholeGame {
    // Empty when no navigation is active, so panels can be compared by name without a check for
    // null.
    static std::string inFront() {
        return PanelUINavigation::active() ? PanelUINavigation::current()->object().name : "";
    }
};

TEST_F(BackButtonHandlerTest, EscapeAndTheStartButtonPauseAFlightAndNothingElse) {
    // Both ways go through the same sequence, each in a freshly launched game.
    const std::function<void()> ways[] = {
        [this] { press(Key::Escape); },
        [this] {
            for (const float value : {1.0f, 0.0f}) {
                Input::feed(ControlMoved{0, Control::start, value});
                scene->seconds(0.25);
            }
        },
    };
    for (const auto& ask : ways) {
        launch();
        Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "pad"});
        takeOff();
        ask();
        EXPECT_TRUE(game->gameIsPaused && shows("PausedGamePanel"));
        ask();
        // The second request starts the countdown, during which the game still counts as paused.
        EXPECT_TRUE(game->gameIsPaused && shows("ThreeTwoOneCountdown"));
        ask();  // impatiently
        // The third request falls into the countdown and must not bring the pause back: within 2
        // seconds the flight goes on.
        scene->seconds(2);
        EXPECT_FALSE(game->gameIsPaused || shows("PausedGamePanel"));
        crash();
        // After a crash there is no flight left to pause, so the same request must leave the pause
        // panel hidden.
        ask();
        EXPECT_FALSE(game->gameIsPaused || shows("PausedGamePanel"));
    }
}

TEST_F(BackButtonHandlerTest, ATelevisionIsPlayedWithAControllerAndNotLeftUnasked) {
    launch({{"platform", "android"}, {"store", "google"}, {"television", "yes"}});
    Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "pad"});
    const auto hit = [&](Control control) {
        for (const float value : {1.0f, 0.0f}) {
            Input::feed(ControlMoved{0, control, value});
            scene->seconds(0.5);
        }
    };
    // The first press on the pad has to select something, or action1 further down would have
    // nothing to confirm.
    hit(Control::padLeft);
    EXPECT_TRUE(WidgetEvents::selected());
    hit(Control::start);
    // In the menu the start button only raises the question; the world must not be told to quit
    // yet.
    EXPECT_TRUE(shows("QuitConfirmationPanel") && !scene->world.shouldQuit);
    hit(Control::action2);
    EXPECT_FALSE(shows("QuitConfirmationPanel"));
    EXPECT_TRUE(game->menuController->object().find("NavFrame")->isActive());
    hit(Control::action1);
    EXPECT_TRUE(game->playerIsActive);

    const SceneObject& ship = game->player->object();
    const float before = ship.position().x;
    hit(Control::leftStickLeft);
    // Half a second of full stick must move the ship by more than 1, so that a mere drift does not
    // pass.
    EXPECT_LT(ship.position().x, before - 1);
    crash();
    scene->seconds(4);
    hit(Control::padUp);
    EXPECT_TRUE(WidgetEvents::selected()->isBelow(*game->menuController->object().find("Offers")));
}

/// A flight by controller 0; controller 1 lies on the table.
class ControllerThatGoesAway : public ByHand {
protected:
    // Both controllers are plugged in, but only 0 starts the flight and moves its stick. That
    // makes 0 the one that steers and leaves 1 idle.
    void fly() {
        begin(Hand::controller);
        Input::feed(ControllerPlugged{1, ControllerModel::Unknown, "another pad"});
        hit(Key::Return, Control::action1);
        ASSERT_TRUE(game->playerIsActive);
        push(0);
    }
    // Brings the stick back to the middle, so the controller stays the last one used without
    // steering any further.
    void push(int id) {
        Input::feed(StickMoved{id, Control::leftStickUp, {0.5f, 0}});
        scene->seconds(0.5);
        Input::feed(StickMoved{id, Control::leftStickUp, {}});
        scene->seconds(0.5);
    }
    void press(int id, Control control) {
        for (const float value : {1.0f, 0.0f}) {
            Input::feed(ControlMoved{id, control, value});
            scene->frames(2);
        }
    }
    void lose(int id) {
        Input::feed(ControllerUnplugged{id});
        scene->seconds(0.5);
    }
    // Stops as soon as the pause ends, and after 300 frames at the latest, so a pause that never
    // ends fails the next check and does not hang the test.
    void wait() {
        for (int frame = 0; frame < 300 && game->gameIsPaused; ++frame) scene->frames();
        scene->seconds(0.5);
    }
    // The flag alone is not enough, because it is also set during the countdown; the panel tells
    // the two apart.
    bool isPaused() { return game->gameIsPaused && shows("PausedGamePanel"); }
};

TEST_F(ControllerThatGoesAway, PausesTheFlightThatItSteers) {
    fly();
    lose(1);
    EXPECT_FALSE(game->gameIsPaused) << "nobody held that one";
    lose(0);
    ASSERT_TRUE(isPaused());
    // The controller returns under a new id, 2. Plugging it in does not resume the flight by
    // itself; that takes a press.
    Input::feed(ControllerPlugged{2, ControllerModel::Unknown, "pad"});  // it is back
    scene->seconds(1);
    EXPECT_TRUE(isPaused());
    press(2, Control::action1);
    wait();
    EXPECT_FALSE(game->gameIsPaused);

    // The arrow key makes the keyboard the steering device, so the loss of controller 2 no longer
    // matters. The class name is needed because press(int, Control) hides the inherited press.
    ByHand::press(Key::RightArrow);
    lose(2);
    EXPECT_FALSE(game->gameIsPaused) << "the keys steer now";
}

TEST_F(ControllerThatGoesAway, LeavesAPauseAsItIs) {
    fly();
    press(0, Control::start);
    scene->seconds(0.5);
    ASSERT_TRUE(isPaused());
    lose(0);
    EXPECT_TRUE(isPaused());
    ByHand::press(Key::Escape);
    wait();
    EXPECT_FALSE(game->gameIsPaused) << "whoever goes on without it needs no second pause";

    // Controller 1 takes over the steering, so that its loss during the countdown concerns the
    // flight.
    push(1);
    press(1, Control::start);
    scene->seconds(0.5);
    press(1, Control::start);
    scene->seconds(1);
    ASSERT_TRUE(shows("ThreeTwoOneCountdown"));
    lose(1);
    // Long enough for the count to have run out, had it gone on without a controller.
    scene->seconds(4);
    EXPECT_TRUE(isPaused()) << "nobody would steer after the count";
}

TEST_F(ControllerThatGoesAway, PausesNoFlightThatAKeyBegins) {
    begin(Hand::controller);
    EconomyController::incrementWallet(10000);
    // The controller goes while the menu is up, and the key that then starts the flight shows that
    // somebody is there to steer. The loss must not be kept and pause the flight later.
    lose(0);
    ByHand::press(Key::Return);
    EXPECT_TRUE(game->playerIsActive && !game->gameIsPaused);

    Input::feed(ControllerPlugged{2, ControllerModel::Unknown, "pad"});
    // Moves the stick first, so that controller 2 is the one in use when it is pulled out during
    // the offer.
    push(2);
    EconomyController::setCurrentScore(1000);
    crash();
    ASSERT_TRUE(shows("ContinueBannerCoins"));
    lose(2);
    // Accepts the offer by key; the wallet filled above pays for it.
    ByHand::press(Key::Return);
    EXPECT_TRUE(game->playerIsActive && !game->gameIsPaused);
}

TEST_F(ControllerThatGoesAway, PausesAlsoInTheFrameInWhichEscapeIsReleased) {
    fly();
    Input::feed(KeyMoved{Key::Escape, true});
    scene->frames(2);
    Input::feed(KeyMoved{Key::Escape, false});
    // The release of Escape and the unplugging are fed with no frame between them, so both ask for
    // a pause in the same frame. If the second request undid the first, the countdown would start
    // and the flight would be running 5 seconds later.
    lose(0);
    scene->seconds(5);
    EXPECT_TRUE(isPaused());
}

TEST_F(ControllerThatGoesAway, HoldsTheOfferToContinue) {
    fly();
    EconomyController::incrementWallet(10000);
    EconomyController::setCurrentScore(1000);
    crash();
    ASSERT_TRUE(shows("ContinueBannerCoins"));
    lose(0);
    // The offer must still stand after 20 seconds without a controller, and a newly plugged one
    // can then accept it.
    scene->seconds(20);
    ASSERT_TRUE(shows("ContinueBannerCoins"));
    Input::feed(ControllerPlugged{2, ControllerModel::Unknown, "pad"});
    press(2, Control::action1);
    scene->seconds(1);
    EXPECT_TRUE(game->playerIsActive && !game->gameIsPaused);
}

/// By the remote, whose keys are arrows, one in their middle and one that leads back.
TEST_F(BackButtonHandlerTest, ATelevisionsBackKeyLeavesEveryMenu) {
    // Each row lists the buttons to press one after the other; rows with two lead into a panel
    // opened from another panel.
    const std::vector<const char*> ways[] = {
        {"FitoutTopButtons/options", "OptionsPanel/Room/Card/Rows/View/List/Language"},
        {"FitoutTopButtons/options", "OptionsPanel/Room/Card/Rows/View/List/Credits"},
        {"FitoutMiddleButtons/PilotButton", "Carousels/CharacterSelectName/Lines/nameButton"},
        {"FitoutMiddleButtons/BoostButton"},
        {"FitoutMiddleButtons/PrizeButton"},
        {"FitoutMiddleButtons/GoldPrizeButton"},
        {"FitoutBottomButtons/AchievementsButton"},
        {"FitoutBottomButtons/DailyMissions/Shown/Missions"},
        {"TicketsPanel/Tickets"},
    };
    launch({{"platform", "android"}, {"store", "google"}, {"television", "yes"}});
    press(Key::LeftArrow);
    // The name is read from the running game, after an arrow key has woken the navigation, and
    // serves as the place to come back to.
    const std::string hangar = inFront();
    for (const auto& way : ways) {
        SCOPED_TRACE(way.back());
        for (const char* button : way) {
            const std::string before = inFront();
            WidgetEvents::submit(game->menuController->object().find(button));
            scene->seconds(2);
            // Each button must bring another panel to the front. Otherwise the way back would pass
            // without having left the hangar.
            ASSERT_NE(inFront(), before);
        }
        // Stops once the hangar is in front, since a further Escape would act on the hangar
        // itself. Three presses are one more than the deepest way needs.
        for (int presses = 0; presses < 3 && inFront() != hangar; ++presses) press(Key::Escape, 1.5);
        ASSERT_EQ(inFront(), hangar);
    }
}

}  // namespace
}  // namespace game
