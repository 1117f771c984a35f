/*
 * Fills the boards and scores of the fake games service, drives the game by taps and flights, and
 * reads the labels back. The first tests cover the leaderboard panel: which ranks it lists, which
 * entry has the focus, and what happens when requests overlap or fail. The others set the score in
 * flight and look at the flag that announces the next rival. Scores meant for those flights are
 * handed over in beforeTheStart, so they are in place before launch() begins.
 */
#include "screens/records/LeaderboardPanel.h"

#include "services/OnlineGame.h"

namespace game {
namespace {

class LeaderboardPanelTest : public OnlineGame {
protected:
    /// Every twentieth is a friend.
    void fillBoard(int players, int ownRank) {
        // Scores fall by 100 a rank, from 6000 for rank 1 to 100 for rank 60. An ownRank of 0
        // marks no entry as the player's. The names open a tag that they never close, which the
        // panel must show as plain text.
        std::vector<GamesService::Rank>& board = games->boards["high_scores"];
        board.clear();
        for (int rank = 1; rank <= players; ++rank)
            board.push_back({"id",
                             "<b>Player " + std::to_string(rank),
                             rank,
                             6100 - 100 * rank,
                             rank == ownRank,
                             rank % 20 == 0,
                             {rank % 2 ? "goodguy_dog" : "nobody", "item_shield"}});
    }
    std::string ranks() {
        // A space follows each rank, so the expected strings end in one, and an empty board gives
        // "".
        std::string text;
        for (const auto& row : LeaderboardPanel::instance()->activeListings) text += row->rankText->text + ' ';
        return text;
    }
};

TEST_F(LeaderboardPanelTest, ShowsTheTopAndThePlayersNeighbours) {
    launch({{"store", "steam"}});
    // The list holds the top ten and three neighbours on either side of the player. For rank 12
    // these are 9 to 15, which join up with the top ten without repeating 9 and 10; for rank 50
    // they are 47 to 53, after a gap. Without a rank of his own the focus falls on the first
    // entry.
    const struct {
        int players, own;
        const char *ranks, *inFocus;
    } rows[] = {
        {60, 12, "1 2 3 4 5 6 7 8 9 10 11 12 13 14 15 ", "12"},
        {60, 50, "1 2 3 4 5 6 7 8 9 10 47 48 49 50 51 52 53 ", "50"},
        {1, 0, "1 ", "1"},
        {0, 0, "", ""},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.ranks);
        fillBoard(row.players, row.own);
        tap("FitoutTopButtons/Leaderboard/Scores", 1.5);
        EXPECT_EQ(ranks(), row.ranks);
        // An empty board has no focused entry, so the reference may be null in the checks below.
        const Ref<LeaderboardListing> focused = LeaderboardPanel::instance()->focusedEntry;
        EXPECT_EQ(focused ? focused->rankText->text : "", row.inFocus);
        EXPECT_TRUE(!focused || !focused->nameText->hasTags);
        tap("LeaderboardPanel/Card/Down", 0.5);
        press(Key::Escape, 2);
    }
}

TEST_F(LeaderboardPanelTest, OnlyTheBoardChosenLastAnswersAndFailuresAreSaid) {
    launch({{"store", "steam"}});
    fillBoard(60, 50);
    flyFor(24);
    EXPECT_THAT(games->calls, testing::Contains("reportRank high_scores 24 goodguy_cat_zoomly"));
    tap("GameOverMenu/Leaderboard/Scores");
    tap("LeaderboardPanel/Card/Friends", 0.3);
    // By fillBoard the friends are 20, 40 and 60; 50 is the player, who is listed among them.
    EXPECT_EQ(ranks(), "20 40 50 60 ");
    SceneObject& panel = LeaderboardPanel::instance()->object();
    panel.send("SetGlobal");  // its three answers would be the last to come
    scene->frames();
    panel.send("SetFriends");
    scene->seconds(0.3);
    EXPECT_EQ(ranks(), "20 40 50 60 ");

    // From here on requests fail. The error panel has to be answered before the info button is
    // tapped, and Escape must still lead back to the game over menu.
    games->error = "no network";
    tap("LeaderboardPanel/Card/Ball", 1);
    tap("LeaderboardErrorPanel/Card/Yes", 1);
    tap("LeaderboardPanel/Card/Info", 1);
    tap("LeaderboardInfoPanel/Card/Yes", 1);
    press(Key::Escape, 2);
    EXPECT_TRUE(shows("GameOverMenu"));
}

TEST_F(LeaderboardPanelTest, RivalsDropByInFlightFromTheLowestUp) {
    // The scores are out of order on purpose: the rivals must still come from the lowest up.
    beforeTheStart = [&] { games->scores = {{"Cleo", 5000000}, {"Ann", 100}, {"Bo", 101}}; };
    launch({{"platform", "android"}});
    // Leaves only the rivals listed above; otherwise characters such as Biscuit or Zoomly could
    // drop by too.
    EnvironmentController::addEnvironmentValueForKey("no", "show fake character scores");
    flyFor(3);
    tap("GameOverMenu/Row/Restart", 3);
    takeOff();
    game->gameIsPaused = true;  // nobody is to score but the test
    // An empty result means that the flag is hidden, not that its text is empty.
    const auto rival = [&](int score, double wait) {
        EconomyController::setCurrentScore(score);
        scene->seconds(wait);
        const bool isIn = game->menuController->object().find("FriendBanners/Rival/Flag")->isActive();
        return isIn ? textOf("FriendBanners/Rival/Flag/Text") : "";
    };
    // No flag is up at 75, while one more point brings Bo. At 101 his score is reached and the
    // flag goes. Cleo shows up ten points ahead of her 5000000.
    EXPECT_EQ(rival(75, 0.5), "");
    EXPECT_EQ(rival(76, 4.5), "Bo 101");
    EXPECT_EQ(rival(101, 1.5), "");
    EXPECT_EQ(rival(4999990, 0.5), "Cleo 5000000");
}

TEST_F(LeaderboardPanelTest, NobodyMeetsHimself) {
    launch();
    const SceneObject& flag = *game->menuController->object().find("FriendBanners/Rival/Flag");
    // Each score lies 20 below that of the expected rival: 130 for 150, 100 for 120. The gold
    // variant must meet the same rival as the plain cat.
    const struct {
        const char* pilot;
        int score;
        const char* rival;
    } flights[] = {{"goodguy_cat_zoomly", 130, "Biscuit 150"},
                   {"goodguy_dog", 100, "Zoomly 120"},
                   {"goodguy_cat_zoomly_gold", 130, "Biscuit 150"}};
    for (const auto& flight : flights) {
        EconomyController::unlockItem(flight.pilot);
        game->choosePilot(flight.pilot);
        game->showFitOutScreen(false);  // from the carousel
        scene->seconds(1);
        takeOff();
        EconomyController::setCurrentScore(flight.score);
        scene->seconds(2.5);
        EXPECT_TRUE(flag.isActive());
        EXPECT_EQ(textOf("FriendBanners/Rival/Flag/Text"), flight.rival) << flight.pilot;
        EconomyController::setCurrentScore(0);  // or a new level would be celebrated
        endFlight();
        tap("GameOverMenu/Row/Restart", 3);
    }
}

TEST_F(LeaderboardPanelTest, NoFurtherRivalComesOnceTheFlightIsOver) {
    beforeTheStart = [&] { games->scores = {{"Ann", 101}, {"Bo", 110}}; };
    launch({{"platform", "android"}});
    EnvironmentController::addEnvironmentValueForKey("no", "show fake character scores");
    flyFor(3);
    tap("GameOverMenu/Row/Restart", 3);
    takeOff();
    const SceneObject& flag = *game->menuController->object().find("FriendBanners/Rival/Flag");
    EconomyController::setCurrentScore(99);
    scene->seconds(4);
    EXPECT_EQ(textOf("FriendBanners/Rival/Flag/Text"), "Ann 101");
    EXPECT_TRUE(flag.isActive());
    // 105 is past Ann's 101 and only 5 short of Bo's 110, so Bo would be next. The crash follows
    // after 0.3 s, and no flag may be up then.
    EconomyController::setCurrentScore(105);
    scene->seconds(0.3);
    crash();
    EXPECT_FALSE(flag.isActive());
}

}  // namespace
}  // namespace game
