/*
 * Feeds quests, missions and waves written as text to the playlist, lets simulated time pass and
 * compares the counters, names and timer that the playlist then shows. A quest hands out missions,
 * a mission goes through its slots of waves and commands, and the end of one leads to the next.
 * Content has to be loaded before a quest is looked up by name, and the quest is named before the
 * playlist starts. Commands without a wait run inside the call that starts the playlist, so many
 * expectations hold before a frame has passed.
 */
#include "gameflow/playlist/PlaylistController.h"

#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "enemies/EnemyScene.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/QuestDefinition.h"

namespace game {
namespace {

/// Waves without enemies that last a second each.
struct PlaylistControllerTest : EnemyScene {
    PlaylistControllerTest() {
        // Waves of the same length and without enemies let a test tell from the clock alone which
        // slot is running.
        scene.content("WaveDefinition calm\n    spawnCount 0\nWaveDefinition storm\n    spawnCount 0\n");
        // Commands and mission ends post this word, so the count tells how often such a step has
        // really run.
        NotificationServer::instance().addObserver(&playlist->object(), "Trumpet", [this] { ++trumpets; });
    }
    // The order matters: the quest is found only in content that is loaded, and the start plays
    // the quest that was named just before. The same name also becomes the main quest.
    void start(const std::string& content, const char* quest = "main") {
        playbook(content);
        playlist->mainQuest = Assets::current().get<QuestDefinition>(quest);
        NotificationServer::instance().postNotification("StartNewQuestByNameNotification", quest);
        playlist->startMainPlaylist();
    }
    // The tests bound the length of such a slot: 0.9 seconds after its start the wave still runs,
    // after 1.1 the next one has begun. The last setting lets a wave without enemies last out its
    // time.
    static std::string slot(const std::string& wave) {
        return "        -\n            waves " + wave +
               "\n            waveTime 0.75\n            shortcutWaveTimeForZeroEnemies no\n";
    }
    // The name of the command and its argument are parted by a tab within `line`. With a wait of
    // "0" the following slot begins at once; with "1" it begins about a second later.
    static std::string command(const std::string& line, const char* wait = "0") {
        return "        -\n            listType command\n            commandWaitTime " + std::string(wait) +
               "\n            command " + line + "\n";
    }
    // One pass with a single mission: the quest is over as soon as that mission is. The text ends
    // with a line break, so that further definitions can follow directly.
    static std::string quest(const std::string& name, const std::string& mission) {
        return "QuestDefinition " + name +
               "\n    repeatCount 1\n    missionLists\n        -\n            listType list\n            missions " +
               mission + "\n";
    }
    int trumpets = 0;
};

// The counters run on across quests. Two waves of a second end at about 2.0, which completes the
// mission and with it the quest. At 2.1 the next quest has begun, so its first wave is number 3
// and not 1.
TEST_F(PlaylistControllerTest, PlaysQuestAfterQuest) {
    start(quest("main", "two") +
          "MissionDefinition two\n    missionCompleteCommand postNotification\tTrumpet\n    waveGroups\n" +
          slot("calm") + slot("storm"));
    EXPECT_EQ(playlist->waveCount, 1);
    scene.seconds(1.1);
    EXPECT_EQ(playlist->waveCount, 2);
    EXPECT_EQ(playlist->missionCount, 0);
    scene.seconds(1);
    EXPECT_EQ(playlist->waveCount, 3);
    EXPECT_EQ(playlist->missionCount, 1);
    EXPECT_EQ(playlist->questCount, 1);
    EXPECT_EQ(trumpets, 1);
    EXPECT_EQ(playlist->difficultyForCountType(DifficultyCountType::questCount), 1);
    EXPECT_NEAR(playlist->timer, 2.1f, 0.05f);
}

// The start and the restart notification follow each other without a frame between them, and still
// one wave is counted. The timer also begins at zero: it shows 1.1, not the five seconds of the
// first run on top.
TEST_F(PlaylistControllerTest, TheSecondRunIsLikeTheFirst) {
    start(quest("main", "one") + "MissionDefinition one\n    waveGroups\n" + slot("calm"));
    scene.seconds(5);
    NotificationServer::instance().postNotification("GameOverNotification");
    scene.seconds(1);
    playlist->startMainPlaylist();
    NotificationServer::instance().postNotification("PlaylistShouldRestartNotification");
    EXPECT_EQ(playlist->waveCount, 1);
    scene.seconds(1.1);
    EXPECT_EQ(playlist->waveCount, 2);
    EXPECT_NEAR(playlist->timer, 1.1f, 0.05f);
}

// No wave is called "nothing", so that slot takes no time and is not counted. After 1.1 seconds
// calm is over, the command has run and storm is wave 2.
TEST_F(PlaylistControllerTest, SkipsASlotWithoutAWave) {
    start(quest("main", "gap") + "MissionDefinition gap\n    waveGroups\n" + slot("calm") + slot("nothing") +
          command("postNotification\tTrumpet") + slot("storm"));
    scene.seconds(1.1);
    EXPECT_EQ(playlist->waveCount, 2);
    EXPECT_EQ(trumpets, 1);
    EXPECT_EQ(playlist->MissionName(), "gap");
}

// The game ends at 1.5, in the wait between the command and storm. Three seconds pass without
// moving the timer. The continue goes back to calm, not to the command: 1.5 seconds later the
// command has run a second time and the wave count is still 1, and after one more second storm has
// raised it to 2.
TEST_F(PlaylistControllerTest, AContinueTakesUpTheLastWave) {
    start(quest("main", "paused") + "MissionDefinition paused\n    waveGroups\n" + slot("calm") +
          command("postNotification\tTrumpet", "1") + slot("storm"));
    scene.seconds(1.5);
    EXPECT_EQ(trumpets, 1);
    NotificationServer::instance().postNotification("GameOverNotification");
    scene.seconds(3);
    EXPECT_EQ(playlist->waveCount, 1);
    EXPECT_NEAR(playlist->timer, 1.5f, 0.05f);
    playlist->continuePlaylist();
    scene.seconds(1.5);
    EXPECT_EQ(trumpets, 2) << "the command runs again after the wave";
    EXPECT_EQ(playlist->waveCount, 1);
    scene.seconds(1);
    EXPECT_EQ(playlist->waveCount, 2);
}

TEST_F(PlaylistControllerTest, AWaveComesAgainBeforeItsFleetHasArrived) {
    // The value comes first and the key second.
    EnvironmentController::addEnvironmentValueForKey("trio", "fleet cloud key");
    scene.content(
        "WaveDefinition swarm\n    shape fleet\n    initialSpawnDelay 1.5\n    spawnCount 3\n    enemies fly\n"
        "    movementSpeed 0\n    movementSpeedMin 0\n    waveSpawnType randomList\n    spawns top\n");
    start(quest("main", "twice") + "MissionDefinition twice\n    waveGroups\n" + slot("swarm") +
          "        -\n            waves swarm\n            waveEndTriggerType lessThanUnits\n" + slot("calm"));
    scene.seconds(1.8);
    EXPECT_EQ(playlist->waveCount, 2);
    EXPECT_EQ(alive(), 3);
    scene.seconds(1);
    EXPECT_EQ(alive(), 6) << "the second fleet has lost its enemies to the first";
    infos->killAllActiveEnemies();
    scene.seconds(0.4);
    EXPECT_EQ(playlist->waveCount, 3);
}

// A daily mission ends without a death.
TEST_F(PlaylistControllerTest, AWaveFallsSilentWhenItsFlightIsOver) {
    AudioSourceController& loop = loopSound("enemyWaveLoopSounds", "storm");
    start(quest("main", "loud") + "MissionDefinition loud\n    waveGroups\n" + slot("storm") + slot("calm"));
    // Both rounds expect storm to be sounding at their top. The first gets that from `start`, the
    // second from the new start at the end of the loop body.
    for (const char* flight : {"first", "second"}) {
        SCOPED_TRACE(flight);
        EXPECT_TRUE(loop.isPlaying());
        post("GameOverNotification");
        EXPECT_FALSE(loop.isPlaying());
        playlist->continuePlaylist();
        EXPECT_TRUE(loop.isPlaying());
        scene.seconds(1.1);
        EXPECT_FALSE(loop.isPlaying()) << "the next wave has none";
        playlist->startMainPlaylist();
    }
}

// Two chains of missions at the same time would bring twice the enemies.
TEST_F(PlaylistControllerTest, OneQuestAtATime) {
    // Four waves last about four seconds, so a chain that wrongly went on would still have waves
    // to count when the test looks.
    const std::string second = quest("second", "long") + "MissionDefinition long\n    waveGroups\n" + slot("calm") +
                               slot("calm") + slot("calm") + slot("calm");
    // Names the next quest first and then starts it. As the command below posts this word, the
    // quest is replaced while its own mission is still in the middle of a step.
    NotificationServer::instance().addObserver(&playlist->object(), "TakeOver", [] {
        NotificationServer::instance().postNotification("StartNewQuestByNameNotification", "second");
        NotificationServer::instance().postNotification("StartNewQuestNotification");
    });
    start(second + quest("main", "traitor") + "MissionDefinition traitor\n    waveGroups\n" +
          command("postNotification\tTakeOver") + slot("storm"));
    EXPECT_EQ(playlist->currentQuest->name, "second");
    EXPECT_EQ(playlist->waveCount, 1);
    scene.seconds(1.5);
    EXPECT_EQ(playlist->waveCount, 2);
    // Now the change comes in the middle of a wave. The old second wave would end about half a
    // second later; if it still ran, the count would be 3 and not 2 at the last check.
    NotificationServer::instance().postNotification("TakeOver");
    EXPECT_EQ(playlist->waveCount, 1);
    scene.seconds(1.5);
    EXPECT_EQ(playlist->waveCount, 2) << "a wave of the old quest still runs";
}

// The first two steps replace the quest while it is still looking for its next mission, so its
// third step must not be played. At 0.9 the first wave is still running, and a count of 1 shows
// that there is one chain and not two.
TEST_F(PlaylistControllerTest, AStepOfAQuestMayStartAnother) {
    start(quest("second", "long") + "MissionDefinition long\n    waveGroups\n" + slot("calm") + slot("calm") +
          "QuestDefinition main\n    missionLists\n"
          "        -\n            isCommand yes\n            commandType startNewQuestByName\n            questName "
          "second\n"
          "        -\n            isCommand yes\n            commandType startNewQuest\n"
          "        -\n            listType list\n            missions long\n");
    EXPECT_EQ(playlist->currentQuest->name, "second");
    EXPECT_EQ(playlist->waveCount, 1);
    scene.seconds(0.9);
    EXPECT_EQ(playlist->waveCount, 1);
    EXPECT_EQ(playlist->MissionName(), "long") << "the new quest has not lost its mission";
}

// Ends the flight from three places: a step of the quest, a command within a mission and the
// command that follows a completed mission. What comes later in the quest or mission must not
// begin, be it a wave or a notification. In the third case the mission has no slots and is over
// during the start, yet it counts as flown.
TEST_F(PlaylistControllerTest, NothingComesAfterAForcedEnd) {
    CommandDispatch::dispatcher().registerFunction(
        "endplayer", [](Command&) { NotificationServer::instance().postNotification("GameOverNotification"); });
    start("MissionDefinition only\n    waveGroups\n" + slot("calm") +
          "QuestDefinition main\n    missionLists\n"
          "        -\n            isCommand yes\n            commandType forceGameOver\n"
          "        -\n            isCommand yes\n            commandType postNotification\n            notification "
          "Trumpet\n"
          "        -\n            listType list\n            missions only\n");
    scene.seconds(2);
    EXPECT_EQ(playlist->waveCount, 0);
    EXPECT_EQ(trumpets, 0);

    start(quest("other", "deadly") + "MissionDefinition deadly\n    waveGroups\n" + command("endplayer", "0.5") +
              slot("calm"),
          "other");
    scene.seconds(2);
    EXPECT_EQ(playlist->waveCount, 0);

    start(quest("third", "last") + "MissionDefinition last\n    missionCompleteCommand endplayer\n", "third");
    EXPECT_EQ(playlist->missionCount, 1) << "it was flown to its end";
}

// No mission carries the tag, so the search finds nothing. The error appears once for the start
// and again after frames have passed: the next try waits for a later frame instead of looping
// within the call.
TEST_F(PlaylistControllerTest, AQuestWithoutAMissionDoesNotHangTheGame) {
    start("QuestDefinition main\n    repeatCount 1\n    missionLists\n        -\n            tags nobody\n");
    scene.expectError("the quest \"main\" has no mission that can be played");
    scene.frames();
    scene.expectError("the quest \"main\" has no mission that can be played");
}

// The first quest does nothing but start a quest again, the second has a mission without waves
// 9999 times. No step takes any time, so `start` returns only if the playlist gives up by itself,
// with an error that names the quest.
TEST_F(PlaylistControllerTest, NorDoesAnythingElseThatIsOverAtOnce) {
    const struct {
        const char* name;
        std::string steps;
    } rows[] = {
        {"restless", "        -\n            isCommand yes\n            commandType startNewQuest\n"},
        {"hollow", "        -\n            listType list\n            missions empty\n            repeatCount 9999\n"},
    };
    scene.content("MissionDefinition empty\n");
    for (const auto& row : rows) {
        start("QuestDefinition " + std::string(row.name) + "\n    missionLists\n" + row.steps, row.name);
        scene.expectError(row.name);
        // Ends this run, so that its tries do not reach into the next row.
        NotificationServer::instance().postNotification("GameOverNotification");
        scene.frames();
    }
}

// Half a second of lead puts each look into the middle of a wave: at 0.5, 1.5, 2.5 and 3.5. A pass
// has two missions, so the progress goes from 0 to 1 and falls back to 0 with the third mission.
TEST_F(PlaylistControllerTest, TheProgressBeginsAnewWithEachPass) {
    start("MissionDefinition one\n    waveGroups\n" + slot("calm") +
          "QuestDefinition main\n    missionLists\n        -\n            repeatCount 2\n");
    scene.seconds(0.5);
    for (const float expected : {0.0f, 1.0f, 0.0f, 1.0f}) {
        EXPECT_EQ(playlist->questProgress, expected);
        scene.seconds(1);
    }
}

TEST_F(PlaylistControllerTest, ADailyMissionHasItsOwnCountersQuestAndChance) {
    scene.content(
        "GameModifier first\n    difficultyInitialQuestCount 2\n    difficultyInitialMissionCount 10\n"
        "GameModifier second\n    difficultyInitialQuestCount 1\n    difficultyInitialWaveCount 7\n");
    DifficultyController::instance()->difficultySettings[0].startQuest = 1;
    // The test and the controller hold the same object, so what is set below reaches the playlist
    // as well.
    const auto mission = DailyMissionController::instance()->currentDailyMission = std::make_shared<DailyMission>();
    mission->quest = "today";
    mission->modifiers = {Assets::current().get<GameModifier>("first"), Assets::current().get<GameModifier>("second")};
    // Although "main" is asked for, the quest of the daily mission is played.
    start(quest("main", "one") + quest("today", "one") + "MissionDefinition one\n    waveGroups\n" + slot("calm"));
    EXPECT_EQ(playlist->questCount, 2);
    // The 10 of the first modifier does not last once the second has been applied.
    EXPECT_EQ(playlist->missionCount, 2);
    // Seven from the modifier and one for the wave that begins with the start.
    EXPECT_EQ(playlist->waveCount, 7 + 1);
    // The first quest is over by now, and the one after it is again that of the day.
    scene.seconds(1.1);
    EXPECT_EQ(playlist->currentQuest->name, "today");

    DeterministicController& chance = *DeterministicController::instance();
    const float drawn = chance.RandomForKey("PowerupChoice").value();
    // Setting the key up anew from the mission's date gives the same number, so the flight had set
    // it up in this way and the draw above was the first.
    EXPECT_EQ(chance.InitializeRandomForKeyWithDate("PowerupChoice", mission->date, true, {"0"}).value(), drawn);
}

// Does by hand what `start` does, because `start` would look up the main quest by the unknown name
// too.
TEST_F(PlaylistControllerTest, AnUnknownQuestIsTheMainOne) {
    playbook(quest("main", "some") + "MissionDefinition some\n    waveGroups\n" + slot("calm"));
    playlist->mainQuest = Assets::current().get<QuestDefinition>("main");
    NotificationServer::instance().postNotification("StartNewQuestByNameNotification", "lost");
    playlist->startMainPlaylist();
    EXPECT_EQ(playlist->currentQuest->name, "main");
}

}  // namespace
}  // namespace game
