/*
 * Plays each kind of objective in the real game, mostly losing it first and then winning it on the
 * retry. A test writes a mission for the launched day, adjusts its goal and timing, starts it and
 * steers with fly() towards a target worked out anew on each frame. Shared checks then look at the
 * banner or fail screen and at the mission's state. The check for a loss also presses Retry, so
 * the code after it continues in a fresh try of the same mission.
 */
#include "gameflow/daily/ObjectiveController.h"

#include "enemies/EnemyController.h"
#include "foundation/NotificationServer.h"
#include "gameflow/daily/MissionFlight.h"
#include "gameflow/daily/ObjectiveEscorted.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "player/pickups/PowerupCoin.h"

namespace game {
namespace {

class ObjectiveControllerTest : public MissionFlight {
protected:
    // The same day that write() uses by default, so such a mission is today's.
    void SetUp() override { launch({{"date", "2040-03-10"}}); }

    /// Coins first; else below whoever is nearest.
    Vector2 hunt() {
        // A coin is approached directly. For an enemy only its x is taken and the plane stays at a
        // fifth of the height, to shoot from below; with no enemy about, it keeps its own x.
        if (const Ref<PowerupCoin> coin = findComponent<PowerupCoin>()) return onScreen(coin->object());
        const auto enemies = game->currentlyTargetableEnemyControllers();
        return {enemies.empty() ? plane().x : onScreen(enemies.front()->object()).x, part(0, 0.2f).y};
    }
    // Steers slightly above the last target in the list, to bring the plane and what it escorts
    // among the enemies. With no target it waits high up, at 0.8 of the height.
    Vector2 intoTheEnemies() {
        const auto enemies = game->currentlyTargetableEnemyControllers();
        return enemies.empty() ? part(0.5f, 0.8f) : onScreen(enemies.back()->object()) + part(0, 0.1f);
    }
    void expectWon(const DailyMission& mission) {
        scene->seconds(2);
        EXPECT_TRUE(shows("DailyMissionsCompleteBanner") && mission.isCompleted());
        // Nothing the objective put into the scene may outlast the win.
        EXPECT_FALSE(findComponent<ObjectiveGoal>() || findComponent<ObjectiveEscorted>());
    }
    // Leaves the game in a running new try with a score of zero. A failed ASSERT here ends only
    // this helper, not the test that called it.
    void expectLostAndRetry(const DailyMission& mission) {
        scene->seconds(1);
        ASSERT_TRUE(shows("DailyMissionsFailScreen"));
        EXPECT_FALSE(mission.isCompleted());
        tap("MissionEnd/DailyMissionFailedButtons/Row/Retry");
        ASSERT_EQ(objective().playState, ObjectivePlayState::Playing);
        EXPECT_EQ(objective().objectiveCurrentScore, 0);
    }
};

struct Hunt {
    const char* objective;
    int goal;
};
class ObjectiveByGunsTest : public ObjectiveControllerTest, public testing::WithParamInterface<Hunt> {};
// The last argument names each case after its objective, so a failure shows which one it was.
INSTANTIATE_TEST_SUITE_P(, ObjectiveByGunsTest,
                         testing::Values(Hunt{"Points150", 5}, Hunt{"Kills110", 4}, Hunt{"Coins40", 2},
                                         Hunt{"Boss1", 1}),
                         [](const auto& row) { return std::string(row.param.objective); });

TEST_P(ObjectiveByGunsTest, IsLostByACrashAndWonByShooting) {
    // A reference into the loaded quest: cutting it changes what the playlist will play, so it has
    // to happen before start().
    auto& steps = Assets::current().get<QuestDefinition>("daily_stroll")->missionLists;
    steps.resize(2);  // only its opening
    const auto mission = write(GetParam().objective, GetParam().goal);
    start(mission);
    crash();
    expectLostAndRetry(*mission);
    int wins = 0;
    NotificationServer::instance().addObserver(&game->playlist->object(), "ObjectiveWasCompleted", [&] { ++wins; });
    // The 40 seconds are a limit; fly() returns as soon as the player is no longer active.
    fly(40, [this] { return hunt(); });
    expectWon(*mission);
    EXPECT_EQ(wins, 1) << "it goes on for a second, and kills still come in";
    EXPECT_EQ(EconomyController::playerStringForKey(mission->objective->completedStateKey()), "YES");
    EXPECT_EQ(objective().numObjectiveVariantsCompleted, 1);
}

TEST_F(ObjectiveControllerTest, GatesAreLostOutOfOrderAndWonInOrder) {
    const auto mission = write("Gates12", 2);
    // Equal bounds make the spawn time fixed, so the flights below can be timed.
    mission->objective->minSpawnTime = mission->objective->maxSpawnTime = 2;
    start(mission);
    // Waits in the lower left corner while the gates appear.
    fly(4.5, [] { return part(0.06f, 0.1f); });
    fly(8, [this] {
        // From (0.06, 0.1) the plane first climbs along the left edge. Once above 0.8 it turns to
        // the lowest number from 2 on, so it reaches the second gate without having taken the
        // first.
        return plane().y < part(0, 0.8f).y && plane().x < part(0.1f, 0).x ? part(0.06f, 0.9f) : nextGoal(2);
    });
    scene->seconds(2);
    EXPECT_EQ(textOf("DailyMissionProgress/DailyMissionProgressBanner/Card/Left"), "1") << "the second was taken first";
    expectLostAndRetry(*mission);
    fly(15, [this] { return nextGoal(); });
    expectWon(*mission);
}

TEST_F(ObjectiveControllerTest, AParcelThatGetsAwayLosesOnlyWhereNoneMay) {
    const auto lenient = write("Parcels8", 0, 9), strict = write("EveryParcel12");
    for (const auto& mission : {lenient, strict}) {
        mission->objective->minSpawnTime = mission->objective->maxSpawnTime = 1;
        start(mission);
        // Stays at the left edge long enough for parcels to pass. The lenient mission must still
        // be open afterwards, the strict one over.
        fly(11, [] { return part(0.02f, 0.5f); });
        EXPECT_EQ(game->playerIsActive, mission == lenient);
        if (mission == strict) break;
        // The lenient mission is still running and has to be ended before the other can be
        // started.
        crash();
        tap("MissionEnd/DailyMissionFailedButtons/Row/Calendar");
    }
    expectLostAndRetry(*strict);
}

TEST_F(ObjectiveControllerTest, ACastawayIsRescuedOnlyByStayingWithIt) {
    const auto mission = write("Rescue5", 1);
    mission->objective->minSpawnTime = mission->objective->maxSpawnTime = 0.45f;
    start(mission);
    // Changed once the first castaway's short wait is over, so that no second one comes during the
    // test.
    mission->objective->minSpawnTime = mission->objective->maxSpawnTime = 100;
    scene->seconds(3);
    // Two short visits with a break between them must not add up to a rescue; the unbroken stay
    // that follows does it.
    for (int visit = 0; visit < 2; ++visit) {
        fly(1.1, [this] { return nextGoal(); });
        fly(0.6, [] { return part(0.05f, 0.1f); });
    }
    EXPECT_EQ(objective().objectiveCurrentScore, 0);
    fly(5, [this] { return nextGoal(); });
    expectWon(*mission);
}

TEST_F(ObjectiveControllerTest, TheEscortedIsLostAmongEnemiesAndWonApartFromThem) {
    const auto mission = write("Escort50\tGunNone");
    // Set before start(), so the escorted plane begins with it. At 100 seconds the shield does not
    // recover within the 40 seconds of flight.
    mission->objective->scoreObject->component<ObjectiveEscorted>()->shieldRegenerateTime = 100;
    start(mission);
    fly(40, [this] { return intoTheEnemies(); });
    expectLostAndRetry(*mission);

    // Lowered while the retry is already running, so the new goal applies to the current try.
    mission->objective->goalScore = 3;
    press(Key::Escape, 4);
    EXPECT_LT(objective().objectiveCurrentScore, 2) << "a pause earns nothing";
    press(Key::Escape, 3);
    fly(5, [] { return part(0.5f, 0.3f); });
    expectWon(*mission);
}

TEST_F(ObjectiveControllerTest, TheBallIsLostWhenItDropsAndWonByBouncingIt) {
    const auto mission = write("Crystal20", 4);
    start(mission);
    // Away from the middle the plane leaves the ball to drop, which loses the mission.
    fly(8, [] { return part(0.1f, 0.2f); });
    expectLostAndRetry(*mission);
    fly(3, [this] { return belowTheBall(); });
    // The mission uses the same ball in its crystal form, without the score panel of the ball
    // mode.
    EXPECT_TRUE(find("BouncingBallController/Field/Ball/Squash/Spin/Crystal")->isActive());
    EXPECT_FALSE(shows("BallModeScorePanel"));
    fly(15, [this] { return belowTheBall(); });
    expectWon(*mission);
}

TEST_F(ObjectiveControllerTest, TriesAddUpWhereTheObjectiveSaysSo) {
    const auto mission = write("KillsInAll400");
    start(mission);
    fly(8, [this] { return hunt(); });
    const int kills = objective().objectiveCurrentScore;
    ASSERT_GT(kills, 0);
    crash();
    // Launched again with the progress kept; the mission itself has to be written anew. With 3
    // kills before the crash, the panel must open at 3/400.
    launch({{"date", "2040-03-10"}}, true);
    start(write("KillsInAll400"));
    EXPECT_EQ(textOf("ObjectiveScorePanel/Score/Pill/Text"), std::to_string(kills) + "/400");
}

}  // namespace
}  // namespace game
