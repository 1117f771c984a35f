/*
 * Checks how a mission picks the wave for each slot, plays its slots, waits, and is edited as
 * text. The fixture loads a tiny playbook of two waves and one mission, and the tests change that
 * mission or a slot of their own. Commands that post a notification stand in for real waves, so
 * playing a slot shows up as a count. Where time matters, the scene's clock is moved on by hand.
 */
#include "gameflow/playlist/MissionDefinition.h"

#include <gmock/gmock.h>

#include "enemies/EnemyScene.h"
#include "gameflow/daily/Objective.h"
#include "gameflow/daily/ObjectiveController.h"

namespace game {
namespace {

using testing::ElementsAre;

// The two waves share no tag, so a tag can lead to only one of them.
struct MissionDefinitionTest : EnemyScene {
    MissionDefinitionTest() {
        playbook(
            "WaveDefinition calm\n    tags soft, slow\nWaveDefinition storm\n    tags loud\n"
            "MissionDefinition m\n");
        mission = Assets::current().get<MissionDefinition>("m");
    }
    Ref<MissionDefinition> mission;
};

TEST_F(MissionDefinitionTest, ASlotChoosesByNameTagOrTable) {
    // The number in a chunked entry is the highest count it serves: count 1 takes the entry of 1,
    // count 2 the entry of 5. The last entry differs from the first only by a space after the
    // comma, and with it no wave is found.
    CommandDispatch::execute({"lootEntry\tnames\tstorm\t1", "chunkedLootEntry\tkinds\t1\tsoft,slow\t1",
                              "chunkedLootEntry\tkinds\t5\tloud\t1", "chunkedLootEntry\tkinds\t9\tsoft, slow\t1"});
    using enum MissionWaveType;
    const struct {
        MissionWaveType type;
        const char* table;
        int missions;
        const char* wave;
    } rows[] = {{list, "", 0, "calm"},
                {tags, "", 0, "storm"},
                {lootTable, "names", 0, "storm"},
                {lootBag, "names", 0, "storm"},
                {lootBag, "missing", 0, "none"},
                {chunkedLootTable, "kinds", 1, "calm"},
                {chunkedLootBag, "kinds", 2, "storm"},
                {chunkedLootTable, "kinds", 9, "none"},
                {command, "names", 0, "none"}};
    for (const auto& row : rows) {
        WaveList slot;
        slot.listType = row.type;
        // Every slot has a list, tags and a table at once, so only its type decides which is used.
        // The name in capitals still finds "calm".
        slot.waves = {"CALM"};
        slot.tags = {"loud"};
        slot.lootTable = row.table;
        // Makes the playlist's mission count, set on the next line, the number that chooses the
        // chunk.
        slot.chunkedCounter = DifficultyCountType::missionCount;
        playlist->missionCount = row.missions;
        const Ref<WaveDefinition> chosen = slot.chooseWave(*playlist);
        EXPECT_EQ(chosen ? chosen->name : "none", row.wave) << slot.description();
    }
}

TEST_F(MissionDefinitionTest, PlaysAsManySlotsAsItSaysAndHas) {
    int slots = 0, ends = 0;
    count("Trumpet", slots);
    mission->adjustWaveCount(3);
    for (WaveList& slot : mission->waveGroups) {
        slot.listType = MissionWaveType::command;
        slot.command = "postNotification\tTrumpet";
    }
    // Said and played: 7 is cut to the three slots there are, and 0 plays none yet still reports
    // its end once. No scene time passes, so such slots must finish within the call.
    for (const auto& [said, played] : {std::pair{2, 2}, {7, 3}, {0, 0}}) {
        slots = ends = 0;
        mission->waveCount = said;
        mission->playMission(*playlist, [&] { ++ends; });
        EXPECT_EQ(slots, played);
        EXPECT_EQ(ends, 1);
    }
}

TEST_F(MissionDefinitionTest, NothingComesWhileTheGameIsPaused) {
    bool isOver = false;
    mission->adjustWaveCount(1);
    mission->waveGroups[0].listType = MissionWaveType::command;
    mission->waveGroups[0].commandWaitTime = 2;
    mission->playMission(*playlist, [&] { isOver = true; });
    scene.seconds(1);
    game->gameIsPaused = true;
    // One second of the two has passed. The five paused ones must not count, and 1.1 more complete
    // the wait.
    scene.seconds(5);
    EXPECT_FALSE(isOver);
    game->gameIsPaused = false;
    scene.seconds(1.1);
    EXPECT_TRUE(isOver);
}

TEST_F(MissionDefinitionTest, ListsAreEditedAsTexts) {
    // Empty lines are dropped, but spaces at the start of a line stay part of the name.
    mission->setWaveGroupFromText("calm\n\n storm\n", 1);
    EXPECT_EQ(mission->waveCount, 5);
    EXPECT_THAT(mission->waveGroups[1].waves, ElementsAre("calm", " storm"));
    EXPECT_EQ(mission->waveGroupAsText(1), "calm\n storm\n");
    // Slots count from 0, so with five of them 5 is one too many: setting it does nothing and
    // reading it gives an empty text.
    mission->setWaveTagsFromText("loud", 5);
    EXPECT_EQ(mission->waveTagsAsText(5), "");
    // The name also sets the tags: it is split at the underscore and put in small letters.
    mission->updateName("Boss_Hard");
    EXPECT_THAT(mission->tags, ElementsAre("boss", "hard"));
}

TEST_F(MissionDefinitionTest, NoNextLevelIsAnnouncedWhereTheBossWasTheGoal) {
    int announcements = 0;
    count("boss_kill_success", announcements);
    // Posted in capitals and counted in small letters: the case of a notification's name does not
    // matter.
    mission->missionCompleteCommand = "postNotification\tBOSS_KILL_SUCCESS";
    scene.content("Objective coins\n    scoringType Coins\nObjective boss\n    scoringType DefeatWave\n");
    ObjectiveController& goals = *scene.add<ObjectiveController>();
    for (const char* objective : {"coins", "boss"}) {
        goals.currentObjective = Assets::current().get<Objective>(objective);
        mission->missionCompleted();
        // The count is never reset. The coin objective brings it to 1, and it must stay there when
        // defeating the wave was the goal itself.
        EXPECT_EQ(announcements, 1) << objective;
    }
}

}  // namespace
}  // namespace game
