/*
 * Plays the time between two flights and checks the prompts that may come there: requests to vote,
 * share or play elsewhere, the news of a version, and the errors of saving. The settings given to
 * launch decide which request or news is due; the tests then fly, crash, return to the hangar and
 * look at what shows and what was shared or opened.
 */
#include <gmock/gmock.h>

#include <fstream>

#include "ui/WholeGame.h"

namespace game {

/// What the player may meet between a flight and the next.
using PromptsTest = WholeGame;

TEST_F(PromptsTest, EachAnswerLeadsToTheHangar) {
    const std::pair phone{"store", "google"}, vote{"bundleVersion", "2.2.0"}, friends{"open_ui_tell_friend", "yes"},
        elsewhere{"open_ui_play_on_other_platform", "yes"};
    const struct {
        Settings settings;
        const char* button;
        std::size_t shared, opened;
    } rows[] = {
        {{phone, vote}, "VoteYes/Card/Yes", 1, 0},
        {{phone, vote}, "VoteYes/Card/No", 0, 0},
        {{phone, friends}, "TellYourFriends/Card/Yes", 1, 0},
        {{phone, friends}, "TellYourFriends/Card/No", 0, 0},
        {{phone, elsewhere, {"zoomly_steam_url", "example.org"}}, "PlayOnOtherPlatformPanel/Card/Yes", 0, 1},
        {{elsewhere, {"zoomly_appstore_url", "example.org"}}, "PlayOnOtherPlatformPanel/Card/IOS", 0, 1},
        {{elsewhere}, "PlayOnOtherPlatformPanel/Card/No", 0, 0},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.button);
        launch(row.settings);
        takeOff();
        crash();
        // Set by hand, so that the prompts need no real score.
        game->gotGoodScore = true;
        tap("GameOverMenu/Row/Restart");
        tap(row.button);
        // Where the game waits to hear how the sharing went, it is told false; the next flight
        // must start even so.
        if (sharing->done) sharing->done(false);
        scene->seconds(3);
        EXPECT_EQ(sharing->calls.size(), row.shared);
        EXPECT_EQ(browser->opened.size(), row.opened);
        takeOff();  // nothing is left in the way
        crash();
        tap("GameOverMenu/Row/Restart");
        EXPECT_TRUE(shows("FitoutMiddleButtons")) << "it does not ask again at once";
    }
}

TEST_F(PromptsTest, TheNewsOfAVersionShowOnce) {
    needsFirstTime = true;
    const std::pair on{"open_ui_whats_new", "yes"};
    launch();
    EXPECT_FALSE(shows("WhatsNewPanel"));
    launch({on, {"bundleVersion", "7.7.0"}});
    EXPECT_FALSE(shows("WhatsNewPanel")) << "nobody has written any";
    launch({on});
    EXPECT_TRUE(shows("WhatsNewPanel"));
    // The keys that close the news must not start a flight behind it.
    press(Key::UpArrow);
    press(Key::Return);
    EXPECT_FALSE(shows("WhatsNewPanel") || game->playerIsActive);
    // Started from the saved data this time, which remembers that the news has been shown.
    launch({on}, true);
    EXPECT_FALSE(shows("WhatsNewPanel"));
}

TEST_F(PromptsTest, AfterAFlightByKeysAClickBesideTheButtonsStartsNone) {
    launch();
    press(Key::I);
    press(Key::Return);
    ASSERT_TRUE(game->playerIsActive);
    crash();
    // The mouse moves first and then clicks on an empty spot; a button that the keys left selected
    // must not take the click.
    Input::feed(MouseMoved{{100, 300}, {40, 40}});
    scene->frames(3);
    touch({100, 300});
    scene->seconds(1);
    EXPECT_FALSE(game->playerIsActive);
}

TEST_F(PromptsTest, ThatTheDiskIsFullIsSaidInTheHangarAndNotInFlight) {
    launch();
    takeOff();
    // Three failures in flight must leave one message, not three: the single tap below has to
    // clear the screen.
    for (int save = 0; save < 3; ++save) {
        game->menuController->showNoSaveSpaceFailPanel(0);
        scene->seconds(1);
        EXPECT_FALSE(shows("SaveSpaceErrorPanel"));
    }
    crash();
    scene->seconds(2);
    EXPECT_FALSE(shows("SaveSpaceErrorPanel"));
    tap("GameOverMenu/Row/Restart", 3);
    EXPECT_TRUE(shows("SaveSpaceErrorPanel"));
    tap("SaveSpaceErrorPanel/Card/Yes");
    EXPECT_FALSE(shows("SaveSpaceErrorPanel") || shows("darkDrop"));
}

struct ClosedFolderTest : WholeGame {
    void connect(Outside&) override {
        log::listen([](auto&&...) {});  // each save is an error there
    }
};

TEST_F(ClosedFolderTest, ThatNothingCanBeSavedIsSaidBeforeAndAfterTheFirstFlight) {
    launch();
    const std::filesystem::path data = folder->path;
    // A plain file in the folder's place makes later saves below that path fail, even for a user
    // whom access rights would not stop. It has to be there before the restart, as the message is
    // expected right after it.
    std::filesystem::remove_all(data);
    std::ofstream(data) << "a file in the folder's place";
    launch({}, true);
    for (int visit = 0; visit < 2; ++visit) {
        ASSERT_TRUE(shows("SaveFolderErrorPanel")) << visit;
        EXPECT_THAT(textOf("SaveFolderErrorPanel/Card/Text"), testing::HasSubstr(data.string()));
        tap("SaveFolderErrorPanel/Card/Yes");
        EXPECT_FALSE(shows("SaveFolderErrorPanel") || shows("darkDrop"));
        takeOff();
        crash();
        tap("GameOverMenu/Row/Restart", 3);
    }
}

}  // namespace game
