/*
 * Plays waves made from a few lines of content and checks who comes, how they fly and fire, and
 * when the wave reports its end. Enemies appear in batches, the first during the call to play
 * itself, while the end is found by checks about 0.25 seconds apart. Most expectations follow from
 * these two rhythms and from the playlist's missionCount, which scales counts, speeds and times. A
 * definition keeps its place in the enemy list between plays, so tests that replay one depend on
 * what was drawn before.
 */
#include "enemies/waves/WaveDefinition.h"

#include "config/EnvironmentController.h"
#include "enemies/EnemyScene.h"
#include "enemies/zones/MovementZoneHoming.h"

namespace game {
namespace {

// Counts the calls of the end callback in ends, so that a wave which ends twice is noticed as well
// as one that never does. This kinds() hides the one of EnemyScene that takes blueprint text.
struct WaveDefinitionTest : EnemyScene {
    /// Plays one that these fields make; by default flies come from the top.
    WaveDefinition& play(const std::string& fields) {
        // A new name for each wave keeps an earlier definition, with its place in the list, from
        // being found instead.
        const std::string name = "wave" + std::to_string(++waves);
        std::string text = "WaveDefinition " + name + "\n";
        // A usual line is added only if its key is missing. The text up to the last space is the
        // key, so "    enemies" with nothing after it counts as given and stays an empty list.
        for (const std::string usual : {"    waveSpawnType randomList\n", "    spawns top\n", "    enemies fly\n"})
            if (fields.find(usual.substr(0, usual.rfind(' '))) == fields.npos) text += usual;
        scene.content(text + fields);
        // Has to be reset before play, since the callback adds to it.
        ends = 0;
        wave(name).play(*playlist, [this] { ++ends; });
        return wave(name);
    }
    std::vector<std::string> kinds() const {
        std::vector<std::string> ids;
        for (const auto& each : infos->currentlyActiveEnemies()) ids.push_back(each->enemyID);
        return ids;
    }
    /// Seconds until its end, at most 20.
    double lasts() {
        const double start = Time::now;
        while (!ends && Time::now < start + 20) scene.frames();
        // A wave that never ends gives about 20 here instead of hanging the test.
        return Time::now - start;
    }
    void clear() {
        // Both are needed between rows: enemies left over would be counted in the next one, and a
        // wave still running could go on spawning or call back later.
        infos->killAllActiveEnemies();
        playlist->stopAll();
    }

