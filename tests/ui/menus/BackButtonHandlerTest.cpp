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

}  // namespace game
