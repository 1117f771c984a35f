#include "engine/data/Preferences.h"
#include "engine/interface/Image.h"
#include "engine/interface/ScrollView.h"
#include "engine/sound/MixerGroup.h"
#include "foundation/NotificationServer.h"
#include "gameflow/DifficultyController.h"
#include "player/MovementTouchControl.h"
#include "ui/WholeGame.h"
#include "ui/input/ControllerSupportManager.h"
#include "ui/input/PanelUINavigation.h"
#include "ui/language/LocalizationController.h"
#include "world/LODController.h"
#include "world/cameras/CameraAnimator.h"
#include "world/sound/SoundController.h"
#include "world/sound/SoundLibrary.h"

namespace game {
namespace {

ENUM(Hand, finger, mouse, keys, controller);

const std::string kRows = "OptionsPanel/Room/Card/Rows/View/List/";

/// A player who has only one way to work the menus.
class OptionsTest : public WholeGame {
protected:
    void begin(Hand chosen, const Settings& settings = {}, bool again = false) {
        hand = chosen;
        launch(settings, again);
        if (hand == Hand::controller) Input::feed(ControllerPlugged{0, ControllerModel::Unknown, "pad"});
        if (hand >= Hand::keys) step(MoveDirection::left);  // the first press only brings the focus
    }
    Ref<SceneObject> find(const std::string& path) { return game->menuController->object().find(path); }
    std::string inFocus() { return PanelUINavigation::active() ? PanelUINavigation::current()->object().name : ""; }

    void choose(const std::string& path) {
        const Ref<SceneObject> widget = find(path);
        ASSERT_TRUE(widget && widget->isActive()) << path;
        if (hand >= Hand::keys) {
            walkTo(*widget);
            ASSERT_EQ(WidgetEvents::selected(), widget) << path;
            hit(Key::Return, Control::action1);
        } else {
            scrollTo(*widget);
            click(middleOf(*widget));
        }
        scene->seconds(0.7);
    }
    void goBack(const std::string& button = "") {
        if (hand < Hand::keys) return choose(button);
        hit(Key::Escape, Control::action2);
        scene->seconds(0.7);
    }

    static Vector2 middleOf(const SceneObject& widget) {
        const auto corners = widget.component<WidgetRect>()->worldCorners();
        return {(corners[0].x + corners[2].x) / 2, (corners[0].y + corners[2].y) / 2};
    }
    void click(Vector2 place) {
        if (hand == Hand::finger) return touch(place);
        Input::feed(MouseMoved{place, {5, 5}});
        scene->frames(2);
        for (const bool down : {true, false}) {
            Input::feed(MousePressed{MouseButton::left, down});
            scene->frames(2);
        }
    }
    void scrollTo(const SceneObject& widget) {
        const Ref<ScrollView> list = widget.componentAbove<ScrollView>();
        if (!list) return;
        const Vector2 from = middleOf(list->object()), way{0, from.y - middleOf(widget).y};
        if (hand == Hand::mouse) {
            Input::feed(MouseMoved{from, {5, 5}});
            Input::feed(WheelTurned{{0, -way.y / list->wheelStep}});
        } else if (way.length() > 200) {
            Input::feed(Touched{1, TouchPhase::began, from});
            scene->frames();
            Input::feed(Touched{1, TouchPhase::moved, from + way});
            scene->seconds(1.2);  // until it has no swing left
            Input::feed(Touched{1, TouchPhase::ended, from + way});
        }
        scene->frames(3);
    }
    void hit(Key key, Control control) {
        if (hand != Hand::controller) return press(key, 0);
        for (const float value : {1.0f, 0.0f}) {
            Input::feed(ControlMoved{0, control, value});
            scene->frames(2);
        }
    }
    void step(MoveDirection way) {
        constexpr Key keys[] = {Key::LeftArrow, Key::UpArrow, Key::RightArrow, Key::DownArrow};
        constexpr Control controls[] = {Control::padLeft, Control::leftStickUp, Control::padRight, Control::padDown};
        hit(keys[int(way)], controls[int(way)]);
    }
    /// As a player does: always towards where he sees it.
    void walkTo(const SceneObject& widget) {
        using enum MoveDirection;
        for (int i = 0; i < 20 && WidgetEvents::selected() && WidgetEvents::selected() != &widget; ++i) {
            const Vector2 gap = middleOf(widget) - middleOf(*WidgetEvents::selected());
            step(std::fabs(gap.y) > 20 ? (gap.y > 0 ? up : down) : (gap.x > 0 ? right : left));
        }
    }

    Hand hand = Hand::finger;
};

class OptionsByHandTest : public OptionsTest, public testing::WithParamInterface<Hand> {};
INSTANTIATE_TEST_SUITE_P(, OptionsByHandTest, testing::Values(Hand::finger, Hand::mouse, Hand::keys, Hand::controller),
                         [](const auto& row) { return nameOf(row.param); });

TEST_P(OptionsByHandTest, EveryScreenIsReachedAndLeft) {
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
    EconomyController::incrementWallet(7);
    choose("QuitConfirmationPanel/Card/Yes");
    EXPECT_TRUE(scene->world.shouldQuit);
    launch({}, true);
    EXPECT_EQ(EconomyController::playerWallet(), 7);
}

TEST_F(OptionsTest, EachChoiceWorksAtOnceAndAfterARestart) {
    begin(Hand::keys);
    choose("FitoutTopButtons/options");
    for (const char* row : {"Sound/On", "Sound/Off", "Sound/On", "Music/On", "Difficulty/Medium"}) choose(kRows + row);
    EXPECT_EQ(WidgetEvents::selected()->name, "Medium");
    choose("DifficultyPanel/Card/Levels/Easy");
    choose("DifficultyPanel/Card/More/Details");
    for (int i = 0; i < 3; ++i) choose("DifficultyDetailPanel/Card/Levels/Next");
    EXPECT_EQ(WidgetEvents::selected()->name, "Previous") << "there is no fifth level";
    choose("DifficultyDetailPanel/Card/Play");
    choose(kRows + "Language");
    choose("LanguagesPanel/Card/French");
    choose(kRows + "Steering/Direct");
    choose(kRows + "FireMode");
    choose("FireModePanel/Card/Modes/Missiles");
    goBack();
    walkTo(*find(kRows + "Sensitivity/Slider"));
    for (int i = 0; i < 7; ++i) step(MoveDirection::right);
    for (const char* row : {"Shake/On", "Explosions/High", "Explosions/Medium"}) choose(kRows + row);
    goBack();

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
    EXPECT_EQ(textOf("KeyboardControls/Card/Down/Value"), "??");
    goBack();
    EXPECT_EQ(textOf("KeyboardControls/Card/Down/Value"), "Down arrow");
    ASSERT_EQ(inFocus(), "KeyboardControls");

    choose("KeyboardControls/Card/Down");
    Input::feed(KeyMoved{Key::S, true});
    scene->seconds(0.2);
    press(Key::S, 0);
    EXPECT_EQ(WidgetEvents::selected()->name, "Down");

    hand = Hand::finger;
    choose("KeyboardControls/Card/Up");
    choose("KeyboardControls/Card/Fire");
    EXPECT_EQ(textOf("KeyboardControls/Card/Up/Value"), "Up arrow");
    goBack("TopButtons/LanguageBackButton/LanguageBack");
    ASSERT_EQ(inFocus(), "OptionsPanel");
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
    for (const char* next : {"OptionsPanel", "GameOverMenu", "FitoutMiddleButtons"}) {
        press(Key::Escape, 2);
        EXPECT_EQ(inFocus(), next);
    }
}

}  // namespace
}  // namespace game
