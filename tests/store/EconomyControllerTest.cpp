/*
 * Covers the player's purse, scores, tickets and unlocks, and how they are kept on disk. Launching
 * again on the same folder stands for a restart: what was saved returns and the rest is lost.
 * Further tests remove the storage, the folder or the free space, merge a second save on Android,
 * and move the clock past the end of a loan. Keys and item ids are often read back in another case
 * than they were written, since both are matched without regard to it.
 */
#include "store/EconomyController.h"

#include <gmock/gmock.h>

#include "engine/services/RecordedServices.h"
#include "store/EconomyScene.h"

namespace game {
namespace {

using Economy = EconomyController;
constexpr int kMost = std::numeric_limits<int>::max();

class EconomyControllerTest : public EconomyScene {};

TEST_F(EconomyControllerTest, BringsEverythingBackAfterARestart) {
    Economy::incrementWallet(250);
    Economy::incrementGoldenTickets(7, "test", false);
    Economy::setCurrentScore(1000);
    Economy::syncTopScore();
    Economy::setCurrentBallScore(30);
    Economy::syncTopBallScore();
    Economy::incrementTotalKills(4);
    Economy::incrementTotalDeaths(2);
    Economy::incremenTotalPlaySeconds(1.5f);
    Economy::freeGiftDidActivate();
    Economy::unlockItem("Item_Shield");
    Economy::setPlayerFloatForKey("some key", 0.25f);
    Economy::save();
    // Comes after the save, so it must be gone after the restart: the wallet is 250 again, not
    // 251.
    Economy::incrementWallet(1);

    launch();
    EXPECT_EQ(Economy::playerWallet(), 250);
    // The wallet is also published among the environment values, where configuration can read it.
    EXPECT_EQ(EnvironmentController::intForKey("playerwallet"), 250);
    EXPECT_EQ(Economy::playerGoldenTickets(), 7);
    EXPECT_EQ(Economy::playerTopScore(), 1000);
    EXPECT_EQ(Economy::maxBallScore(), 30);
    EXPECT_EQ(Economy::playerTotalKills(), 4);
    // The four kills count for the total and as the best run, but the new run starts at zero.
    EXPECT_EQ(Economy::playerTopKills(), 4);
    EXPECT_EQ(Economy::playerKills(), 0);
    EXPECT_EQ(Economy::playerDeaths(), 2);
    EXPECT_EQ(Economy::totalPlaySeconds(), 1.5f);
    EXPECT_EQ(Economy::playerTotalFreeGifts(), 1);
    EXPECT_TRUE(Economy::itemIsUnlocked("item_shield"));
    EXPECT_EQ(Economy::playerFloatForKey("Some Key"), 0.25f);
}

TEST_F(EconomyControllerTest, BeforeItIsLoadedReadersGetTheirDefaults) {
    // Without its storage the controller must drop writes and answer reads with the caller's
    // default instead of failing.
    economy->stateHolder.reset();
    Economy::setPlayerStringForKey("name", "x");
    EXPECT_EQ(Economy::playerStringForKey("name"), "");
    EXPECT_EQ(Economy::playerIntForKey("count", 3), 3);
    // Counts from zero and returns 1, though nothing is kept.
    EXPECT_EQ(Economy::incrementPlayerIntForKey("count", 1), 1);
    EXPECT_EQ(Economy::playerFloatForKey("part", 0.5f), 0.5f);
    Economy::removeKey("name");
    Economy::save();
    EXPECT_TRUE(economy->allStateKeys().empty());
}

TEST_F(EconomyControllerTest, NothingOverflows) {
    Economy::incrementWallet(kMost);
    // Sums stop at the limits of int instead of wrapping round.
    Economy::incrementWallet(10);
    EXPECT_EQ(Economy::playerWallet(), kMost);
    Economy::setCurrentScore(kMost);
    Economy::incrementCurrentScore(10);
    EXPECT_EQ(Economy::playerScore(), kMost);
    Economy::setPlayerIntForKey("count", -kMost);
    // From one above the smallest int, taking away ten stops at the smallest, which is one below
    // -kMost.
    EXPECT_EQ(Economy::incrementPlayerIntForKey("count", -10), -kMost - 1);
}

TEST_F(EconomyControllerTest, TestPreferencesLeaveThePlayersOwnAlone) {
    Economy::setPlayerIntForKey("a key", 5);
    Economy::save();
    // Under this switch the state lives elsewhere: the saved 5 is not seen, and the 6 written here
    // does not touch it, as the last launch shows.
    launch({{"useTestPrefs", "YES"}});
    EXPECT_EQ(Economy::playerIntForKey("a key"), 0);
    Economy::setPlayerIntForKey("A_key", 6);
    EXPECT_EQ(Economy::playerIntForKey("a key"), 6);
    // In the test store a number does not answer for a text under the same key, so the default
    // comes back.
    EXPECT_EQ(Economy::playerStringForKey("a key", "text"), "text");
    Economy::save();
    launch();
    EXPECT_EQ(Economy::playerIntForKey("a key"), 5);
}

TEST_F(EconomyControllerTest, ThePlayerIsToldWhenNothingCanBeSaved) {
    ZDebug::SetLogLevel(LogLevel::ErrorOnly);
    // Far more than is free, so the save has to give up before it writes: the folder stays empty.
    EnvironmentController::addEnvironmentValueForKey("1000000000", "freeSpaceRequired");
    Economy::save();
    scene->expectError("no space left");
    EXPECT_TRUE(std::filesystem::is_empty(folder.path));

    EnvironmentController::addEnvironmentValueForKey("0", "freeSpaceRequired");
    // Now there is space but no folder, so the write itself fails.
    std::filesystem::remove_all(folder.path);
    Economy::save();
    scene->expectError("core.dmp");
    scene->expectError("its folder is closed");
    ZDebug::SetLogLevel(LogLevel::None);
    // Once the folder is back, the next save works; the earlier failures do not block it.
    std::filesystem::create_directory(folder.path);
    Economy::incrementWallet(5);
    Economy::save();
    launch();
    EXPECT_EQ(Economy::playerWallet(), 5);
}

TEST_F(EconomyControllerTest, TheSecondPlaceOnAndroidAddsWhatIsMissing) {
    PersistentStorage other(folder.path / "files" / "core.dmp");
    std::filesystem::create_directory(folder.path / "files");
    // The save in the first place is kept and filled up from the second. A key without ours is
    // added, a larger number wins, either YES wins and is written in capitals, and our text stays
    // unless theirs is a number. A zero does not replace our -3, although it is larger.
    const struct {
        const char *key, *ours, *theirs, *merged;
    } rows[] = {
        {"only theirs", nullptr, "text", "text"},
        {"larger", "5", "7", "7"},
        {"smaller", "7", "5", "7"},
        {"zero", "-3", "0", "-3"},
        {"flag", "NO", "yes", "YES"},
        {"off", "YES", "NO", "YES"},
        {"text", "ours", "theirs", "ours"},
        {"number", "ours", "2", "2"},
    };
    for (const auto& row : rows) {
        // A null leaves the key out altogether, which is not the same as an empty text.
        if (row.ours) Economy::setPlayerStringForKey(row.key, row.ours);
        other.setString(row.key, row.theirs);
    }
    other.save();
    Economy::save();
    // Done step by step instead of with launch, because the second folder must be known before
    // bootstrap reads the saves.
    scene.reset();
    scene.emplace();
    Outside::current().keepDataIn(folder.path);
    record<RecordedAndroid>(Outside::current().android).folder = folder.path / "files";
    scene->add<EconomyController>()->bootstrap();
    for (const auto& row : rows) EXPECT_EQ(Economy::playerStringForKey(row.key), row.merged) << row.key;
}

// --- Tickets

TEST_F(EconomyControllerTest, TicketsOfTheOldCountAreMovedOnce) {
    Economy::setPlayerIntForKey("playerGoldenTickets", 5);
    economy->stateHolder->save();
    for (int i = 0; i < 3; ++i) {
        launch();
        EXPECT_EQ(Economy::playerGoldenTickets(), 5);
        // The first round leaves the move unsaved and the second saves it, so the third launch
        // starts from the moved form. In neither case may the 5 be lost or doubled.
        if (i == 1) Economy::save();
    }
}

TEST_F(EconomyControllerTest, ConvertsTheTicketsOnce) {
    Economy::incrementGoldenTickets(3, "test", false);
    Economy::setPlayerStringForKey("hasReceivedFirstTimeTicketsGift", "true");
    int posts = 0;
    count("PlayerGoldenTicketsDidChange", posts);
    NotificationServer::instance().postNotification("CheckForTicketConversion");
    // Each old ticket becomes a hundred, and the change is announced once.
    EXPECT_EQ(Economy::playerGoldenTickets(), 300);
    EXPECT_EQ(posts, 1);
    // No save is called here, so the conversion must have written itself; otherwise the 3 would be
    // back or the 300 multiplied again.
    launch();  // as after a crash: the same save must hold the tickets and that they are converted
    NotificationServer::instance().postNotification("CheckForTicketConversion");
    EXPECT_EQ(Economy::playerGoldenTickets(), 300);
}

// --- Scores

TEST_F(EconomyControllerTest, KeepsTheHighestScoreOfTheRun) {
    Economy::setCurrentScore(100);
    // 100 less 30 is 70, yet the run's highest stays 100. Clearing the game resets both but spares
    // the last score.
    Economy::incrementCurrentScore(-30);
    EXPECT_EQ(Economy::playerCurrentScore(), 70);
    EXPECT_EQ(Economy::playerScoreMax(), 100);
    Economy::setCurrentScore(50);
    EXPECT_EQ(Economy::playerScoreMax(), 100);
    Economy::updateLastScore();
    NotificationServer::instance().postNotification("GameShouldClearNotification");
    EXPECT_EQ(Economy::playerScore(), 0);
    EXPECT_EQ(Economy::playerScoreMax(), 0);
    EXPECT_EQ(Economy::playerLastScore(), 50);
}

TEST_F(EconomyControllerTest, ANewTopScoreIsAnnouncedWhileTheOldOneStands) {
    // Starts at -1 so that a missing announcement would not pass for the old top score of 0.
    int seen = -1;
    NotificationServer::instance().addObserver(&economy->object(), "PlayerTopScoreDidChange",
                                               [&] { seen = Economy::playerTopScore(); });
    Economy::setCurrentScore(10);
    Economy::syncTopScore();
    EXPECT_EQ(seen, 0);
    EXPECT_EQ(Economy::playerTopScore(), 10);
}

TEST_F(EconomyControllerTest, EnemiesScoreOnlyWhileThePlayerFlies) {
    // A kill while the player is not flying earns no points but still counts, which makes two in
    // the total.
    economy->enemyDidDie(20);
    EXPECT_EQ(Economy::playerScore(), 0);
    game->playerIsActive = true;
    economy->enemyDidDie(20);
    EXPECT_EQ(Economy::playerScore(), 20);
    EXPECT_EQ(Economy::playerTopScore(), 20);
    EXPECT_EQ(Economy::playerTotalKills(), 2);
}

// --- Unlocks

TEST_F(EconomyControllerTest, UnlocksCountPilotsOnce) {
    EXPECT_FALSE(Economy::itemIsUnlocked("goodguy_cat"));
    EXPECT_TRUE(Economy::itemIsUnlocked("GoodGuy_Random"));
    // The first two ids are the same pilot and the shield is no pilot, so the character count goes
    // up by one.
    for (const char* id : {"GoodGuy_Cat", "goodguy_cat", "item_shield"}) Economy::unlockItem(id);
    EXPECT_TRUE(Economy::itemIsPermanentlyUnlocked("goodguy_CAT"));
    EXPECT_EQ(Economy::playerIntForKey("playerCharacterCount"), 1);
    Economy::lockItem("goodguy_cat");
    EXPECT_FALSE(Economy::itemIsUnlocked("goodguy_cat"));
    Economy::unlockEverything();
    EXPECT_TRUE(Economy::itemIsUnlocked("goodguy_cat"));
    EXPECT_FALSE(Economy::itemIsUnlocked(""));
}

TEST_F(EconomyControllerTest, WhatIsLentGoesBackTenSecondsEarly) {
    EnvironmentController::addEnvironmentValueForKey("600", "limited time character unlock duration seconds");
    EnvironmentController::addEnvironmentValueForKey("60", "limited time item unlock duration seconds");
    Economy::unlockCharacterForLimitedTime("goodguy_cat");
    Economy::unlockItemForLimitedTime("item_shield");
    // Of the item's 60 seconds 9 are left, less than the ten it is taken back early, so it is
    // locked though still marked as lent. The pilot has 600 less 51, which is 549.
    deviceClock().advance(std::chrono::seconds(51));
    EXPECT_FALSE(Economy::itemIsUnlocked("item_shield"));
    EXPECT_TRUE(Economy::itemIsTimeLimited("item_shield"));
    EXPECT_TRUE(Economy::itemIsUnlocked("goodguy_cat"));
    EXPECT_EQ(Economy::timeToLimitedLock("goodguy_cat").count(), 549);
    // Unlocking a lent pilot for good ends the loan without counting him as a new one.
    Economy::unlockItem("goodguy_cat");
    EXPECT_EQ(Economy::playerIntForKey("playerCharacterCount"), 0);  // he was with the player already
    EXPECT_FALSE(Economy::itemIsTimeLimited("goodguy_cat"));
}

}  // namespace
}  // namespace game
