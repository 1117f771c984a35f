/*
 * Tests the player segments, which are stored as numbers with commas between them under the key
 * segc. The first number holds the segments as bits and the others are counts. The tests feed it
 * damaged text, score tiers, a copy from the cloud and remote settings, then read the stored text
 * or ask isPlayerInSegment().
 */
#include "services/analytics/SegmentController.h"

#include "config/Command.h"
#include "services/OnlineGame.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "store/EconomyScene.h"

namespace game {
namespace {

struct SegmentControllerTest : EconomyScene {
    void start(const char* stored) {
        EconomyController::setPlayerStringForKey("segc", stored);
        scene->add<SegmentController>()->bootstrap();
    }
    static bool addTier(const std::string& line) {
        Command command("setScoreSegmentTiers\t" + line);
        SegmentController::setScoreSegmentTiers(command);
        return command.success;
    }
    static std::string stored() { return EconomyController::playerStringForKey("segc"); }
};

TEST_F(SegmentControllerTest, KeepsWhatItDoesNotKnowAndMendsWhatIsDamaged) {
    start("529,x,,3,0,0,0,77");
    SegmentController::setPlayerInSegment(PlayerSegment::continueAdWatcher);
    SegmentController::setPlayerInSegment(PlayerSegment::unknown);
    SegmentController::watchedContinueAd();
    // The segment sets one bit, 529 | 2 = 531, and the unknown one changes nothing. The two
    // damaged entries end as 1, the 77 is kept, and the list is filled up with zeros to 14
    // numbers.
    EXPECT_EQ(stored(), "531,1,1,3,0,0,0,77,0,0,0,0,0,0");
}

TEST_F(SegmentControllerTest, ScoresFallIntoTheirTiers) {
    start("");
    EXPECT_TRUE(addTier("segmentScoreLowerTier\t0-1000"));
    EXPECT_TRUE(addTier("whatever\t1000-5000"));
    // A range is two numbers with one dash between them, so the sign in -1-9 is a dash too many. A
    // refused line leaves the tier as it was, as the rows below show.
    for (const char* range : {"5", "1-2-3", "a-9", "-1-9"})
        EXPECT_FALSE(addTier(std::string("segmentScoreLowerTier\t") + range)) << range;
    const struct {
        int score;
        bool low, medium;
    } rows[] = {{1000, true, false}, {1001, false, true}, {0, false, false}};
    // A tier leaves out its lower end and takes in its upper one: 1000 is low and 1001 medium. The
    // rows share one scene, so the 0 also shows that a player leaves a segment again.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.score);
        SegmentController::achievedNewHighscore(row.score);
        EXPECT_EQ(SegmentController::isPlayerInSegment(PlayerSegment::lowScore), row.low);
        EXPECT_EQ(SegmentController::isPlayerInSegment(PlayerSegment::mediumScore), row.medium);
    }
}

TEST_F(SegmentControllerTest, WhatAnotherDeviceHasCountedIsKept) {
    start("2,0,5");
    // The segments of both sides are joined, 2 and 4 to 6, and of each count the larger stays: 9,
    // 5 and 6.
    PlatformSpecificCloudSave::instance().cloudStoreDidChange({{"s_segc", "4,9,1,6"}});
    EXPECT_EQ(stored(), "6,9,5,6,0,0,0,0,0,0,0,0,0,0");
}

using SegmentsInPlayTest = OnlineGame;

TEST_F(SegmentsInPlayTest, AnOldBestScoreIsSortedAndRemoteSettingsMoveTheTiers) {
    launch();
    EXPECT_FALSE(SegmentController::isPlayerInSegment(PlayerSegment::achievementHunter));
    EconomyController::setCurrentScore(2000);
    EconomyController::syncTopScore();
    // This leaves a best score of 2000 that looks as if it had never been sorted, which the next
    // launch has to make good.
    for (const char* key : {"segc", "CheckedForHighscore"}) EconomyController::removeKey(key);
    EconomyController::save();

    const LoopbackServer server([](const std::string&) {
        return LoopbackServer::answer(200, "segmentScoreHigherTier\tnonsense\nsegmentScoreExtremeTier\t1500-3000\n");
    });
    const std::string address = server.address();
    launch({{"remoteSettingsURL", address.c_str()}}, true);
    ASSERT_TRUE(playUntil(*scene, [] { return !remoteSettings().getText("segmentScoreExtremeTier").empty(); }));
    // The 2000 was sorted before the new tiers came, and new tiers alone do not sort it again. The
    // next score, 2001, falls into the higher tier, which the nonsense left as it was, and into
    // the extreme one of 1500-3000.
    EXPECT_TRUE(SegmentController::isPlayerInSegment(PlayerSegment::highScore));
    EXPECT_FALSE(SegmentController::isPlayerInSegment(PlayerSegment::extremeScore));
    SegmentController::achievedNewHighscore(2001);
    EXPECT_TRUE(SegmentController::isPlayerInSegment(PlayerSegment::highScore));
    EXPECT_TRUE(SegmentController::isPlayerInSegment(PlayerSegment::extremeScore));
}

}  // namespace
}  // namespace game
