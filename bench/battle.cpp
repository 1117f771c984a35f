// What a frame of the game itself costs when hundreds of enemies fly through thousands of bullets: the same field, the
// same number of hits and deaths as in shooting.cpp, but with the enemies, movers, guns and bullets that the player
// sees, and everybody who hears of a death. Without a display and without particles. Usage: battle ENEMIES BULLETS
// FRAMES; prints the CPU time of a frame, and how often frames allocate memory.
#include <cmath>
#include <cstdio>
#include <cstdlib>
#include <ctime>

#include "Allocations.h"
#include "enemies/EnemyController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/waves/EnemyBlueprintSpawnPoint.h"
#include "engine/data/Assets.h"
#include "foundation/NotificationServer.h"
#include "player/bullets/Bullet.h"
#include "player/guns/PlayerGun.h"

namespace game {
namespace {

// Measures the processor time and the allocations of a frame while the crowd of foes and bullets
// keeps its size. Shooter and Invasion make up for losses in lateUpdate: the first goes by the
// counters that all CountedBullets share, the second by the count of EnemyInfoController. Deaths
// arrive by way of the NotificationServer. run reads layers, blueprints and scene, which refer to
// one another by name, adds the two feeders, lets the world settle, clears the tallies and only
// then starts the clock.
constexpr float kWidth = 160, kHeight = 90;
constexpr float kBand = 60;  // in which enemies fly: so deep that they are hit at least as often as in shooting.cpp

// The fraction of number * step, moved to lie around 0, from -0.5 to 0.5. Successive numbers land
// far apart without a random generator, so each run has the same places: with step 0.618, 1 gives
// 0.118 and 2 gives -0.264.
float spread(long number, double step) { return float(number * step - std::floor(number * step)) - 0.5f; }

// Each flight must be added once and taken off once, or Shooter would keep the wrong number in the
// air. A hit takes it off in explode, a bullet that leaves without one in disabled. Shot and
// FoeShot both use this class, so the counters cover the bullets of both sides.
class CountedBullet : public Bullet {
public:
    static inline long inFlight = 0, hits = 0;

    void enabled() override { ++inFlight; }
    void explode(const Ref<SceneObject>& hitObject) override {
        ++hits;
        --inFlight;
        Bullet::explode(hitObject);
    }
    void disabled() override {
        // A bullet that has exploded was already taken off in explode.
        if (!isExploded) --inFlight;
    }
};
COMPONENT(CountedBullet) { BASE(Bullet); }

/// Keeps all bullets in flight.
class Shooter : public Component {
public:
    int bullets = 0;
    Ref<PlayerGun> gun;

    // Fills the whole height at once instead of waiting for bullets to climb: 4 of them start at z
    // -45, -22.5, 0 and 22.5. Both fields must be set by then; run does so right after adding the
    // component.
    void start() override {
        for (int i = 0; i < bullets; ++i) fire(kHeight * (float(i) / float(bullets) - 0.5f));
    }
    // Replacements enter at the lower edge. The loop ends only if shootBullet has enabled its
    // bullet, and so raised inFlight, before it returns.
    void lateUpdate() override {
        while (CountedBullet::inFlight < bullets) fire(-kHeight / 2);
    }

private:
    void fire(float z) {
        // The count goes up first, so shot 1 leaves at x = 160 * 0.118 = 18.9 and shot 2 at -42.2.
        gun->object().setPosition({kWidth * spread(++shots_, 0.6180339887498949), 1, z});
        gun->shootBullet();
    }

    long shots_ = 0;
};
COMPONENT(Shooter) {
    FIELD(bullets);
    FIELD(gun);
}

/// Keeps all enemies in the field.
class Invasion : public EnemyBlueprintSpawnPoint {
public:
    static inline long deaths = 0, heard = 0;
    int enemies = 0;

    void created() override {
        object().setLocalEulerAngles({0, 90, 0});  // they cross the field from left to right
        NotificationServer& server = NotificationServer::instance();
        server.addObserver(*this, "EnemyDidDieNotification", &Invasion::enemyDidDie);
        // Ten more listeners give each death an audience to pay for; heard grows by ten when all
        // of them are told of one.
        for (int i = 0; i < 10; ++i) server.addObserver(&object(), "EnemyDidDieNotification", [] { ++heard; });
    }
    void lateUpdate() override {
        while (EnemyInfoController::instance()->activeEnemyCount() < enemies) {
            ++arrivals_;
            // Foes appear anywhere across the width, not just at the left edge, so they don't all
            // leave together. In depth they keep to 10 plus or minus 30, which is z -20 to 40.
            object().setPosition({kWidth * spread(arrivals_, 0.7548776662466927), 1,
                                  40 - kBand / 2 + kBand * spread(arrivals_, 0.5698402909980532)});
            const Ref<EnemyController> enemy = spawnEnemy("Foe", 0)->component<EnemyController>();
            // The blueprint Foe states no health, so each arrival gets it here, undamaged.
            enemy->health = enemy->maxhealth = 5;
            enemy->turnOnGuns(25);
        }
    }

private:
    void enemyDidDie() { ++deaths; }

