/*
 * Walks through the options the way a player does and checks what the choices change, now and
 * after a restart. A test calls begin with the hand to play by, moves between panels with choose
 * and goBack, and compares the focus, the rows that show and the controllers behind them. The
 * choices of a test build on each other, so their order counts. A launch or begin whose last
 * argument is true takes over what the run before it saved.
 */
#include <gmock/gmock.h>

#include "engine/data/Preferences.h"
#include "engine/interface/Image.h"
#include "engine/interface/ScrollView.h"
#include "engine/sound/MixerGroup.h"
#include "foundation/NotificationServer.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/MovementTouchControl.h"
#include "screens/options/DifficultyDetailPanel.h"
#include "ui/ByHand.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/language/LocalizationController.h"
#include "world/LODController.h"
#include "world/cameras/CameraAnimator.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"
#include "world/sound/SoundLibrary.h"

namespace game {
namespace {

const std::string kRows = "OptionsPanel/Room/Card/Rows/View/List/";

class OptionsTest : public ByHand {};

class OptionsByHandTest : public OptionsTest, public testing::WithParamInterface<Hand> {};
INSTANTIATE_TEST_SUITE_P(, OptionsByHandTest, testing::Values(Hand::finger, Hand::mouse, Hand::keys, Hand::controller),
                         [](const auto& row) { return nameOf(row.param); });

TEST_P(OptionsByHandTest, EveryScreenIsReachedAndLeft) {
    // Each row sets out from where the row before it ended, so rows can't be moved or dropped
    // alone. leadsTo is the panel that must hold the focus afterwards; goesBack picks goBack over
    // choose. Going back in the hangar itself asks whether to quit, hence the first Quit row with
    // true.
    const struct {
        std::string button;
        bool goesBack;
        const char* leadsTo;
    } walk[] = {
        {"FitoutTopButtons/options", false, "OptionsPanel"},
        {kRows + "Difficulty/Medium", false, "DifficultyPanel"},
        {"DifficultyPanel/Card/More/Details", false, "DifficultyDetailPanel"},
        {"TopButtons/DifficultyDetailBackButton/backbutton", true, "DifficultyPanel"},
        {"DifficultyPanel/Card/More/Info", false, "DifficultyInfoPanel"},
        {"DifficultyInfoPanel/Card/Yes", true, "DifficultyPanel"},
        {"TopButtons/DifficultyBackButton/backbutton", false, "OptionsPanel"},
        {kRows + "Language", false, "LanguagesPanel"},
        {"TopButtons/LanguageBackButton/LanguageBack", true, "OptionsPanel"},
        {kRows + "FireMode", false, "FireModePanel"},
        {"TopButtons/FireModeBackButton/backbutton", true, "OptionsPanel"},
        {kRows + "Keys", false, "KeyboardControls"},
        {"TopButtons/LanguageBackButton/LanguageBack", true, "OptionsPanel"},
        {kRows + "Video", false, "VideoOptions"},
        {"VideoOptions/Card/Fullscreen/TurnOn", false, "VideoOptions"},
        {"TopButtons/LanguageBackButton/LanguageBack", true, "UnappliedVideoOptionsPanel"},
        {"UnappliedVideoOptionsPanel/Card/No", true, "OptionsPanel"},
        {kRows + "Credits", false, "CreditsPanel"},
        {"TopButtons/CreditsBackButtonToFitout/backbutton", true, "OptionsPanel"},
        {"TopButtons/OptionsBackButtonToFitout/backbutton", true, "FitoutMiddleButtons"},
        {"FitoutTopButtons/Quit", true, "QuitConfirmationPanel"},
        {"QuitConfirmationPanel/Card/No", true, "FitoutMiddleButtons"},
        {"FitoutTopButtons/Quit", false, "QuitConfirmationPanel"},
    };
    begin(GetParam());
    for (const auto& row : walk) {
        row.goesBack ? goBack(row.button) : choose(row.button);
        ASSERT_EQ(inFocus(), row.leadsTo) << row.button;
        ASSERT_FALSE(scene->world.shouldQuit || game->playerIsActive) << row.button;
    }
    // Money earned right before the end shows whether quitting saves: the wallet must read 7 again
    // in the next run.
    EconomyController::incrementWallet(7);
    choose("QuitConfirmationPanel/Card/Yes");
    EXPECT_TRUE(scene->world.shouldQuit);
    launch({}, true);
    EXPECT_EQ(EconomyController::playerWallet(), 7);
}

TEST_F(OptionsTest, TheRadioOfTheHangarGoesOnWhenSoundIsBack) {
    begin(Hand::finger);
    // Counts the sources that play a loop at this moment, so it has to be called anew after each
    // switch.
    const auto loops = [] {
        return std::ranges::count_if(SoundController::instance()->effectSources,
                                     [](const auto& source) { return source->isPlaying() && source->isLooping(); });
    };
    const auto before = loops();
    // Without a loop to begin with, the comparisons below would hold as 0 == 0 and prove nothing.
    EXPECT_GT(before, 0);
    choose("FitoutTopButtons/options");
    for (int time = 0; time < 2; ++time) {
        // The buttons are named after the state they show, not the one they lead to: pressing On
        // silences the loops, and Off then stands in its place.
        choose(kRows + "Sound/On");
        EXPECT_EQ(loops(), 0);
        choose(kRows + "Sound/Off");
        EXPECT_EQ(loops(), before);
    }
}

TEST_F(OptionsTest, TheListFollowsTheFocusDownAndUpAgain) {
    for (const Hand each : {Hand::keys, Hand::controller}) {
        SCOPED_TRACE(nameOf(each));
        begin(each);
        choose("FitoutTopButtons/options");
        const Ref<ScrollView> list = find("OptionsPanel/Room/Card/Rows")->component<ScrollView>();
        const Rect view = list->viewport()->rect();
        // Steps up to 14 times one way and gives the number of different widgets met, stopping
        // early once the focus leaves the list. Each widget must lie within the viewport after 0.2
        // seconds, the time the list has to scroll after the focus.
        const auto walk = [&](MoveDirection way) {
            std::set<std::string> seen;
            for (int i = 0; i < 14; ++i) {
                step(way);
                scene->seconds(0.2);
                const SceneObject& widget = *WidgetEvents::selected();
                if (!widget.isBelow(list->object())) break;
                const float y = list->viewport()->object().toLocal(widget.position()).y;
                EXPECT_TRUE(y > view.y && y < view.top()) << widget.path();
                // The row's name goes in as well, because buttons such as On occur in several rows
                // and would otherwise count once.
                seen.insert(widget.parent()->name + "/" + widget.name);
            }
            return seen.size();
        };
        // At least ten widgets have to be met, or a walk that left the list at once would pass
        // unseen.
        EXPECT_GT(walk(MoveDirection::down), 9u);
        EXPECT_LT(list->verticalPosition(), 0.1f);
        EXPECT_GT(walk(MoveDirection::up), 9u);
        EXPECT_GT(list->verticalPosition(), 0.9f);
    }
}

TEST_F(OptionsTest, EachChoiceWorksAtOnceAndAfterARestart) {
    begin(Hand::keys);
    choose("FitoutTopButtons/options");
    // Three presses leave the sound off (off, on, off) and one leaves the music off; the last
    // opens the difficulty panel.
    for (const char* row : {"Sound/On", "Sound/Off", "Sound/On", "Music/On", "Difficulty/Medium"}) choose(kRows + row);
    EXPECT_EQ(WidgetEvents::selected()->name, "Medium");
    choose("DifficultyPanel/Card/Levels/Easy");
    choose("DifficultyPanel/Card/More/Details");
    const DailyMissionController& missions = *DailyMissionController::instance();
    // The measure for the promises: if a win gave 2 tickets on Easy and 5 on Hard, the text for
    // Hard would have to say 3 extra.
    const int onEasy = missions.ticketsForAWin();
    for (const DifficultyLevel level : {DifficultyLevel::Medium, DifficultyLevel::Hard, DifficultyLevel::Extreme}) {
        step(MoveDirection::right);
        // Read before the level is changed, so the panel has to work out its promise while another
        // level is still in force.
        const std::string promise = DifficultyDetailPanel::instance()->description->text;
        DifficultyController::instance()->changeDifficulty(level);
        EXPECT_THAT(promise, testing::HasSubstr(std::to_string(missions.ticketsForAWin() - onEasy) + " extra"));
    }
    // Back to Easy by hand, so the Extreme expected below can only come from choosing the level in
    // the panel.
    DifficultyController::instance()->changeDifficulty(DifficultyLevel::Easy);
    step(MoveDirection::right);  // there is no fifth level
    choose("DifficultyDetailPanel/Card/Levels");
    choose(kRows + "Language");
    choose("LanguagesPanel/Card/French");
    choose(kRows + "Steering/Direct");
    choose(kRows + "FireMode");
    choose("FireModePanel/Card/Modes/Missiles");
    goBack();
    walkTo(*find(kRows + "Sensitivity/Slider"));
    for (int i = 0; i < 7; ++i) step(MoveDirection::right);
    // Explosions go down one grade with each press, from High over Medium to Low.
    for (const char* row : {"Shake/On", "Explosions/High", "Explosions/Medium"}) choose(kRows + row);
    goBack();

    // The same checks run on the live game and on a new one started from what was saved. Each
    // round ends with the options open, which the language checks after the loop rely on.
    for (const bool restarted : {false, true}) {
        SCOPED_TRACE(restarted);
        if (restarted) begin(Hand::keys, {}, true);
        EXPECT_FALSE(SoundController::instance()->soundIsOn);
        EXPECT_EQ(SoundController::instance()->library->musicGroup->gain(), 0);
        EXPECT_EQ(DifficultyController::instance()->currentDifficulty, DifficultyLevel::Extreme);
        EXPECT_EQ(LocalizationController::instance()->currentLanguage, SystemLanguage::French);
        EXPECT_TRUE(ControllerSupportManager::instance()->fireIsReversed());
        EXPECT_FLOAT_EQ(EconomyController::playerFloatForKey("controllerSensitivity", 1), 1.55f);
        EXPECT_TRUE(findComponent<MovementTouchControl>()->relativeControlMode);
        const Ref<CameraAnimator> camera = findComponent<CameraAnimator>();
        const Vector3 atRest = camera->object().position();
        post("cameraShakeNotification");
        scene->frames(4);
        EXPECT_EQ(camera->object().position(), atRest);
        EXPECT_EQ(LODController::instance()->explosionQuality, DeviceQualityLevel::Low);
        choose("FitoutTopButtons/options");
        for (const char* row : {"Sound/Off", "Music/Off", "Difficulty/Extreme", "Steering/Relative",
                                "FireMode/Missiles", "Shake/Off", "Explosions/Low"})
            EXPECT_TRUE(find(kRows + row)->isActive()) << row;
    }
    choose(kRows + "Language");
    EXPECT_TRUE(find("LanguagesPanel/Card/French/Sign")->isActive());
    EXPECT_FALSE(find("LanguagesPanel/Card/English/Sign")->isActive());
}

TEST_F(OptionsTest, AKeyIsChosenAnewAndNothingElseHearsIt) {
    begin(Hand::keys);
    choose("FitoutTopButtons/options");
    choose(kRows + "Keys");
    choose("KeyboardControls/Card/Down");
    press(Key::Space, 0);  // fires already
    // Space belongs to Fire, so it is refused and the row goes on waiting for a key.
    EXPECT_EQ(textOf("KeyboardControls/Card/Down/Value"), "??");
    // Going back while a key is awaited ends only the waiting: the old key returns and the panel
    // stays.
    goBack();
    EXPECT_EQ(textOf("KeyboardControls/Card/Down/Value"), "Down arrow");
    ASSERT_EQ(inFocus(), "KeyboardControls");

    choose("KeyboardControls/Card/Down");
    // S is held for a while after it was taken, and must not move the focus on as well.
    Input::feed(KeyMoved{Key::S, true});
    scene->seconds(0.2);
    press(Key::S, 0);
    EXPECT_EQ(WidgetEvents::selected()->name, "Down");

    hand = Hand::finger;
    choose("KeyboardControls/Card/Up");
    // Choosing a second row gives up the first, which falls back to its old key.
    choose("KeyboardControls/Card/Fire");
    EXPECT_EQ(textOf("KeyboardControls/Card/Up/Value"), "Up arrow");
    goBack("TopButtons/LanguageBackButton/LanguageBack");
    ASSERT_EQ(inFocus(), "OptionsPanel");
    // Leaving the panel ended the wait for Fire, so Q must bind nothing; Fire is still Space after
    // the restart.
    press(Key::Q, 0);

    launch({}, true);
    InputModuleActions& actions = *ControllerSupportManager::instance()->PlayerActions;
    EXPECT_TRUE(actions.FlyDown.isBoundTo(Key::S));
    EXPECT_TRUE(actions.Fire.isBoundTo(Key::Space));
}

TEST_F(OptionsTest, TheBackKeyOfAPhoneGoesBackAndLeavesFromTheHangar) {
    begin(Hand::finger, {{"platform", "android"}, {"store", "google"}});
    EXPECT_FALSE(find("FitoutTopButtons/Quit")->isActive());
    choose("FitoutTopButtons/options");
    EXPECT_FALSE(find(kRows + "Keys")->isActive());
    choose(kRows + "Difficulty/Medium");
    choose("DifficultyPanel/Card/More/Info");
    for (const char* next : {"DifficultyPanel", "OptionsPanel", "FitoutMiddleButtons"}) {
        press(Key::Escape, 0.7);
        EXPECT_EQ(inFocus(), next);
        EXPECT_FALSE(scene->world.shouldQuit);
    }
    press(Key::Escape, 0);
    EXPECT_TRUE(scene->world.shouldQuit);
}

TEST_F(OptionsTest, EscapeLeadsFromAFlightsOptionsToItsScoreAndOnToTheHangar) {
    begin(Hand::mouse);
    const auto cursorShows = [&] { return find("FlightCursor")->component<Image>()->isEnabled(); };
    choose("FitoutMiddleButtons/Fly");
    scene->seconds(0.5);
    EXPECT_TRUE(cursorShows() && !Screen::pointerIsShown() && Screen::pointerIsConfined());
    crash();
    EXPECT_TRUE(!cursorShows() && Screen::pointerIsShown() && !Screen::pointerIsConfined());
    choose("GameOverMenu/Row/options");
    choose(kRows + "Credits");
    // Opened after a crash, the options lead back to the score and not straight to the hangar.
    for (const char* next : {"OptionsPanel", "GameOverMenu", "FitoutMiddleButtons"}) {
        press(Key::Escape, 2);
        EXPECT_EQ(inFocus(), next);
    }
}

}  // namespace
}  // namespace game
