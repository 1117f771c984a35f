/*
 * Runs the whole game and checks what it shows beside its menus: a list of further games filled
 * from a feed, a hint at a button, and two adverts for an exhibition. Launch options switch on
 * what a test needs. Objects are then found by their path below the menu controller and driven by
 * messages.
 */
#include <limits>

#include "engine/draw/Texture.h"
#include "screens/sidepanels/MoreGamesPanel.h"
#include "services/feed/GameEntity.h"
#include "ui/WholeGame.h"

namespace game {

namespace {

class SidePanels : public WholeGame {
protected:
    Ref<SceneObject> at(const std::string& path) { return game->menuController->object().find(path); }
};

TEST_F(SidePanels, TheFeedCanNeitherOpenAFileNorBurstABanner) {
    launch({{"open_ui_more_game", "yes"}});
    std::vector<GameEntity> games(4);
    for (GameEntity& each : games) each.adType = "Game";
    // Two of the four entries survive: the second is hidden and the third has an unknown type. So
    // banner /1 below is games[0] and banner /2 is games[3].
    games[0].btnLink = "https://example.org/game";
    // The first event ended long ago and the second lasts up to the largest 32-bit number, so
    // "Now" must be the one shown.
    games[0].events = {{"Over", "1", "2"}, {"Now", "1", "2147483647"}};
    games[1].hide = "yes";
    games[2].adType = "GAME ";
    games[3].btnLink = "file:///etc/passwd";
    games[3].bgImg = Assets::current().get<Texture>("postcard");
    // Count, rotation and colour are all unusable, yet the background must come out 2 * 572 = 1144
    // wide.
    games[3].bgTileCount = -3;
    games[3].bgTileRotation = std::numeric_limits<float>::infinity();
    games[3].bgColour = "#12z";
    MoreGamesPanel::instance()->Populate(games);
    game->menuController->showMoreGames();
    scene->seconds(1);

    const std::string list = "MoreGamesPanel/Room/Card/Rows/View/List";
    ASSERT_EQ(at(list)->children().size(), 2u);
    EXPECT_EQ(textOf((list + "/1/Inside/Text").c_str()), "Now");
    const Ref<SceneObject> background = at(list + "/2/Inside/Background");
    EXPECT_NEAR(background->component<WidgetRect>()->width() * background->localScale().x, 2 * 572, 1);
    // Both banners are pressed, but only the https link may reach the browser.
    for (const char* banner : {"/1", "/2"}) at(list + banner)->send("GoToLink");
    EXPECT_EQ(browser->opened, std::vector<std::string>{"https://example.org/game"});
}

TEST_F(SidePanels, AHintComesEveryThirdFlightUntilItsButtonIsPressed) {
    needsFirstTime = true;
    launch();
    // The flights add up from call to call: the hint is there at the start, gone after two flights
    // and back after the third. Once the button is pressed, three more do not bring it back.
    const auto hintsAfter = [&](int flights) {
        for (int i = 0; i < flights; ++i) {
            takeOff();
            crash();
            tap("GameOverMenu/Row/Restart", 2.5);
        }
        return at("FitoutBottomButtons/AchievementsButton/Hint")->isActive();
    };
    EXPECT_TRUE(hintsAfter(0));
    EXPECT_FALSE(hintsAfter(2));
    EXPECT_TRUE(hintsAfter(1));
    at("FitoutBottomButtons/AchievementsButton")->send("buttonPressed");
    EXPECT_FALSE(hintsAfter(3));
}

TEST_F(SidePanels, AnExhibitionShowsTwoDifferentThingsAsTheyAreWritten) {
    launch({{"iskiodemo", "yes"}});
    game->menuController->KioModeHidePolaroidShowMerch();
    scene->seconds(1.5);
    // Equal titles would merge into one in a set, so a size of 2 proves them different. Sets are
    // also sorted, as includes requires.
    const std::set<std::string> titles{textOf("MerchAdLeft/Card/Title"), textOf("MerchAdRight/Card/Title")};
    EXPECT_EQ(titles.size(), 2u);
    EXPECT_TRUE(std::ranges::includes(std::set<std::string>{"Pin", "Postcard", "Poster"}, titles));
}

}  // namespace

}  // namespace game
