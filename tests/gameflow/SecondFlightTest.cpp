#include <algorithm>
#include <filesystem>
#include <functional>

#include "SceneSnapshot.h"
#include "config/DeterministicController.h"
#include "engine/core/Random.h"
#include "foundation/NotificationServer.h"
#include "gameflow/FlightJournal.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "player/ArmedFlight.h"
#include "player/battery/GunBattery.h"
#include "player/bullets/Bullet.h"
#include "player/guns/PlayerGun.h"
#include "ui/input/PanelUINavigation.h"

namespace game {
namespace {

/// Chance is the same in the same frame, however often it was asked before. `--gtest_random_seed=N` gives another one.
struct Dice : System {
    void frameBegins() override { seed(Time::frame); }
    /// Makes the next draw the same in whatever frame it comes, and after whatever others.
    void shake() {
        for (int i = 0; i < 2; ++i) {  // the first round makes new streams, which draws, too
            seed(0);
            DailyMissionController::instance()->ResetPRNGsToUnknownKeys();
        }
    }
    void step() override { ++steps; }
    int steps = 0;

private:
    static void seed(std::int64_t number) {
        Random::seed(std::uint64_t(testing::UnitTest::GetInstance()->random_seed()) * 1'000'003 +
                     std::uint64_t(number));
        if (const auto streams = DeterministicController::instance()) streams->InitializeDefaultRandomWithUnknownSeed();
    }
};

struct Clocks {
    double now = Time::now, real = Time::real;
    std::int64_t frame = Time::frame;

    void set() const { Time::now = now, Time::real = real, Time::frame = frame; }
};

/// What a player can take off for. Alone in the sky, all that happens later is the same each time, too.
enum class Outing { ordinary, ball, lessons, mission, alone };
constexpr const char* kOutings[] = {"ordinary", "ball", "lessons", "mission", "alone"};

/// Somebody who has played for a while, and somebody with the same save who has just started the game.
class SecondFlight : public ArmedFlight {
protected:
    SecondFlight() { needsFirstTime = true; }

    struct Flight {
        std::vector<std::pair<const char*, SceneSnapshot>> looks;
        FlightJournal::Pages journal;
    };

    /// Up to the one frame of six in which physics makes no step: else things meet a frame earlier or later.
    void awaitFrameWithoutStep() {
        int& steps = scene->world.get<Dice>().steps;
        do {
            steps = 0;
            scene->frames();
        } while (steps > 0);
    }

    /// The scenery differs from flight to flight, and so does how often it has drawn before something that counts.
    void beforeBoot() override {
        for (const char* drawsNext :
             {"EnemyDidDieNotification", "TryToDropPowerupNotification", "WingmanShouldUpgradeNotification"})
            NotificationServer::instance().addObserver(&game->object(), drawsNext,
                                                       [] { World::current().get<Dice>().shake(); });
    }
    void begin(Outing outing) {
        for (WeaponPowerupGun& weapon : game->player->guns->guns) {  // each is made when it is first collected
            if (!weapon.gun) weapon.initGun(game->player->object());
            weapon.deactivate();
        }
        scene->world.get<Dice>().shake();
        EconomyController::unlockItem(kBallBoost);
        EconomyController::setPlayerStringForKey(kChosenBoostKey, outing == Outing::ball ? kBallBoost : kNoBoost);
        if (outing == Outing::lessons) {
            tap("FitoutBottomButtons/Tutorial", 3);
            tap("TutorialInputIntroPanel/Card/dismiss button", 3);
        } else if (outing == Outing::mission) {
            game->playDailyMission(mission());
            scene->seconds(3);
        } else {
            tap("FitoutMiddleButtons/Fly", 3);
        }
        ASSERT_TRUE(game->playerIsActive) << kOutings[int(outing)];
    }
    static std::shared_ptr<DailyMission> mission() {
        using namespace std::chrono;
        DailyMissionController& missions = *DailyMissionController::instance();
        const auto day = 2040y / 3 / 10;
        if (!missions.missionOn(day))
            CommandDispatch::execute(
                "dailymission\t2040-03-10\tgoodguy_fox\tforest_terrain_table\tdaily_stroll\tKills110");
        return missions.missionOn(day);
    }

