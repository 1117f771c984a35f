/*
 * Plays fights against bosses in a whole running game and judges them from outside, by the shots
 * in the air, the parts that show, the banners and the music. After the take-off, `meet` starts
 * the mission of a landscape and keeps its boss in `boss`; then `watch` moves the time on and
 * gathers shot names in `seen` and the peak number of coins in `coins`. Both only grow while
 * watching, so a test that wants a new look has to clear them itself.
 */
#include <functional>
#include <set>

#include "config/ConfigurationController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "engine/sound/AudioSource.h"
#include "foundation/NotificationServer.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "gameflow/playlist/PlaylistController.h"
#include "gameflow/playlist/QuestDefinition.h"
#include "player/bullets/BulletController.h"
#include "player/pickups/PowerupCoin.h"
#include "ui/WholeGame.h"
#include "world/sound/SoundController.h"
#include "world/sound/SoundLibrary.h"

namespace game {

/// A real flight in which only the mission of one boss is played.
class BossFight : public WholeGame {
protected:
    // Runs the game for up to 300 frames until an enemy with `isBoss` is alive. A failed assertion
    // leaves just this method, so callers that go on to use `boss` wrap the call in
    // `ASSERT_NO_FATAL_FAILURE` to stop as well.
    void meet(const std::string& landscape) {
        missionIsOver = false;
        Assets::current().get<MissionDefinition>("mission_boss_" + landscape)->playMission(*game->playlist, [this] {
            missionIsOver = true;
        });
        boss = nullptr;
        for (int frame = 0; frame < 300 && !boss; ++frame, scene->frames())
            for (const Ref<EnemyController>& enemy : EnemyInfoController::instance()->currentlyActiveEnemies())
                if (enemy->isBoss) boss = enemy;
        ASSERT_TRUE(boss);
        EXPECT_TRUE(SoundController::instance()->library->loopForEnemyWithID(boss->enemyID)) << "drums of his own";
    }
    void flyIntoAnEmptySky() {
        launch();
        // Has to be set before the take-off, so that the playlist does not start missions of its
        // own beside the boss.
        GameController::delayStartingPlaylist = true;
        takeOff();
        game->player->godMode = true;
    }
    /// Notes what the enemies have in the air.
    void watch(float time) {
        for (int frame = 0; frame < int(time * 30); ++frame) {
            scene->frames(1, 1 / 30.0);
            for (const SceneObject* shot : BulletController::instance()->object().children())
                if (shot->isActive() && shot->name.starts_with("enemy_")) seen.insert(shot->name);
            coins = std::max(coins, World::current().findAll<PowerupCoin>().size());
        }
    }
    bool showsPart(const char* part) {
        return boss->object().find(std::string("Geometry/Pose/Float/") + part)->isActive();
    }

