/*
 * Checks when guns, missions, enemies and wingmen are let into the game for a player who is new to
 * it. The tests cause progress by posting notifications, beating enemies or writing player values,
 * then run frames, since the news needs time on the banner before some things count as come. They
 * ask hasCome(), standInFor() or drawFromPresent() for the result. Where progress has to last,
 * launch({}, true) starts again from the save, so EconomyController::save() has to come before it.
 */
#include "gameflow/Newcomers.h"

#include <set>

#include "config/Command.h"
#include "config/ConfigurationController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/waves/WaveDefinition.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "foundation/NotificationServer.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/Playbook.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "player/ArmedFlight.h"
#include "screens/hud/StatusBanner.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"

namespace game {
namespace {

class NewcomersInFlight : public ArmedFlight {
protected:
    /// A present that holds one thing that is there from the start, and one that comes with the first boss.
    static std::set<std::string> drawn() {
        constexpr const char* kSetting = "powerup weapons loot table";
        // Kept and put back at the end, so that presents drawn later in the same test use their
        // usual table again.
        const std::string usual = EnvironmentController::stringForKey(kSetting);
        for (const char* gun : {"item_wide_gun", "item_rocket_gun"})
            LootDropTableController::instance().addChunkedLootEntry("two_guns", 1, gun, 1);
        EnvironmentController::addEnvironmentValueForKey("two_guns", kSetting);
        std::set<std::string> guns;
        // The set holds each gun once, so its size tells how many kinds came up in forty draws:
        // one while the rocket gun is held back, two once it has come.
        for (int i = 0; i < 40; ++i) guns.insert(Newcomers::drawFromPresent(kSetting));
        EnvironmentController::addEnvironmentValueForKey(usual, kSetting);
        return guns;
    }
};

TEST_F(NewcomersInFlight, ABeatenBossBringsAGunThatStays) {
    launch();
    fly();
    EXPECT_EQ(drawn(), std::set<std::string>({"item_wide_gun"}));
    int news = 0;
    NotificationServer::instance().addObserver(&game->object(), "ShowNewsNotification", [&] { ++news; });
    for (int boss = 0; boss < 3; ++boss) post("BossDidDieNotification");
    scene->seconds(10);
    EXPECT_GT(news, 0);
    EXPECT_EQ(drawn().size(), 2u);

    EconomyController::save();
    launch({}, true);
    EXPECT_EQ(drawn().size(), 2u);
    EXPECT_FALSE(Newcomers::hasCome("item_cannon"));
    // The save is the same as a line before; this setting alone lets the cannon in.
    EnvironmentController::addEnvironmentValueForKey("quest_rehearsal", "firstQuest");
    EXPECT_TRUE(Newcomers::hasCome("item_cannon"));
}

TEST_F(NewcomersInFlight, NewsThatABossCutsShortAreToldAgainWhenHeIsGone) {
    launch();
    fly();
    const Ref<StatusBanner> banner = findComponent<StatusBanner>();
    const auto areShown = [&] { return banner->firstBanner->object().isActive(); };
    // Returns at once if the banner is already up, else runs frames until it comes or the time is
    // over. The result is whether it is shown at the end, so false means it stayed away all that
    // time.
    const auto comeIn = [&](double time) {
        for (const double end = Time::now + time; Time::now < end && !areShown();) scene->frames();
        return areShown();
    };
    post("BossDidDieNotification");
    // Both rounds cut the same news short after a second: the boss is announced, the whale
    // appears, and only its cull() lets the news return. The second round shows that being
    // interrupted once does not use the news up.
    for (int boss = 0; boss < 2; ++boss) {
        ASSERT_TRUE(comeIn(10));
        scene->seconds(1);
        CommandDispatch::execute("announceBoss\tBOSS_WHALE");
        const Ref<EnemyController> whale = enemyAt({0, 0, 9}, "enemy_bot_whale");
        scene->seconds(1);
        // Twelve seconds is longer than the ten in which the news has to come when no boss is
        // there, so the silence is due to the whale. The second before it gives the banner time to
        // go, as one still up would count as shown.
        EXPECT_FALSE(comeIn(12));
        EXPECT_FALSE(Newcomers::hasCome("wingcat_point_doubler")) << "nobody has read of it yet";
        whale->cull();
    }
    ASSERT_TRUE(comeIn(10));
    // Nobody interrupts this time, and the news stays up long enough to count as read, which is
    // what lets the doubler in.
    scene->seconds(2.5);
    EXPECT_TRUE(Newcomers::hasCome("wingcat_point_doubler"));
}

TEST_F(NewcomersInFlight, APauseInALineOfNewsTakesNoTimeFromTheNext) {
    launch();
    fly();
    const float fullTime = findComponent<StatusBanner>()->statusTimeToShow;
    double shownSince = 0;
    int shown = 0, read = 0;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(&game->object(), "ShowNewsNotification", [&] { ++shown, shownSince = playTime(); });
    server.addObserver(&game->object(), "NewsWereReadNotification", [&] {
        // Measured in play time from the latest ShowNewsNotification. The tenth of a second allows
        // for the news ending on a frame and not exactly on time.
        ++read;
        EXPECT_GT(playTime() - shownSince, fullTime - 0.1f);
    });
    for (int boss = 0; boss < 3; ++boss) post("BossDidDieNotification");
    // In the first turn it waits for news 1 and pauses while `read` is 0; in the second for news 2
    // while `read` is 1. The check `read < pause` makes sure that the pause falls into the news
    // and not behind it.
    for (int pause = 1; pause < 3; ++pause) {
        for (int frame = 0; frame < 600 && shown < pause; ++frame) scene->frames();
        press(Key::Escape);
        ASSERT_TRUE(game->gameIsPaused && read < pause);
        press(Key::Escape, 5);
    }
    EXPECT_EQ(read, 2);
}

TEST_F(NewcomersInFlight, WhoPlayedBeforeThereWereStepsHasEverything) {
    launch();
    EXPECT_FALSE(Newcomers::hasCome("item_cannon"));
    // Only a save without this key counts as an old one, and it is looked at when the game starts,
    // hence the save and the second launch.
    EconomyController::removeKey("newcomersComeStepByStep");
    EconomyController::save();
    launch({}, true);
    EXPECT_TRUE(Newcomers::hasCome("item_cannon"));
    EXPECT_TRUE(Newcomers::hasCome("avalanche"));
}

TEST_F(NewcomersInFlight, MissionsComeByQuests) {
    launch();
    fly();
    const auto come = [] {
        return std::ranges::count_if(PlaylistController::instance()->thePlaybook->missionHolders,
                                     [](const auto& mission) { return Newcomers::hasCome(mission->name); });
    };
    const auto atFirst = come();
    // A hundred flights alone must bring no mission; the same wait after a completed quest must
    // bring at least one.
    EconomyController::setPlayerIntForKey("newcomers_flights", 100);
    scene->seconds(10);
    EXPECT_EQ(come(), atFirst);
    post("QuestCompleted");
    scene->seconds(10);
    EXPECT_GT(come(), atFirst);
}

TEST_F(NewcomersInFlight, WhomFlightsBroughtMissionsOnceKeepsThem) {
    launch();
    EXPECT_FALSE(Newcomers::hasCome("battery"));
    EconomyController::setPlayerIntForKey("newcomers_flights", 40);
    EconomyController::removeKey("newcomers_flights_before_quests");  // as any earlier version saved it
    EconomyController::save();
    // The first start finds 40 flights and no count from before the quests. The second finds 100
    // flights and still has to give the same answers, so what was granted at the first start stays
    // and later flights add nothing: "pincers" stays away.
    for (int start = 0; start < 2; ++start) {
        launch({}, true);
        EXPECT_TRUE(Newcomers::hasCome("battery"));
        EXPECT_TRUE(Newcomers::hasCome("bastion"));
        EXPECT_TRUE(Newcomers::hasCome("tides"));
        EXPECT_FALSE(Newcomers::hasCome("pincers"));
        EconomyController::setPlayerIntForKey("newcomers_flights", 100);
        EconomyController::save();
    }
}

TEST_F(NewcomersInFlight, OnlyWhoHasBeatenABossIsSparedTheGentleSeconds) {
    // Starts the main playlist twenty times and collects the names of the quests it opens with.
    // One name means that the opening is fixed, several that it is left to chance.
    const auto openings = [this] {
        std::set<std::string> quests;
        for (int flight = 0; flight < 20; ++flight) {
            scene->frames();
            game->playlist->startMainPlaylist();
            quests.insert(game->playlist->currentQuest->name);
        }
        return quests;
    };
    const std::set<std::string> gentle = {"quest_patrol"};
    launch();
    fly();
    EXPECT_EQ(openings(), gentle);
    // cull() takes the whale away without a victory, so the openings must stay gentle; only die()
    // further down counts as beating it.
    enemyAt({0, 0, 9}, "enemy_bot_whale")->cull();  // it has had enough and flies away
    EXPECT_EQ(openings(), gentle);
    EconomyController::setPlayerFlagForKey("newcomersComeStepByStep", false);  // the save of an early version
    EXPECT_EQ(openings(), gentle);
    enemyAt({0, 0, 9}, "enemy_bot_whale")->die();
    EXPECT_GT(openings().size(), 1u);

    EconomyController::save();
    launch({}, true);
    fly();
    EXPECT_GT(openings().size(), 1u);
    DifficultyController::instance()->currentDifficulty = DifficultyLevel::Extreme;  // all is hard enough there
    EXPECT_EQ(openings(), gentle);
}

TEST_F(NewcomersInFlight, WhoseOldSaveComesLateFromTheCloudHasEverything) {
    launch();
    ASSERT_FALSE(Newcomers::hasCome("item_cannon"));
    // A top score of 0 is no sign of an earlier game, 900 is. It takes effect at once, without a
    // new launch, and has to survive the next one.
    PlatformSpecificCloudSave::instance().cloudStoreDidChange({{"iplayertopscore", "0"}});
    EXPECT_FALSE(Newcomers::hasCome("item_cannon"));
    PlatformSpecificCloudSave::instance().cloudStoreDidChange({{"iplayertopscore", "900"}});
    EXPECT_TRUE(Newcomers::hasCome("item_cannon"));
    EconomyController::save();
    launch({}, true);
    EXPECT_TRUE(Newcomers::hasCome("item_cannon"));
}

TEST_F(NewcomersInFlight, ALandscapeKeepsItsOwnForThoseWhoFlyThere) {
    launch();
    fly();
    const std::string here = game->currentTerrainTag();
    ASSERT_EQ(here, "isles");
    // An enemy that has come stands in for itself; for one that has not, another id is returned.
    // After ten flights over the isles and a completed quest the galleon is itself, while the
    // locomotive is still replaced.
    EXPECT_EQ(Newcomers::standInFor("enemy_bot_galleon"), "enemy_bot_drummer");
    EconomyController::setPlayerIntForKey("newcomers_flights_isles", 10);
    post("QuestCompleted");
    scene->seconds(30);  // there is other news, too
    EXPECT_EQ(Newcomers::standInFor("enemy_bot_galleon"), "enemy_bot_galleon");
    EXPECT_EQ(Newcomers::standInFor("enemy_bot_locomotive"), "enemy_bot_accordion");
}

TEST_F(NewcomersInFlight, AllOfThemExist) {
    launch();
    LootDropTableController& loot = LootDropTableController::instance();
    const Ref<EnemyInfoController> enemies = EnemyInfoController::instance();
    std::set<std::string> known(enemies->allEnemyIDs().begin(), enemies->allEnemyIDs().end());
    for (const char* table : {"weapon_upgrades", "wingcats"})
        for (const std::string& id : loot.allLootEntriesInChunkedTables(table)) known.insert(id);
    // Flights are also counted for each landscape, so a tag such as "isles" is known here as
    // "flights_isles".
    for (const std::string& tag : loot.allLootInTable("all_terrain_tags_table")) known.insert("flights_" + tag);
    for (const char* deed : {"pilots", "flights", "bosses", "quests", "victories", "flights_before_quests"})
        known.insert(deed);
    for (const auto& quest : game->playlist->thePlaybook->questHolders) known.insert(quest->name);
    // Ids that are in none of the lists above may still be a mission, a wave or a blueprint.
    const auto isKnown = [&](const std::string& id) {
        return known.contains(id) || game->playlist->missionWithName(id) || game->playlist->waveWithName(id) ||
               Assets::current().blueprint(id);
    };
    int newcomers = 0;
    for (const std::string& line : split(ConfigurationController::instance()->localConfigFile->text, '\n')) {
        const Command command(line);
        if (command[0] != "newcomer") continue;
        ++newcomers;
        // These places of a "newcomer" line hold ids and may be empty. A misspelt id fails here
        // with its line.
        for (const int place : {1, 2, 6})
            EXPECT_TRUE(command[place].empty() || isKnown(command[place])) << command[place] << " in " << line;
        // These hold keys of texts. stringForKey() giving back the key itself is taken as a
        // missing text; empty and "--" are allowed.
        for (const int place : {4, 5})
            EXPECT_TRUE(command[place].empty() || command[place] == "--" ||
                        LocalizationController::stringForKey(command[place]) != command[place])
                << line;
    }
    // Without this the test would pass if no line were recognised at all.
    EXPECT_GT(newcomers, 20);
}

}  // namespace
}  // namespace game
