/*
 * Asks a quest for one mission after another until it yields none, and writes down the missions,
 * the notifications in between and the progress. No frames pass here: commands run inside the
 * search for the next mission. The last tests change the steps of a quest directly and let it
 * check its own content. A quest has to be restarted before it is gone through again.
 */
#include "gameflow/playlist/QuestDefinition.h"

#include "enemies/EnemyScene.h"
#include "gameflow/playlist/MissionDefinition.h"

namespace game {
namespace {

struct QuestDefinitionTest : EnemyScene {
    /// What the quest yields until it is over, and what it does in between.
    std::string course(const std::string& steps) {
        // Only b is tagged hard, so a step that asks for this tag has a single candidate and the
        // outcome needs no luck.
        playbook(
            "MissionDefinition a\n    tags easy\nMissionDefinition b\n    tags hard, easy\nQuestDefinition quest\n" +
            steps);
        QuestDefinition& quest = *Assets::current().get<QuestDefinition>("quest");
        // Both words go into the same string as the missions, which keeps the order between them.
        // The string, the progress list and the observers only grow, so a test calls this once.
        for (const char* word : {"QuestCompleted", "Trumpet"})
            NotificationServer::instance().addObserver(&playlist->object(), word,
                                                       [this, word] { story += std::string(word) + " "; });
        playlist->currentQuest = quest;
        quest.restart();
        while (const Ref<MissionDefinition> mission = quest.nextMission(*playlist)) {
            story += mission->name + " ";
            // Taken when the mission is handed out, not when it is over; hence the first value of
            // a pass is 0.
            parts.push_back(quest.completionPercent());
        }
        return story;
    }
    std::string story;
    std::vector<float> parts;
};

// A repeat count of 0 still gives the step one turn. QuestCompleted stands between the passes but
// not after the last one, so two passes count one quest here.
TEST_F(QuestDefinitionTest, GoesThroughItsStepsInSeveralPasses) {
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

// The values fit the mission's index divided by the count less one: 0/2, 1/2 and 2/2 for three
// missions.
TEST_F(QuestDefinitionTest, ItsProgressRunsFromNoneToAllInEachPass) {
    course("    repeatCount 2\n    missionLists\n        -\n            tags hard\n            repeatCount 3\n");
    EXPECT_EQ(parts, (std::vector<float>{0, 0.5f, 1, 0, 0.5f, 1}));
}

// By that division a single mission would be 0/0; the progress has to be 0 instead.
TEST_F(QuestDefinitionTest, OneOfOneMissionHasNoProgress) {
    course("    repeatCount 1\n    missionLists\n        -\n            tags hard\n");
    EXPECT_EQ(parts, std::vector<float>{0});
}

// There is no mission to return, so one call goes through both passes and must still come to an
// end.
TEST_F(QuestDefinitionTest, OnlyCommandsAreOverInTheEnd) {
    EXPECT_EQ(course("    repeatCount 2\n    missionLists\n        -\n            isCommand yes\n            "
                     "commandType postNotification\n            notification Trumpet\n"),
              "Trumpet QuestCompleted Trumpet ");
}

TEST_F(QuestDefinitionTest, PlaysAsManyStepsAsItSaysAndHas) {
    const std::string steps = "    missionLists\n        -\n            tags hard\n        -\n            tags hard\n";
    // Nine steps are asked for but two exist, and the quest stops after those.
    EXPECT_EQ(course("    repeatCount 1\n    missionCount 9\n" + steps), "b b ");
    QuestDefinition& quest = *playlist->currentQuest;
    quest.missionCount = 1;
    quest.restart();
    EXPECT_TRUE(quest.nextMission(*playlist));
    EXPECT_FALSE(quest.nextMission(*playlist));

    // The new step goes between the two old ones, then the first is removed: an empty step and a
    // hard one remain. Index 2 is now past the end and must change nothing. The count follows the
    // list to 2, although it was 1 before.
    quest.insertNewAt(1);
    quest.removeAt(0);
    quest.removeAt(2);
    ASSERT_EQ(quest.missionCount, 2);
    EXPECT_TRUE(quest.missionLists[0].tags.empty());
    EXPECT_FALSE(quest.missionLists[1].tags.empty());
    quest.adjustMissionCount(-3);
    EXPECT_FALSE(quest.nextMission(*playlist));
}

TEST_F(QuestDefinitionTest, TheCheckKnowsTheMissionsOfItsThemeAndNamesWhatIsMissing) {
    playbook(
        "MissionDefinition tin\n    tags metal\nQuestDefinition quest\n    missionLists\n"
        "        -\n            tags metal\n        -\n            listType list\n            missions wood\n");
    // Moves the missions to the other list and leaves the usual one empty, so tin is found only if
    // the check looks there too. Wood exists nowhere and is named with its index, counted from 0.
    playlist->thePlaybook->robotMissions = std::exchange(playlist->thePlaybook->missionHolders, {});
    playlist->prepareForValidation();
    Assets::current().get<QuestDefinition>("quest")->validate(*playlist);
    ASSERT_EQ(playlist->validationErrors.size(), 1u);
    EXPECT_TRUE(playlist->validationErrors[0].starts_with("[Quest: quest] Cannot Find Mission: MissionIndex: 1"));
}

}  // namespace
}  // namespace game