    Ref<EnemyController> boss;
    std::set<std::string> seen;
    std::size_t coins = 0;  // the most that lay about at once
    bool missionIsOver = false;
};

TEST_F(BossFight, EachFightsInItsOwnWayThroughThreePhasesAndDiesOnce) {
    const struct {
        const char* landscape;
        std::set<std::string> shots;
    } rows[] = {
        {"islands", {"enemy_bullet", "enemy_bullet_big", "enemy_bullet_bubble", "enemy_stream"}},
        {"western", {"enemy_bullet", "enemy_bullet_dart", "enemy_mine"}},
        {"town", {"enemy_bomb", "enemy_bullet", "enemy_bullet_drill"}},
        {"forest", {"enemy_bullet_dart", "enemy_bullet_star", "enemy_healing_shot"}},
        {"space", {"enemy_bullet", "enemy_bullet_big", "enemy_laser", "enemy_laser_aimed"}},
    };
    flyIntoAnEmptySky();
    int deaths = 0;
    NotificationServer::instance().addObserver(&game->object(), "BossDidDieNotification", [&deaths] { ++deaths; });
    for (const auto& row : rows) {
        SCOPED_TRACE(row.landscape);
        deaths = 0;
        // Waits for one whole second without a shot, 20 seconds at most, so that shots of the last
        // boss do not count for this one. The first row starts with `seen` empty and skips the
        // wait.
        for (int second = 0; second < 20 && !seen.empty(); ++second) {
            seen.clear();
            watch(1);  // until what the last one has fired is gone
        }
        coins = 0;
        ASSERT_NO_FATAL_FAILURE(meet(row.landscape));
        watch(10);
        EXPECT_TRUE(shows("BossHealthBanner"));
        // Loops over a copy, since the damage can kill and so change the list of active enemies on
        // the way.
        for (const Ref<EnemyController>& other : std::vector(EnemyInfoController::instance()->currentlyActiveEnemies()))
            if (other != boss) other->takeDamage(1000);
        EXPECT_TRUE(showsPart("First/Loose") && !showsPart("Smoke"));
        EXPECT_EQ(coins, 0);

        // Takes 60 percent and leaves 40, which ends the first phase; 80 percent of that rest then
        // leaves 8 and ends the second.
        boss->takeDamage(boss->health * 0.6f);
        watch(7);
        EXPECT_TRUE(!showsPart("First/Loose") && showsPart("Second/Loose") && showsPart("Smoke"));
        EXPECT_GT(coins, 2) << "each part that it loses pays";
        boss->takeDamage(boss->health * 0.8f);
        watch(8);
        EXPECT_TRUE(!showsPart("Second/Loose") && showsPart("Fire"));
        // The names come from all three phases together, and one too many fails as well as one
        // missing.
        EXPECT_EQ(seen, row.shots);

        boss->takeDamage(boss->health);
        watch(5);
        EXPECT_EQ(deaths, 1);
        EXPECT_FALSE(boss->object().isActive());
        EXPECT_TRUE(missionIsOver && !shows("BossHealthBanner"));
    }
}

TEST_F(BossFight, FirefliesHealTheMoth) {
    flyIntoAnEmptySky();
    ASSERT_NO_FATAL_FAILURE(meet("forest"));
    watch(4);
    boss->takeDamage(100);
    const float hurt = boss->health;
    for (int second = 0; second < 20 && boss->health == hurt; ++second) watch(1);
    EXPECT_GT(boss->health, hurt);
}

TEST_F(BossFight, NothingOfABossHurtsWhoHasBeatenHim) {
    flyIntoAnEmptySky();
    ASSERT_NO_FATAL_FAILURE(meet("space"));
    for (int i = 0; i < 200 && !seen.contains("enemy_laser"); ++i) watch(0.1f);
    const int score = EconomyController::playerScore();
    boss->die();
    // Checked before another frame runs, so the points have to be there at the moment of death.
    EXPECT_GE(EconomyController::playerScore(), score + boss->scoreValue) << "he may crash before it has blown up";
    watch(0.1f);
    for (SceneObject* shot : BulletController::instance()->object().children()) {
        EXPECT_FALSE(shot->isActive() && shot->name.starts_with("enemy_laser"));
        // Nothing else may be in the air when `godMode` ends below, so that the touch of the
        // beaten boss is what gets tested.
        shot->setActive(false);
    }
    game->player->godMode = false;
    boss->object().setPosition(game->player->object().position());
    watch(0.5f);
    EXPECT_FALSE(game->player->isDead);
}

TEST_F(BossFight, OneThatLeftBetweenTwoPhasesComesBackWhole) {
    flyIntoAnEmptySky();
    ASSERT_NO_FATAL_FAILURE(meet("islands"));
    watch(4);
    boss->takeDamage(boss->health * 0.6f);
    // He can't be damaged while he changes from one phase to the next, and this waits for that
    // moment, 4 seconds at most.
    for (int i = 0; i < 40 && boss->canTakeDamage; ++i) watch(0.1f);
    watch(0.9f);
    ASSERT_TRUE(!boss->canTakeDamage && showsPart("Smoke"));
    const Ref<EnemyController> first = boss;
    boss->cull();
    watch(4);

    ASSERT_NO_FATAL_FAILURE(meet("islands"));
    // The pool returns the same object, so whatever the broken-off change of phase left on it
    // would show here.
    ASSERT_EQ(boss, first);
    EXPECT_TRUE(boss->canTakeDamage && showsPart("First/Loose") && !showsPart("Smoke"));
    EXPECT_EQ(boss->object().find("Geometry/Pose/Float/First/Loose")->localScale(), Vector3::one);
}

TEST_F(BossFight, ATuneIsSilentWhileHeDrumsAndComesBackHoweverHeGoes) {
    const auto music = [] {
        std::set<std::string> heard;
        // A source may play on at no volume, so it counts as heard only with some sound on the
        // left. If tune and drums sound together, the joined words match no row.
        for (const AudioSource* source : World::current().findAll<AudioSource>())
            if (source->isPlaying() && source->group && source->sound().left > 0) heard.insert(source->group->name);
        return std::string(heard.contains("music") ? "a tune" : "") + (heard.contains("drums") ? "drums" : "");
    };
    flyIntoAnEmptySky();
    const Ref<SoundController> sounds = SoundController::instance();
    const auto comes = [this] { meet("islands"); };
    // One story in which each step starts from the state that the last one left, so the order
    // matters. A boss who goes while the sound is off must not leave his drums behind: once it is
    // on again, the tune has to play.
    const struct {
        const char* event;
        std::function<void()> happens;
        const char* music;
    } story[] = {
        {"nobody is there", [] {}, "a tune"},
        {"a boss comes", comes, "drums"},
        {"paused", [this] { game->menuController->pauseGame(); }, ""},
        {"not paused any more", [this] { game->menuController->unpauseGame(); }, "drums"},
        {"sound off", [&] { sounds->turnSoundOff(); }, ""},
        {"sound on", [&] { sounds->turnSoundOn(); }, "drums"},
        {"music off", [&] { sounds->turnMusic(false); }, ""},
        {"music on", [&] { sounds->turnMusic(true); }, "drums"},
        {"shot down", [this] { boss->die(); }, "a tune"},
        {"the next one", comes, "drums"},
        {"he flies off", [] { post("ForceAllEnemiesToExitNotification"); }, "a tune"},
        {"one more", comes, "drums"},
        {"sound off again", [&] { sounds->turnSoundOff(); }, ""},
        {"he goes unheard", [this] { boss->cull(); }, ""},
        {"sound on again", [&] { sounds->turnSoundOn(); }, "a tune"},
        {"the last one", comes, "drums"},
        {"paused before the end", [this] { game->menuController->pauseGame(); }, ""},
        {"crashed", [this] { game->menuController->endGameFromPause(); }, "a tune"},
        {"the flight goes on", [] { post("PlayerShouldContinueNotification"); }, "drums"},
        {"the hangar", [this] { game->showFitOutScreen(); }, "a tune"},
        {"the next flight", [] { post("FirstPlayerInputNotification"); }, "a tune"},
    };
    for (const auto& each : story) {
        SCOPED_TRACE(each.event);
        ASSERT_NO_FATAL_FAILURE(each.happens());
        watch(6);
        EXPECT_EQ(music(), each.music);
    }
}

TEST_F(BossFight, OneThatWasMetComesLastAndIsALittleLessNew) {
    flyIntoAnEmptySky();
    meet("islands");
    std::vector<std::string> drawn;
    // Draws as often as the table has entries; the set below then shows that none came twice.
    const std::size_t all = LootDropTableController::instance().allLootInTable("boss_spawn_table").size();
    while (drawn.size() < all) drawn.push_back(LootDropTableController::instance().dropLootFromBag("boss_spawn_table"));
    EXPECT_EQ(drawn.back(), "mission_boss_islands");
    EXPECT_EQ(std::set(drawn.begin(), drawn.end()).size(), all);
    const std::string boost = "enemy_bot_whale_lastMultiplier" + ConfigurationController::majorReleaseVersion();
    EXPECT_FLOAT_EQ(EconomyController::playerFloatForKey(boost), 1.4f);
    EXPECT_EQ(EconomyController::playerStringForKey("bossesSeen"), "enemy_bot_whale|");
}

TEST_F(BossFight, ABombMarksThePlayersPlaceAndBringsDownWhoStaysThereButNotInAPause) {
    launch();
    MissionList onlyTheBoss;
    onlyTheBoss.listType = MultiListType::list;
    onlyTheBoss.missions = {"mission_boss_town"};
    // Each quest gets the boss as its one mission before the take-off, so the flight meets him in
    // the normal course of play. The player can be hurt, as `godMode` is not switched on here.
    for (const std::string& quest : Assets::current().names(TypeOf<QuestDefinition>::info))
        Assets::current().get<QuestDefinition>(quest)->missionLists = {onlyTheBoss};
    takeOff();
    for (int i = 0; i < 120 && seen.empty(); ++i) watch(0.1f);
    const Ref<SceneObject> marker = scene->world.find("bomb_marker");
    ASSERT_TRUE(marker);
    EXPECT_LT(distance(marker->position(), game->player->object().position()), 0.1f);

    // The 3 seconds in the pause must not count for the bomb: the player still lives 1.2 seconds
    // after it and is dead 0.7 seconds later, at 1.9.
    post("PauseGameNotification");
    watch(3);
    post("UnpauseGameNotification");
    watch(1.2f);
    EXPECT_FALSE(game->player->isDead);
    watch(0.7f);
    EXPECT_TRUE(game->player->isDead);
    EXPECT_EQ(game->player->killedByEnemyID, "enemy_boss_pigeon");

    // The 9 seconds let old shots go, so a name gathered after the clearing would belong to a
    // newly fired one.
    watch(9);
    seen.clear();
    watch(3);
    EXPECT_TRUE(seen.empty()) << "it fights on behind the last screen";
    EXPECT_FALSE(shows("BossHealthBanner"));

    game->startContinue();
    watch(4);
    // `seen` was empty at the check before the continue, so a name in it now shows that the boss
    // fires again.
    EXPECT_FALSE(seen.empty());
    EXPECT_TRUE(shows("BossHealthBanner") && !shows("QuestProgressBanner"));
}

}  // namespace game