    long arrivals_ = 0;
};
COMPONENT(Invasion) {
    BASE(EnemyBlueprintSpawnPoint);
    FIELD(enemies);
}

// Foes and their own bullets are not listed as meeting, only the player's bullets with both.
constexpr const char* kLayers = R"(
playerBullets
    meets enemies, enemyBullets
enemies
enemyBullets
)";
// Gun names two things here: the blueprint with the PlayerGun, which run instantiates for Shooter,
// and the child of Foe that holds an AutoGun.
constexpr const char* kContent = R"(
blueprint Shot
    layer playerBullets
    CountedBullet
        bullet Body
        explostionTimeToLive 0.4
    MovementPlayerBullet
        speed 25
    BoxCollider
        size 0.25 2 0.5
    object Body
        MeshRenderer
blueprint FoeShot
    layer enemyBullets
    CountedBullet
        bullet Body
    MovementSimpleForward
    BoxCollider
        size 0.25 2 0.5
    object Body
        MeshRenderer
blueprint Gun
    PlayerGun
        bulletBlueprint @Shot
        firingTransforms .
blueprint Blast
    PoolableObject
blueprint Foe
    layer enemies
    EnemyController
        geometry Geometry
        mainCollider .
        guns Gun
        explosionTemplates @Blast
        hasShadow no
    MovementSimpleForward
        speed 10
    BoxCollider
        size 2 2 2
    ModelSwapAnimation
        modelsToSwap Geometry/A, Geometry/B
    object Geometry
        object A
            MeshRenderer
        object B
            MeshRenderer
    object Gun
        rotation 0 90 0
        AutoGun
            bulletBlueprint @FoeShot
            initialShotDelay 1
            shotDelay 1
            randomShotTweakage yes
)";
// The numbers belong to kWidth and kHeight and must change with them: the corner is at half of
// each, 80 and 45, and the camera's size of 45 and aspect of 1.7778 show just that field. The
// left, right and lower limits lie one unit further out, so that shots starting at z -45 are still
// inside.
constexpr const char* kScene = R"(
object Controllers
    GameController
        mainCamera Eye
        enemyContainer Enemies
        playlist .
        enemyColliderWaypointAnchor Corner
        upperCullingTransform Up
        lowerCullingTransform Down
        leftCullingTransform Left
        rightCullingTransform Right
    PlaylistController
    DifficultyController
    DailyMissionController
    VerticalProgressionController
    AchievementController
    EconomyController
    SoundController
    AnimationHelper
    EnemyInfoController
    ObjectFactory
        objectList .
        objectHome Idle
    ListOfBlueprints
        blueprints @Foe, @Blast
    object Idle
    object Eye
        position 0 100 0
        rotation 90 0 0
        Camera
            orthographic yes
            orthographicSize 45
            aspect 1.7778
            isMain yes
    object Corner
        position 80 1 45
    object Up
        position 0 0 45
    object Down
        position 0 0 -46
    object Left
        position -81 0 0
    object Right
        position 81 0 0
    object Enemies
        tag enemyContainer
object Bullets
    BulletController
)";

int run(int enemies, int bullets, int frames) {
    constexpr int kWarmUp = 600;
    World world;
    world.layers.read(Outline::parse(kLayers, "layers"));
    Assets::current().read(kContent, "battle");
    Assets::current().build(kScene, "battle");
    // The outer loop goes by name to fix the order: ObjectFactory is told first, though the scene
    // lists it after EnemyInfoController.
    for (const char* start : {"ObjectFactory", "EnemyInfoController"})
        for (Component* each : world.find("Controllers")->components())
            if (each->type().name == start) each->answer("bootstrap");
    world.add("Invasion").add<Invasion>().enemies = enemies;
    Shooter& shooter = world.add("Shooter").add<Shooter>();
    shooter.gun = instantiate("Gun")->component<PlayerGun>();
    shooter.bullets = bullets;

    for (int i = 0; i < kWarmUp; ++i) world.frame(Time::kStep);
    // inFlight is left alone, since it tells what is in the air now; at 0 it would make Shooter
    // fire the whole number again.
    CountedBullet::hits = Invasion::deaths = Invasion::heard = allocations = 0;
    const std::clock_t start = std::clock();
    for (int i = 0; i < frames; ++i) world.frame(Time::kStep);
    // clock counts processor time, not time spent waiting. 2,400,000 ticks at 1,000,000 a second
    // over 1000 frames make 2.4 ms. Both averages need frames above 0.
    const double ms = 1000.0 * double(std::clock() - start) / CLOCKS_PER_SEC / frames;
    std::printf("hits=%ld deaths=%ld heard=%ld ms=%.4f\n", CountedBullet::hits, Invasion::deaths, Invasion::heard, ms);
    std::printf("%.2f allocations a frame\n", double(allocations) / frames);
    return 0;
}

}  // namespace
}  // namespace game

int main(int count, char** arguments) {
    if (count != 4) {
        std::fputs("usage: battle ENEMIES BULLETS FRAMES\n", stderr);
        return 2;
    }
    // atoi turns a word that is no number into 0.
    return game::run(std::atoi(arguments[1]), std::atoi(arguments[2]), std::atoi(arguments[3]));
}