    int ends = 0, waves = 0;
};

TEST_F(WaveDefinitionTest, AtMostFiveComeInAFrame) {
    play("    spawnCount 12\n");
    // The first five are there before any frame has passed; the others follow in batches of 5 and
    // 2.
    EXPECT_EQ(alive(), 5);
    scene.frames();
    EXPECT_EQ(alive(), 10);
    scene.frames();
    EXPECT_EQ(alive(), 12);
    scene.frames();
    EXPECT_EQ(alive(), 12);
}

TEST_F(WaveDefinitionTest, HowManyComeGrowsWithTheRun) {
    // The factor is multiplied by this count: 3 + 0.5 * 7 = 6.5 gives 6 whole enemies, and 10 + 2
    // * 7 = 24 is held at 20. With maxHealth, flies of health 2 fill 5 at the third one. A fleet
    // is bounded by the three places of its formation, whatever its count says.
    playlist->missionCount = 7;
    const struct {
        const char* fields;
        int count;
    } rows[] = {
        {"    spawnCount 3\n    spawnCountDifficultyFactor 0.5\n", 6},
        {"    spawnCount 10\n    spawnCountDifficultyFactor 2\n", 20},
        {"    countType maxHealth\n    spawnCountMaxHealth 5\n", 3},
        {"    countType maxHealth\n    spawnCountMaxHealth 5\n    enemies dragon\n", 5},
        {"    shape fleet\n    spawnCount 10\n", 3},
        {"    shape fleet\n    countType maxHealth\n", 3},
        {"    shape boss\n", 1},
        {"    shape command\n    commandScript echo\thello\n", 0},
    };
    // Names the formation that fleets use; it must be set before the wave is played.
    EnvironmentController::addEnvironmentValueForKey("trio", "fleet cloud key");
    for (const auto& row : rows) {
        SCOPED_TRACE(row.fields);
        play(row.fields);
        // Six frames are enough for the largest row: 20 enemies at five a frame.
        scene.frames(6);
        EXPECT_EQ(alive(), row.count);
        clear();
    }
}

TEST_F(WaveDefinitionTest, PicksFromItsList) {
    const struct {
        const char* name;
        const char* fields;
        std::vector<std::string> first, second;
    } rows[] = {
        {"goes on where it was", "    enemies fly, wasp, fly\n    spawnCount 2\n", {"fly", "wasp"}, {"fly", "fly"}},
        {"from the start",
         "    enemies fly, wasp, fly\n    spawnCount 2\n    onlyPickFromStartOfList yes\n",
         {"fly", "wasp"},
         {"fly", "wasp"}},
        {"an empty list", "    enemies\n    spawnCount 1\n", {"fly"}, {"fly"}},
        {"by tag", "    enemyFilter tags\n    enemyTags sting\n    spawnCount 2\n", {"wasp", "wasp"}, {"wasp", "wasp"}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        WaveDefinition& wave = play(row.fields);
        EXPECT_EQ(kinds(), row.first);
        // Only the enemies are removed here; the same definition is then played again, so its
        // place in the list carries over.
        infos->killAllActiveEnemies();
        wave.play(*playlist, [] {});
        EXPECT_EQ(kinds(), row.second);
        clear();
    }
}

TEST_F(WaveDefinitionTest, AFullFormationGoesOnDrawing) {
    EnvironmentController::addEnvironmentValueForKey("trio", "fleet cloud key");
    WaveDefinition& wave = play("    shape fleet\n    enemies fly, fly, fly, fly, fly, wasp\n    spawnCount 5\n");
    scene.frames(2);
    clear();
    wave.play(*playlist, [] {});
    // Five were drawn from the list for only three places, so the second play begins at the sixth
    // entry, the wasp, and goes round to the flies.
    EXPECT_EQ(kinds(), (std::vector<std::string>{"wasp", "fly", "fly"}));
}

TEST_F(WaveDefinitionTest, EnemiesFireOnlyWhenTheGunsAreActive) {
    for (const bool active : {false, true}) {
        play(std::string("    enemies wasp\n    spawnCount 1\n    gunsActive ") + (active ? "yes\n" : "no\n"));
        scene.seconds(1);
        EXPECT_EQ(shotCount(), int(active));
        clear();
    }
}

TEST_F(WaveDefinitionTest, EndsWhenItsTriggerSays) {
    const struct {
        const char* name;
        const char* fields;
        double seconds;
    } rows[] = {
        {"its time is over", "    waveTime 3\n", 3.25},
        {"its time runs out faster later on", "    waveTime 5\n    waveTimeDifficultyFactor 1\n", 3.25},
        {"too short for any check", "    waveTime 0.2\n", 0.2},
        {"no time at all", "    waveTime 0\n", 0.02},
        {"nobody is left", "    spawnCount 0\n", 0.25},
        {"nobody is left, but that does not matter",
         "    spawnCount 0\n    shortcutWaveTimeForZeroEnemies no\n    waveTime 1\n", 1.25},
        {"too long, whatever the trigger", "    waveEndTriggerType lessThanUnits\n    maxWaveTime 2\n", 2.25},
        {"few are left", "    spawnCount 3\n    waveEndTriggerType lessThanUnits\n    minimumUnits 3\n", 0.25},
        {"little health is left", "    spawnCount 3\n    waveEndTriggerType lessThanHealth\n    minimumHealth 6\n",
         0.25},
        {"a command waits for nobody", "    shape command\n    waveEndTriggerType lessThanUnits\n    minimumUnits -1\n",
         0.25},
    };
    // Each mission takes waveTimeDifficultyFactor off the time: 5 - 1 * 2 = 3, which ends at 3.25.
    playlist->missionCount = 2;
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        // Enemies that stand still cannot leave the screen and end the wave early.
        play(std::string("    movementSpeed 0\n    movementSpeedMin 0\n") + row.fields);
        EXPECT_NEAR(lasts(), row.seconds, 0.06);
        // Time for a second call, which must not come.
        scene.seconds(1);
        EXPECT_EQ(ends, 1);
        clear();
    }
}

TEST_F(WaveDefinitionTest, AFleetWithoutItsFormationStillEndsOnce) {
    // No formation has been named here, so nobody comes; the wave still has to run out its time
    // and report back.
    play("    shape fleet\n    waveTime 2\n    shortcutWaveTimeForZeroEnemies no\n");
    EXPECT_NEAR(lasts(), 2.25, 0.06);
    scene.seconds(3);
    EXPECT_EQ(ends, 1);
}

TEST_F(WaveDefinitionTest, TimeDoesNotCountWhileThePlayerIsAway) {
    play("    waveTime 1\n    movementSpeedMin 0\n    movementSpeed 0\n");
    game->playerIsActive = false;
    scene.seconds(3);
    // Sets both flags: the player is back but the game is paused, so each reason is tried by
    // itself.
    game->playerIsActive = game->gameIsPaused = true;
    scene.seconds(3);
    EXPECT_EQ(ends, 0);
    game->gameIsPaused = false;
    // More than the 1.25 seconds the wave needs when nothing has been counted so far.
    scene.seconds(1.6);
    EXPECT_EQ(ends, 1);
}

TEST_F(WaveDefinitionTest, GoesOnAfterAContinueWithoutNewEnemies) {
    WaveDefinition& wave = play("    waveTime 2\n    spawnCount 12\n    movementSpeedMin 0\n    movementSpeed 0\n");
    // The second round starts the same wave again, to show that a continue leaves nothing behind
    // that spoils a later play.
    for (const char* flight : {"first", "second"}) {
        SCOPED_TRACE(flight);
        // Sent before any frame has passed, so only the first batch of 5 out of 12 is there.
        post("GameOverNotification");
        scene.seconds(5);
        EXPECT_EQ(ends, 0);
        // Adds 10 instead of 1, so that the sum tells which callback ran: exactly 10 means the new
        // one once and the old one not at all.
        wave.continueWave(*playlist, [this] { ends += 10; });
        scene.seconds(2);
        // The time starts afresh: the 2 seconds end at 2.25, between this line and the check after
        // the next half second.
        EXPECT_EQ(ends, 0);
        EXPECT_EQ(alive(), 5) << "those that had come before the end";
        scene.seconds(0.5);
        EXPECT_EQ(ends, 10);
        clear();
        ends = 0;
        wave.play(*playlist, [this] { ++ends; });
    }
}

TEST_F(WaveDefinitionTest, TellsEachEnemyHowToFlyAndFire) {
    playlist->missionCount = 4;
    play(R"(
    enemies wasp
    spawnCount 1
    movementSpeed 1
    speedDifficultyFactor 0.5
    exitSpeedFactor 3
    gunsActive yes
    bulletSpeed 2
    bulletSpeedDifficultyFactor 100
    bulletSpeedMax 6
    adjustShotDelay yes
    countVsDelay 0 1, 8 2
)");
    const EnemyController& wasp = *infos->currentlyActiveEnemies().at(0);
    // 1 + 0.5 * 4 = 3, with 4 being the mission count.
    EXPECT_EQ(wasp.mover->speed, 3);
    EXPECT_EQ(wasp.mover->fleeSpeedFactor, 3);
    EXPECT_EQ(wasp.guns[0]->initialShotDelay, 0.75f);
    // The bullet speed is read only after a frame. The wave's own 2 + 100 * 4 = 402 is far above
    // its maximum of 6; the gun's 9 shows that this limit is not the last step.
    scene.frames();
    EXPECT_EQ(wasp.guns[0]->bulletSpeed, 9);
}

TEST_F(WaveDefinitionTest, SingleEnemiesGetTheMoverOfTheWave) {
    // The movers that use zones need at least one, and it has to be listed before the bootstrap.
    ZoneController::instance()->zones = {scene.object("Zone")};
    ZoneController::instance()->bootstrap();
    const struct {
        const char* movement;
        const char* type;
    } rows[] = {
        {"straight", "MovementSimpleForward"},  {"waitThenTurn", "MovementWaitThenTurn"},
        {"outThenBack", "MovementOutThenBack"}, {"wiggle", "MovementWiggle"},
        {"zoneJumper", "MovementZoneJumper"},   {"frustrum", "MovementFrustrum"},
        {"zoneHoming", "MovementZoneHoming"},
    };
    for (const auto& row : rows) {
        play("    shape single\n    spawnCount 1\n    zoneLoiterTime 7\n    zoneExitSpeed 8\n    formationMovement " +
             std::string(row.movement) + "\n");
        const Ref<Movement> mover = infos->currentlyActiveEnemies().at(0)->mover;
        EXPECT_EQ(mover->type().name, row.type);
        // Of these movers, the diver is the one checked for taking over the loiter time and exit
        // speed of the wave.
        if (const auto* diver = dynamic_cast<MovementZoneHoming*>(mover.get())) {
            EXPECT_EQ(diver->loiterTime, 7);
            EXPECT_EQ(diver->exitSpeed, 8);
        }
        clear();
    }
}

TEST_F(WaveDefinitionTest, SurvivorsFleeOnlyWhenTheyMust) {
    for (const bool forced : {true, false}) {
        play("    waveTime 0.2\n    spawnCount 1\n    forceExit " + std::string(forced ? "yes" : "no") + "\n");
        // Just past the end of the wave at 0.2, while its one fly is still on its way.
        scene.seconds(0.3);
        EXPECT_EQ(infos->currentlyActiveEnemies().at(0)->mover->fleeing, forced);
        infos->killAllActiveEnemies();
    }
}

TEST_F(WaveDefinitionTest, DescribesItselfForLogsAndLists) {
    playbook(
        "WaveDefinition first\n    enemies fly, wasp\nWaveDefinition second\n    enemyFilter tags\n    enemyTags bug\n "
        "   waveEndTriggerType lessThanUnits\n    minimumUnits 2\n    shape single\n");
    EXPECT_EQ(wave("first").description(),
              R"(first:shape=spline:type=list["fly","wasp"]:endTrigger=timedWave:waveTime=5)");
    EXPECT_EQ(wave("second").description(),
              R"(second:shape=single:type=tags["bug"]:endTrigger=lessThanUnits:lessThanUnits=2)");
    EXPECT_EQ(wave("first").flags(), "---A--Z--0X");
    EXPECT_EQ(wave("first").dumpToString(),
              "first\tspline\tlootTable\ttimedWave\tlist\t[\"fly\",\"wasp\"]\t---A--Z--0X\t");
    // Three decimals, with commas between the thousands; the commas between the numbers look the
    // same.
    EXPECT_EQ(WaveDefinition::vec3ToString({-123, 0.5f, 1234567}), "[-123.000,0.500,1,234,567.000]");
    wave("first").updateName("Big_Fleet_Boss");
    // The name is split at its underscores and compared without regard to case or order. Each tag
    // asked for must be there.
    EXPECT_TRUE(wave("first").matchesTags({"boss", "big"}));
    EXPECT_FALSE(wave("first").matchesTags({"boss", "small"}));
}

TEST_F(WaveDefinitionTest, ContentIsCheckedBeforePlay) {
    playbook(R"(
WaveDefinition good
    waveSpawnType randomList
    spawns path
    enemies wasp
WaveDefinition lost
    waveSpawnType randomList
    spawns nowhere
    enemies dragon
WaveDefinition mixed
    shape single
    waveSpawnType randomList
    spawns PATH
    enemies wasp
    spawnCount 0
)");
    // Has to come before the passes, whose messages all gather in one list.
    playlist->prepareForValidation();
    for (const char* name : {"good", "lost", "mixed"}) wave(name).validationPass(*playlist, nullptr, nullptr);
    // In the order of the passes: none from the first wave, three from the second, two from the
    // third. PATH is found despite its capitals, since it is not reported as missing.
    const std::vector<std::string> expected = {
        "No Meta For Enemy: dragon", "No Blueprint For Enemy: dragon", "Spawn point does not exist: nowhere",
        "Using a spline spawn for a non spline shape: PATH", "Wave has zero spawn count: "};
    ASSERT_EQ(playlist->validationErrors.size(), expected.size()) << testing::PrintToString(playlist->validationErrors);
    for (std::size_t i = 0; i < expected.size(); ++i)
        EXPECT_NE(playlist->validationErrors[i].find(expected[i]), std::string::npos) << playlist->validationErrors[i];
}

}  // namespace
}  // namespace game
