#include "ui/WholeGame.h"

namespace game {

using BackButtonHandlerTest = WholeGame;

TEST_F(BackButtonHandlerTest, EscapeAndTheStartButtonPauseAFlightAndNothingElse) {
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
        EXPECT_TRUE(game->gameIsPaused && shows("ThreeTwoOneCountdown"));
        ask();  // impatiently
        scene->seconds(2);
        EXPECT_FALSE(game->gameIsPaused || shows("PausedGamePanel"));
        crash();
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
    hit(Control::padLeft);
    EXPECT_TRUE(WidgetEvents::selected());
    hit(Control::start);
    EXPECT_TRUE(shows("QuitConfirmationPanel") && !scene->world.shouldQuit);
    hit(Control::action2);
    EXPECT_FALSE(shows("QuitConfirmationPanel"));
    EXPECT_TRUE(game->menuController->object().find("NavFrame")->isActive());
    hit(Control::action1);
    EXPECT_TRUE(game->playerIsActive);

    const SceneObject& ship = game->player->object();
    const float before = ship.position().x;
    hit(Control::leftStickLeft);
    EXPECT_LT(ship.position().x, before - 1);
    crash();
    scene->seconds(4);
    hit(Control::padUp);
    EXPECT_TRUE(WidgetEvents::selected()->isBelow(*game->menuController->object().find("Offers")));
}

}  // namespace game
