/*
 * Describes flights that must go the same in a game that has run for a while and in one just
 * started from the same save. Each method is one play for compare(), which for each chance it
 * tries runs it three times in the first game and once in the second. Whatever a play changes is
 * therefore met by its next run unless it is put back. look() takes snapshots on the way, which
 * are compared in pairs by their order.
 */
#include "foundation/NotificationServer.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/TwoGames.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "gameflow/playlist/MissionDefinition.h"
#include "player/bullets/Bullet.h"

namespace game {
namespace {

class SecondFlight : public TwoGames {
protected:
    /// With the waves, presents and enemies of every day; it goes on after a crash.
    void flyThroughWaves() {
        takeOff();
        look("soon after the take-off");
        NotificationServer::instance().postNotification("MarkNextEnemyForPowerupNotification");
        // Enough to outlast the minute: flyAbout() stops as soon as the plane is no longer active,
        // and the rest of the flight would be lost.
        game->player->playerHealth->health = 1000;
        flyAbout(60);
        look("after a minute");
        crash();
        tap("ContinueBannerCoins/Banner/Button");
        look("soon after a crash");
        flyAbout(15);
        PlaylistController& waves = *game->playlist;  // as if it had been a long flight
        // Set before goHome(), so that the flight ends with these counts.
        waves.questCount = waves.missionCount = waves.waveCount = 30;
        goHome();
    }
    void flyWhereItIsHardest() {
        DifficultyController::instance()->changeDifficulty(DifficultyLevel::Extreme);
        takeOff();
        game->player->playerHealth->health = 1000;
        flyAbout(60);
        goHome();
        // Put back because the next run in the same game would otherwise begin with the hardest
        // level already chosen.
        DifficultyController::instance()->changeDifficulty(DifficultyLevel::Medium);
    }
    void playWithTheBall() {
        EconomyController::unlockItem(kBallBoost);
        EconomyController::setPlayerStringForKey(kChosenBoostKey, kBallBoost);
        takeOff();
        look("with the ball");
        flyAbout(30);
        goHome();
        EconomyController::setPlayerStringForKey(kChosenBoostKey, kNoBoost);
    }
    void takeLessons() {
        tap("FitoutBottomButtons/Tutorial", 3);
        tap("TutorialInputIntroPanel/Card/dismiss button", 3);
        // Throws away what was noted while tapping through the panels, so that the comparison
        // starts with the lessons.
        scene->world.get<FlightJournal>().begin();  // the way there is no flight yet
        look("in the lessons");
        flyAbout(20);
        NotificationServer::instance().postNotification("TutorialDidCompleteNotification");  // they let nobody go
        goHome();
    }
    void flyMissions(const std::vector<const char*>& objectives) {
        DailyMission::Date day{std::chrono::year(2040) / 3 / 10};
        for (const char* objective : objectives) {
            const DailyMissionController& missions = *DailyMissionController::instance();
            // Later runs in the same game find the mission of that day already there and must not
            // make it twice.
            if (!missions.missionOn(day))
                CommandDispatch::execute("dailymission\t2040-03-" + std::to_string(unsigned(day.day())) +
                                         "\tgoodguy_fox\tforest_terrain_table\tdaily_stroll\t" + objective);
            game->playDailyMission(missions.missionOn(day));
            // Only the day is counted up, from the 10th of March, so the list can hold at most 22
            // objectives before the date stops being valid.
            day = day.year() / day.month() / (unsigned(day.day()) + 1);
            // The start of a mission takes a while; it waits up to 180 frames for the plane,
            // because flyAbout() does nothing without an active one.
            for (int frame = 0; frame < 180 && !game->playerIsActive; ++frame) scene->frames();
            flyAbout(3);
            ASSERT_TRUE(game->playerIsActive) << objective;
            game->player->playerHealth->health = 1000;
            flyAbout(15);
            // An objective still open is failed on purpose, which ends the mission without having
            // to fulfil it.
            if (ObjectiveController::instance()->currentObjective) ObjectiveController::instance()->FailObjective();
            scene->seconds(2);
            goHome();
        }
    }
    /// In an empty sky, with everything that can be collected.
    void catchAllPresents() {
        GameController::delayStartingPlaylist = true;
        takeOff();
        const Ref<EnemyController> target = enemyAt({0, 0, 8});
        flyAbout(1);
        for (const ItemPowerupAction& item : game->upgradeController->itemActions) catchUpgrade(item.itemKey);
        look("with all weapons");
        for (const std::string& id : LootDropTableController::instance().allLootEntriesInChunkedTables("wingcats"))
            catchWingman(id);
        flyAbout(5);
        look("with all wingmen");
        target->die();
        EconomyController::incrementCurrentScore(200);  // three poor flights in a row bring an offer
        game->continuesAvailable = 0;                   // there are no waves to go on with
        // A hit need not be deadly while something else takes it, so up to ten are tried and the
        // check below tells whether they were enough.
        for (int hits = 0; hits < 10 && !game->player->isDead; ++hits) takeHit();
        EXPECT_TRUE(game->player->isDead);
        goHome();
    }
    /// As soon as nothing protects the plane any more.
    void takeHit() {
        // Waits at most 900 frames, as a shot at an unbreakable plane would be wasted.
        for (int frame = 0; frame < 900 && game->player->unbreakable; ++frame) scene->frames();
        const Ref<SceneObject> shot = instantiate(*Assets::current().blueprint("enemy_bullet"));
        shot->setPosition(ship());
        shot->send("reset");
        shot->component<Bullet>()->damage = 1;
        shot->component<Bullet>()->firedBy = "enemy_bot_kite";
        scene->seconds(0.2);
    }
    void meetBosses(const std::string& kind) {
        GameController::delayStartingPlaylist = true;
        takeOff();
        game->player->godMode = true;
        for (const char* landscape : {"islands", "western", "town", "forest", "space"}) {
            // The name is put together from both parts: "boss" and "town" give
            // "mission_boss_town".
            Assets::current()
                .get<MissionDefinition>("mission_" + kind + "_" + landscape)
                ->playMission(*game->playlist, [] {});
            flyAbout(8);
            // Each is a share of the health that is left: of 100, the first leaves 40, the second
            // 8, and the last takes the rest. The flying in between lets the boss act at each of
            // these stages.
            for (const float damage : {0.6f, 0.8f, 1.0f}) {
                // Goes over a copy, because an enemy that dies from the damage may leave the list
                // of active ones during the loop.
                for (const Ref<EnemyController>& each :
                     std::vector(EnemyInfoController::instance()->currentlyActiveEnemies()))
                    if (each->isBoss) each->takeDamage(each->health * damage);
                flyAbout(6);
            }
        }
        game->player->godMode = false;
        game->continuesAvailable = 0;  // there are no waves to go on with
        goHome();
    }
};

TEST_F(SecondFlight, GoesThroughTheSameWaves) {
    compare([this] { flyThroughWaves(); });
}
TEST_F(SecondFlight, IsAsHard) {
    compare([this] { flyWhereItIsHardest(); });
}
TEST_F(SecondFlight, HasTheSameBall) {
    compare([this] { playWithTheBall(); });
}
TEST_F(SecondFlight, BringsTheSamePresents) {
    compare([this] { catchAllPresents(); });
}
TEST_F(SecondFlight, TeachesTheSame) {
    compare([this] { takeLessons(); });
}
TEST_F(SecondFlight, MeetsTheSameBosses) {
    compare([this] { meetBosses("boss"); });
}
TEST_F(SecondFlight, MeetsTheSameBossesInArmour) {
    compare([this] { meetBosses("armoured"); });
}
TEST_F(SecondFlight, HasTheSameMissions) {
    compare([this] {
        flyMissions(
            {"Points150", "Coins40", "Parcels8", "Gates12", "Rescue5", "Escort50", "Bounces16", "Crystal20", "Boss1"});
    });
}

}  // namespace
}  // namespace game
