/*
 * Tests the exchange between the player's stored state and the cloud in both directions. Contents
 * passed to report are merged into the local state; for the way out, signIn installs a saver whose
 * cache written reads back as lines of key and value. The prefix of a cloud key decides how it is
 * merged or written. Launching again on the same folder shows whether a merge was really saved.
 */
#include <gmock/gmock.h>

#include "config/Command.h"
#include "engine/services/RecordedServices.h"
#include "progression/achievements/AchievementController.h"
#include "services/cloud/GPGSCloudSave.h"
#include "services/cloud/KeyValueGroup.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "store/EconomyScene.h"

namespace game {
namespace {

using Economy = EconomyController;

class EconomyControllerCloudTest : public EconomyScene {
protected:
    void report(const PlatformSpecificCloudSave::Content& content) {
        PlatformSpecificCloudSave::instance().cloudStoreDidChange(content);
    }
    /// From now on there is a cloud that takes what is written.
    void signIn() {
        record<RecordedGamesService>(Outside::current().gamesService).signedIn = true;
        // The saver's callbacks do nothing, as the tests look only at its cache.
        PlatformSpecificCloudSave::instance().gpgsSaver = std::make_shared<GPGSCloudSave>([](const auto&) {}, [] {});
    }
    static std::vector<std::string> written() {
        std::vector<std::string> lines;
        for (const auto& [key, text] : PlatformSpecificCloudSave::instance().gpgsSaver->cloudStoreCache)
            lines.push_back(key + "=" + text);
        return lines;
    }
};

TEST_F(EconomyControllerCloudTest, AddsWhatOtherDevicesHaveEarnedAndTakesNothingAway) {
    // Flags turn on but not off, the larger number wins, and a text from the cloud replaces ours
    // unless it is empty. An unknown prefix such as x is ignored. The case of the key makes no
    // difference: iMore finds more.
    const struct {
        const char *cloudKey, *cloud, *key, *ours, *merged;
    } rows[] = {
        {"bFlag", "YES", "flag", "NO", "YES"},
        {"bother", "NO", "other", "YES", "YES"},
        {"iless", "5", "less", "7", "7"},
        {"iMore", "9", "more", "7", "9"},
        {"s_text", "theirs", "text", "ours", "theirs"},
        {"s_kept", "", "kept", "ours", "ours"},
        {"xodd", "1", "odd", "0", "0"},
    };
    PlatformSpecificCloudSave::Content content;
    for (const auto& row : rows) {
        Economy::setPlayerStringForKey(row.key, row.ours);
        content.emplace_back(row.cloudKey, row.cloud);
    }
    // A group carries several flags under the same rule: its NO leaves our YES for bunlocked
    // alone. The stray 3 and the broken group after it must not keep the rest from being merged.
    content.emplace_back(
        "g_block",
        R"({"groupKey":"block","groupedKeyValues":[{"key":"aunlocked","value":"YES"},{"key":"bunlocked","value":"NO"},3]})");
    content.emplace_back("g_broken", R"({"groupKey":)");
    Economy::setPlayerStringForKey("bunlocked", "YES");
    report(content);
    for (const auto& row : rows) EXPECT_EQ(Economy::playerStringForKey(row.key), row.merged) << row.cloudKey;
    EXPECT_EQ(Economy::playerStringForKey("aunlocked"), "YES");
    EXPECT_EQ(Economy::playerStringForKey("bunlocked"), "YES");
}

TEST_F(EconomyControllerCloudTest, ABetterScoreFromTheCloudOutlastsTheNextSave) {
    report({{"iplayertopscore", "900"}, {"iplayertotalfreegifts", "4"}});
    EXPECT_EQ(Economy::playerTopScore(), 900);
    Economy::save();
    launch();
    EXPECT_EQ(Economy::playerTopScore(), 900);
    EXPECT_EQ(Economy::playerTotalFreeGifts(), 4);
}

TEST_F(EconomyControllerCloudTest, CountsNoTicketTwice) {
    Economy::setPlayerIntForKey("playerGoldenTickets", 5);
    economy->stateHolder->save();
    launch();
    for (int i = 0; i < 3; ++i) {
        // The old counts are compared and the larger taken, 7 over 5; the second text pairs an id
        // with a count, so 3 and 4 are added to make 14. Reporting the same again must not add
        // them again, neither in this launch nor in the next.
        report({{"tplayergoldentickets", "7"}, {"tplayergoldenticketvorlancurrency", "100,3,200,4"}});
        EXPECT_EQ(Economy::playerGoldenTickets(), 7 + 3 + 4);
        if (i == 1) Economy::save(), launch();
    }
}

TEST_F(EconomyControllerCloudTest, WritesAFewGroupsAFrame) {
    for (int i = 0; i < 25; ++i) {
        const std::string id = "goodguy_" + std::to_string(i);
        addPilot(id.c_str(), ("block" + std::to_string(i)).c_str());
        Economy::setPlayerStringForKey(id + "_goldunlocked", "YES");
    }
    Economy::setPlayerStringForKey("PlayerIsOnNewCloudSaveSystem", "YES");
    signIn();
    Economy::save();  // nothing but groups before the cloud was merged
    std::vector<size_t> counts{written().size()};
    for (int frame = 0; frame < 4; ++frame) scene->frames(), counts.push_back(written().size());
    // One group goes out with the save itself, then ten a frame: 1, 11, 21, and the last four make
    // 25. The extra frame shows that nothing follows.
    EXPECT_THAT(counts, testing::ElementsAre(1, 11, 21, 25, 25));
    EXPECT_EQ(written()[0],
              R"(g_block0={"groupKey":"block0","groupedKeyValues":[{"key":"goodguy_0_goldunlocked","value":"YES"}]})");
}

TEST_F(EconomyControllerCloudTest, WritesEveryKindOfKey) {
    const Ref<AchievementController> achievements = scene->add<AchievementController>();
    Command line("defineAchievement\tfirst flight\t--\t--\tPoints\t--\t1\tno\tno\tno\tno\tno\t--\t--\t--");
    achievements->achievementGroups.emplace_back(*achievements, line);
    // Set by hand in place of a merge; without it only groups would be written, as in the test
    // before.
    PlatformSpecificCloudSave::instance().loadedFromCloud = true;
    for (const char* key : {"item_shieldunlocked", "dailymissioncompleted-2024-3-5", "dailymissioncompleted-2024-7-5",
                            "goodguy_nobodyunlocked", "first flight", "hasSeenTutorial"})
        Economy::setPlayerStringForKey(key, "YES");
    signIn();
    Economy::incrementGoldenTickets(2, "test", false);
    // Nothing goes out in the same moment. Half a second later the player has been moved to the
    // new form and the keys are there.
    EXPECT_THAT(written(), testing::IsEmpty());  // the player is still on the old form, for a moment
    scene->seconds(0.5);
    const std::vector<std::string> keys = written();
    for (const char* expected :
         {"bhasSeenTutorial=YES", "iplayerTopScore=0", "tplayergoldentickets=0", "bPlayerIsOnNewCloudSaveSystem=YES",
          "bitem_shieldunlocked=YES", "s_segc=", "s_first flight=YES"})
        EXPECT_THAT(keys, testing::Contains(expected));
    const auto isGroup = [](const std::string& key) { return key.starts_with("g_"); };
    // The two missions share a group named from the first and last numbers of their dates, 2024
    // and 5. The pilot nobody knows gets none.
    EXPECT_EQ(std::count_if(keys.begin(), keys.end(), isGroup), 1);
    EXPECT_THAT(keys, testing::Contains(testing::StartsWith("g_dailymissioncompleted20245=")));
}

TEST_F(EconomyControllerCloudTest, WhatTheDiskRefusesStillGoesToTheCloud) {
    Economy::setPlayerStringForKey("PlayerIsOnNewCloudSaveSystem", "YES");
    PlatformSpecificCloudSave::instance().loadedFromCloud = true;
    signIn();
    Economy::incrementCurrentScore(900);
    Economy::syncTopScore();
    // With the folder gone the save fails and logs its error, but the top score must reach the
    // cloud all the same.
    std::filesystem::remove_all(folder.path);
    Economy::save();
    scene->expectError("writeStringToFile");
    scene->seconds(1);
    EXPECT_THAT(written(), testing::Contains("iplayerTopScore=900"));
}

}  // namespace
}  // namespace game
