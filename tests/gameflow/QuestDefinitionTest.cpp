/*
 * Writes small quests as playbook text, plays them to the end and compares what came out. course()
 * calls nextMission() until it yields none and notes mission names and heard notifications in one
 * string, in the order they happen, and the progress after each mission in `parts`.
 */
#include "gameflow/QuestDefinition.h"

#include "enemies/EnemyScene.h"
#include "gameflow/MissionDefinition.h"

namespace game {
namespace {

struct QuestDefinitionTest : EnemyScene {
    /// What it yields until it is over, and what it does in between.
    std::string course(const std::string& steps) {
        playbook(
            "MissionDefinition a\n    tags easy\nMissionDefinition b\n    tags hard, easy\nQuestDefinition quest\n" +
            steps);
        QuestDefinition& quest = *Assets::current().get<QuestDefinition>("quest");
        // Has to be in place before the first nextMission(), because commands are carried out
        // inside that call, on the way to the next mission.
        for (const char* word : {"QuestCompleted", "Trumpet"})
            NotificationServer::instance().addObserver(&playlist->object(), word,
                                                       [this, word] { story += std::string(word) + " "; });
        playlist->currentQuest = quest;
        quest.restart();
        while (const Ref<MissionDefinition> mission = quest.nextMission(*playlist)) {
            story += mission->name + " ";
            parts.push_back(quest.completionPercent());
        }
        return story;
    }
    std::string story;
    std::vector<float> parts;
};

TEST_F(QuestDefinitionTest, GoesThroughItsStepsInSeveralPasses) {
    // QuestCompleted is heard between the two passes but not after the last one, and the quest is
    // counted once. A repeatCount of 0 still yields "b" once in each pass.
    EXPECT_EQ(course(R"(
    repeatCount 2
    missionLists
        -
            listType list
            missions a
            repeatCount 2
        -
            isCommand yes
            commandType postNotification
            notification Trumpet
        -
            tags hard
            repeatCount 0
)"),
              "a a Trumpet b QuestCompleted a a Trumpet b ");
    EXPECT_EQ(playlist->questCount, 1);
}

TEST_F(QuestDefinitionTest, ItsProgressRunsFromNoneToAllInEachPass) {
    // Three missions in a pass give 0/2, 1/2 and 2/2, and the second pass starts from 0 again.
    course("    repeatCount 2\n    missionLists\n        -\n            tags hard\n            repeatCount 3\n");
    EXPECT_EQ(parts, (std::vector<float>{0, 0.5f, 1, 0, 0.5f, 1}));
}

TEST_F(QuestDefinitionTest, OneOfOneMissionHasNoProgress) {
    course("    repeatCount 1\n    missionLists\n        -\n            tags hard\n");
    EXPECT_EQ(parts, std::vector<float>{0});
}

TEST_F(QuestDefinitionTest, OnlyCommandsAreOverInTheEnd) {
    // No mission is ever yielded, so the loop in course() never runs its body; the first call must
    // go through both passes and end.
    EXPECT_EQ(course("    repeatCount 2\n    missionLists\n        -\n            isCommand yes\n            "
                     "commandType postNotification\n            notification Trumpet\n"),
              "Trumpet QuestCompleted Trumpet ");
}

}  // namespace
}  // namespace game
