/*
 * Tries out bullets that do more than fly and hit: bombs, beams, falling bombs and a tow truck.
 * fire() writes a blueprint for the given type, takes a bullet of it from the pool and spawns it
 * at the shared gun, which a test may move afterwards. target() supplies enemies that stay in
 * place and survive, so that damage and pulling can be read from their health and position. Times
 * are checked just before and just after the moment of change.
 */
#include "enemies/EnemyScene.h"
#include "engine/physics/Collider.h"

namespace game {

struct SpecialBullets : EnemyScene {
    /// A bullet of that type with these lines below it, fired up the screen from that place.
    Bullet& fire(const std::string& type, const std::string& lines, const Vector3& from = {0, 1, -4}) {
        // A new name for each call keeps blueprints of the same type but with other lines apart.
        const std::string name = "Special" + std::to_string(++made);
        scene.content("blueprint " + name + "\n    BoxCollider\n    object Body\n    " + type +
                      "\n        bullet Body\n" + lines);
        gun = scene.object("Gun");
        gun->setPosition(from);
        Bullet& shot = *BulletController::pooledBullet(Assets::current().blueprint(name))->component<Bullet>();
        BulletController::instance()->spawnBullet(shot, *gun, 1, -1);
        return shot;
    }
    /// The enemy stands still and takes many hits.
    EnemyController& target(const Vector3& place) {
        EnemyController& fly = enemy("fly", place);
        fly.mover->speed = 0;
        fly.health = fly.maxhealth = 100;
        return fly;
    }
    static bool hurts(const Bullet& shot) { return shot.object().component<Collider>()->isActive(); }

    Ref<SceneObject> gun;
    int made = 0;
};

TEST_F(SpecialBullets, BombsEndAtTheFirstEnemyAndPiercingOnesFlyOnAndAllAreFeltAside) {
    const struct {
        const char* type;
        int blasts;
    } rows[] = {{"BulletBomb", 1}, {"BulletJetsome", 1}, {"BulletBombPirate", 2}, {"BulletLaserWing", 2}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.type);
        target({0, 1, -1});
        target({0, 1, 1});
        const EnemyController& aside = target({6, 1, -1});
        const Bullet& shot = fire(row.type, R"(
        explosionPower 3
        explosionDamage 6
        explostionTimeToLive 1
    TestFlight
        speed 5
)");
        // At speed 5 the shot covers the 3 units to the first enemy in 0.6 s and reaches the
        // second at about 1 s. Adding explostionTimeToLive to the first hit gives 1.6 s, so a
        // second blast must not prolong its life. The enemy aside is off the path and loses health
        // through the blasts alone.
        scene.seconds(1.6);
        EXPECT_NEAR(100 - aside.health, row.blasts, 0.1);
        EXPECT_FALSE(shot.object().isActive()) << "a second after its first hit";
        infos->killAllActiveEnemies();
    }
}

TEST_F(SpecialBullets, BeamsWarnThenHurtThenGo) {
    for (const char* type : {"BulletUfoLaser", "BulletRainbowVomit"}) {
        SCOPED_TRACE(type);
        Bullet& beam = fire(type, "        timeToPrep 1\n        timeToLive 1\n    MovementFixedPosition\n");
        scene.seconds(0.9);
        // The pause falls 0.1 s before the beam is ready. If its clock ran on, the beam would be
        // hurting by now; instead it becomes ready within the 0.3 s after the pause.
        game->gameIsPaused = true;
        scene.seconds(1);
        game->gameIsPaused = false;
        EXPECT_FALSE(hurts(beam));
        EXPECT_NE(beam.bullet->localScale(), Vector3::one);
        scene.seconds(0.3);
        EXPECT_TRUE(hurts(beam));
        EXPECT_EQ(beam.bullet->localScale(), Vector3::one);
        beam.explode({});
        EXPECT_TRUE(beam.bullet->isActive());
        scene.seconds(1);
        EXPECT_FALSE(beam.object().isActive()) << "by its own time, although it has exploded";
    }
}

TEST_F(SpecialBullets, ALaserKeepsItsAimWhileItsCarrierMoves) {
    game->player->object().setPosition({4, 1, -4});
    const Bullet& laser =
        fire("BulletUfoLaser", "        timeToLive 2\n        maintainAim yes\n    MovementFixedPosition\n");
    scene.frames(4);
    gun->setPosition({-4, 1, -4});
    scene.frames(3);
    // Seen from the gun's new place the ship lies at 90 degrees. The expected 45 is the way from
    // (-4, -4) to (0, 0) in x and z, a point straight ahead of where the laser was fired.
    EXPECT_NEAR(laser.object().eulerAngles().y, 45, 0.1);
}

TEST_F(SpecialBullets, AFallingBombsMarkerGoesAfterItsTimeOrWithTheBomb) {
    scene.content("blueprint Mark\n    ActorThatPools\n");
    ObjectFactory::instance()->targetRetical = Assets::current().blueprint("Mark");
    const std::string slow = "        timeToPrep 1\n        timeToLive 3\n    TestFlight\n        speed 1\n";
    fire("BulletDrYesBomb", slow, {2, 1, 3});
    const Ref<SceneObject> marker = scene.world.find("Mark");
    scene.seconds(2.4);
    EXPECT_TRUE(marker->isActive());
    scene.seconds(0.2);
    EXPECT_FALSE(marker->isActive());
    // Now 4.1 s have passed, just more than timeToPrep and timeToLive together. The marker went
    // after about 2.5 s, well before the bomb.
    scene.seconds(1.5);
    EXPECT_EQ(scene.world.find("Bang")->position(), Vector3(2, 1, 3));

    fire("BulletDrYesBomb", slow);
    EXPECT_TRUE(marker->isActive());
    post("GameShouldClearNotification");
    EXPECT_FALSE(marker->isActive());
}

TEST_F(SpecialBullets, ATowTruckPullsInTwoEnemiesBeforeItBlowsUp) {
    const EnemyController& first = target({5, 1, 0});
    const EnemyController& second = target({-5, 1, 0});
    const EnemyController& third = target({0, 1, 6});
    const std::string hooks = R"(
        towHookA A
        towHookB B
    TestFlight
    object A
        TowHook
            hookObject Hook
        object Hook
    object B
        TowHook
            hookObject Hook
        object Hook
)";
    Bullet& truck = fire("BulletTowTruck", hooks, {0, 1, 0});
    truck.explode({});
    // The truck has two hooks, and the enemies at distance 5 are nearer than the third at 6, which
    // must not move. The body stays until the pulling is over, about half a second.
    scene.seconds(0.45);
    EXPECT_TRUE(truck.bullet->isActive());
    scene.seconds(0.15);
    EXPECT_FALSE(truck.bullet->isActive());
    EXPECT_LT(first.geometry->position().x, 4);
    EXPECT_GT(second.geometry->position().x, -4);
    EXPECT_EQ(third.geometry->position().z, 6);

    // With nobody left to pull there is nothing to wait for, and the body goes at once.
    infos->killAllActiveEnemies();
    Bullet& alone = fire("BulletTowTruck", hooks);
    alone.explode({});
    EXPECT_FALSE(alone.bullet->isActive());
}

}  // namespace game