    void killThree(bool withPresents) {
        for (const float x : {-6.0f, 0.0f, 6.0f}) {
            const Ref<EnemyController> enemy = enemyAt({x, 0, 8});
            enemy->shouldDropPowerup |= withPresents;
            enemy->die();
        }
        scene->seconds(0.2);
    }
    void collectEverything() {
        for (const ItemPowerupAction& item : game->upgradeController->itemActions) catchUpgrade(item.itemKey);
        for (const std::string& id : LootDropTableController::instance().allLootEntriesInChunkedTables("wingcats"))
            catchWingman(id);
    }
    /// As soon as nothing protects the plane any more.
    void takeHit(float damage = 1) {
        for (int frame = 0; frame < 900 && game->player->unbreakable; ++frame) scene->frames();
        const Ref<SceneObject> shot = instantiate(*Assets::current().blueprint("enemy_bullet"));
        shot->setPosition(ship());
        shot->send("reset");
        shot->component<Bullet>()->damage = damage;
        shot->component<Bullet>()->firedBy = "enemy_bot_kite";
        scene->seconds(0.2);
    }
    void fly(Outing outing, const std::function<void(const char*)>& look) {
        begin(outing);
        look("soon after the take-off");
        const Ref<EnemyController> target = enemyAt({0, 0, 8});  // for all missiles of the first salvo
        scene->frames();
        holdFire();
        scene->seconds(1);
        look("with the first salvo");
        target->health = 3;
        enemyAt({4, 0, 8})->reset();  // flies on
        scene->seconds(0.5);
        killThree(false);
        look("after some kills");
        scene->world.get<FlightJournal>().leaveOutTheSky();
        collectEverything();
        look("with all that can be collected");
        takeHit();
        look("after a hit");
        killThree(true);
        const float damage = outing == Outing::alone ? 1 : 100;  // else presents and lessons keep up the shield
        for (int hits = 0; hits < 10 && !game->player->isDead; ++hits) takeHit(damage);
        EXPECT_TRUE(game->player->isDead) << kOutings[int(outing)];
        holdFire(false);
    }
    /// No wave comes. What would come with the first is there all the same.
    static void waitForNobody() {
        GameController::delayStartingPlaylist = true;
        DailyMissionController::instance()->lastDailyMission = nullptr;  // else this passes for its beginning
        CommandDispatch::run("loadLootConfigs");
        // A table with several entries gives none twice in a row, also over the end of a flight.
        CommandDispatch::execute("lootEntry\tonly_a_coin\tpowerup_coin_1\t1");
        EnvironmentController::addEnvironmentValueForKey("only_a_coin", "coin drop loot table");
        LootDropTableController::instance().AdjustLootMultiplierInChunkedTable("powerup_double_wingcat", "yes", 0,
                                                                               true);
    }
    Flight flyAndLook(Outing outing) {
        Flight flight;
        FlightJournal& journal = scene->world.get<FlightJournal>();
        if (outing == Outing::alone) {
            waitForNobody();
            journal.begin();
            fly(outing, [&](const char* moment) {
                // The way through the enemies, which the bar tells, begins with them.
                flight.looks.emplace_back(moment, SceneSnapshot("/Interface/QuestProgressBanner"));
            });
            flight.journal = journal.end();
        } else {
            begin(outing);
            flight.looks.emplace_back("soon after the take-off", SceneSnapshot("/Enemies"));  // used ones come later
            journal.begin();
            journal.leaveOutTheSky();
            scene->seconds(0.1);
            flight.journal = journal.end();
        }
        return flight;
    }

    /// By the main button of whatever comes, also a continue, but not back into a mission.
    void goHome(Outing outing) {
        if (outing == Outing::lessons)  // they let nobody go
            NotificationServer::instance().postNotification("TutorialDidCompleteNotification");
        constexpr const char* kButtons[] = {"ContinueBannerCoins/Banner/Button",
                                            "MissionEnd/DailyMissionFailedButtons/Row/Calendar",
                                            "TopButtons/DailyMissionsBackButton/backbutton"};
        for (int turn = 0; turn < 60 && !shows("FitoutMiddleButtons"); ++turn) {
            scene->seconds(0.7);
            if (game->playerIsActive) crash();
            const auto button = std::ranges::find_if(
                kButtons, [&](const char* path) { return game->menuController->object().find(path)->isActive(); });
            if (button != std::end(kButtons))
                tap(*button);
            else if (shows("ItemSelectPanelButtons"))
                press(Key::Escape, 1);  // a boost that was a gift
            else if (PanelUINavigation::active() && PanelUINavigation::current()->defaultSelectable)
                tap(PanelUINavigation::current()->defaultSelectable->object().path().substr(sizeof "/Interface"));
        }
        ASSERT_TRUE(shows("FitoutMiddleButtons")) << kOutings[int(outing)];
        scene->seconds(3);
    }
};

TEST_F(SecondFlight, BeginsAsTheFirstOne) {
    using Folder = std::filesystem::path;
    const auto copy = [](const Folder& from, const Folder& to) {
        using enum std::filesystem::copy_options;
        std::filesystem::copy(from, to, recursive | overwrite_existing);
    };
    constexpr Outing kAll[] = {Outing::ordinary, Outing::ball, Outing::lessons, Outing::mission, Outing::alone};
    launch();
    scene->world.get<Dice>();
    EconomyController::setPlayerStringForKey("hasViewedDailyMissions", "true");
    for (const Outing outing : kAll) {
        fly(outing, [](const char*) {});
        PlaylistController& waves = *game->playlist;  // as if it had been a long one
        waves.questCount = waves.missionCount = waves.waveCount = 30;
        EconomyController::incrementWallet(1000);
        EconomyController::incrementCurrentScore(100);
        goHome(outing);
        if (HasFatalFailure()) return;
    }

    struct LaterFlight : Flight {
        TemporaryFolder saved;
        Clocks begun;
    } flights[std::size(kAll)];
    for (const Outing outing : kAll) {
        LaterFlight& flight = flights[int(outing)];
        EconomyController::save();
        copy(folder->path, flight.saved.path);
        awaitFrameWithoutStep();
        flight.begun = Clocks();
        static_cast<Flight&>(flight) = flyAndLook(outing);
        if (outing == Outing::mission) {
            ObjectiveController::instance()->FailObjective();
            scene->seconds(2);
        }
        goHome(outing);
        if (HasFatalFailure()) return;
    }
    for (const Outing outing : kAll) {
        const LaterFlight& later = flights[int(outing)];
        copy(later.saved.path, folder->path);
        launch({}, true);
        awaitFrameWithoutStep();
        later.begun.set();
        const Flight first = flyAndLook(outing);
        for (std::size_t i = 0; i < first.looks.size(); ++i)
            EXPECT_EQ(difference(first.looks[i].second, later.looks[i].second), "")
                << kOutings[int(outing)] << ", " << first.looks[i].first
                << ": - only the first flight has, + only a later one";
        EXPECT_EQ(FlightJournal::difference(first.journal, later.journal), "") << kOutings[int(outing)];
    }
}

}  // namespace
}  // namespace game
