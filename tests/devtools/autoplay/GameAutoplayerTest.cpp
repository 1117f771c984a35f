/*
 * Lets the autoplayer work the whole game and checks what it touches. In normal play it steers by
 * simulated touches until its key is pressed, and it draws buttons by weight. With iskiodemo set
 * to yes it starts by itself, hands the flight over to a finger, comes back after some ten idle
 * seconds, leaves the options as they were and gets out of a panel that lacks a button. The draws
 * are checked by the lines they leave in the log.
 */
#include "devtools/autoplay/GameAutoplayer.h"

#include <fstream>
#include <map>
#include <sstream>

#include "devtools/autoplay/AttractMode.h"
#include "engine/data/Preferences.h"
#include "engine/interface/Button.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/DifficultyController.h"
#include "player/Health.h"
#include "ui/WholeGame.h"
#include "ui/input/TouchEventCollector.h"

namespace game {

class GameAutoplayerTest : public WholeGame {
protected:
    bool plays() { return game->autoPlayer->object().isActive(); }
    /// All that the options have changed on this device, and the difficulty.
    std::string settings() {
        // The settings are compared as the text of their file, so pending changes have to be
        // written out first.
        preferences().save();
        std::ostringstream all;
        all << std::ifstream(folder->path / ".preferences").rdbuf()
            << int(DifficultyController::instance()->currentDifficulty);
        return all.str();
    }
};

TEST_F(GameAutoplayerTest, TakesOffAndSteersUntilItsKeyIsPressed) {
    launch();
    game->autoPlayer->startAutoplayer();
    game->autoPlayer->startGameplay();
    scene->seconds(3);
    ASSERT_TRUE(game->playerIsActive);
    const Vector3 before = game->player->object().position();
    scene->seconds(3);
    EXPECT_GT(distance(before, game->player->object().position()), 0.5f);

    press(Key::Backquote, 0);
    // The step of the loop plays a frame after each check, so a touch in between would be noticed.
    for (int frame = 0; frame < 150; ++frame, scene->frames())
        ASSERT_FALSE(game->autoPlayer->eventCollector->touchIsDown);
}

TEST_F(GameAutoplayerTest, DrawsButtonsByTheirWeightAndNeverAVideo) {
    launch();
    ZDebug::SetLogLevel(LogLevel::All);
    // Puts the menu's own buttons out of play, so that the draws fall on the four added next.
    game->menuController->object().setActive(false);
    for (const char* name : {"Restart", "Share", "Other", "EarnCoinsButton"}) scene->object(name).add<Button>();
    game->autoPlayer->object().setActive(true);
    // No button has this name, so each call falls back to a random draw.
    for (int draw = 0; draw < 800; ++draw) game->autoPlayer->pressButtonWithName("no such button");
    // The shares are 2 to 1 to 5 and add up to the 800 draws, which leaves none for the video
    // button. The 60 is room for chance.
    for (const auto& [name, share] : std::map<std::string, int>{{"Restart", 200}, {"Share", 100}, {"Other", 500}}) {
        const std::string line = "pressRandom " + name;
        EXPECT_NEAR(std::ranges::count_if(scene->log, [&](auto& each) { return each.find(line) != each.npos; }), share,
                    60);
    }
    EXPECT_FALSE(scene->logged("pressRandom EarnCoinsButton"));
}

TEST_F(GameAutoplayerTest, AtAnExhibitionItHandsTheFlightToAFingerWithoutItsShield) {
    launch({{"iskiodemo", "yes"}});
    scene->seconds(4);
    EXPECT_FALSE(plays());
    for (int second = 0; second < 30 && !game->playerIsActive; ++second) scene->seconds(1);
    ASSERT_TRUE(game->playerIsActive);

    Input::feed(Touched{1, TouchPhase::began, {640, 200}});
    scene->frames(3);
    EXPECT_FALSE(plays());
    EXPECT_EQ(game->autoPlayer->playerHealth->maxShield, 0);
    EXPECT_TRUE(game->autoPlayer->eventCollector->touchIsDown);
    // Counted from here, the protection of the new pilot ends between 4.3 and 4.6 seconds.
    scene->seconds(4.3);
    EXPECT_TRUE(game->player->unbreakable) << "he finds his finger first";
    scene->seconds(0.3);
    EXPECT_FALSE(game->player->unbreakable);

    Input::feed(Touched{1, TouchPhase::ended, {640, 200}});
    // Ten idle seconds bring on the attract mode, and each key has to call it off. The second
    // round shows that the wait begins anew after a key.
    for (const Key key : {Key::LeftArrow, Key::Escape}) {
        scene->seconds(10.3);
        EXPECT_TRUE(AttractMode::started());
        press(key, 1);
        EXPECT_FALSE(plays()) << "a start that was about to come is called off";
    }
}

TEST_F(GameAutoplayerTest, AtAnExhibitionItNeverPressesTheGear) {
    launch({{"iskiodemo", "yes"}});
    ZDebug::SetLogLevel(LogLevel::All);
    // The gear has to be active, or its absence from the log below would prove nothing.
    ASSERT_TRUE(game->menuController->object().find("FitoutTopButtons/options")->isActive());
    game->autoPlayer->object().setActive(true);
    for (int draw = 0; draw < 300; ++draw) game->autoPlayer->pressRandomButton();
    EXPECT_TRUE(scene->logged("pressRandom Fly"));
    EXPECT_FALSE(scene->logged("pressRandom options"));
}

TEST_F(GameAutoplayerTest, AtAnExhibitionItLeavesTheOptionsAsAVisitorLeftThem) {
    launch({{"iskiodemo", "yes"}});
    const std::string rows = "OptionsPanel/Room/Card/Rows/View/List/";
    const std::vector<std::string> pages[] = {
        {},
        {},
        {},
        {},  // chance plays a part
        {rows + "Language"},
        {rows + "FireMode"},
        {rows + "Difficulty/Medium"},
        {rows + "Difficulty/Medium", "DifficultyPanel/Card/More/Details"},
        {rows + "Difficulty/Medium", "DifficultyPanel/Card/More/Info"},
    };
    for (const auto& page : pages) {
        SCOPED_TRACE(page.empty() ? "the first page" : page.back());
        tap("FitoutTopButtons/options");
        // Read once the options are open, so that opening them does not count as a change.
        const std::string before = settings();
        for (const std::string& button : page) tap(button);
        for (int second = 0; second < 60 && !shows("FitoutMiddleButtons"); ++second) scene->seconds(1);
        EXPECT_TRUE(shows("FitoutMiddleButtons"));
        EXPECT_EQ(settings(), before);
        scene->seconds(0.5);
    }
}

TEST_F(GameAutoplayerTest, AtAnExhibitionItFindsAWayOutWhereItsButtonIsMissing) {
    launch({{"iskiodemo", "yes"}});
    game->showPanelWithName("NotEnoughCurrencyPanel");
    scene->seconds(1);
    // With this button gone, the panel has to be closed some other way within 30 seconds.
    game->menuController->object().find("NotEnoughCurrencyPanel/Card/Hangar")->setActive(false);
    scene->seconds(30);
    EXPECT_FALSE(shows("NotEnoughCurrencyPanel"));
}

}  // namespace game
