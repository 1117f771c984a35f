/*
 * Takes enemies through their lives, from the spawn over hits, explosions and calls to leave back
 * to the pool, and checks that one life leaves no trace in the next. `enemy` spawns one at the
 * point `top`, `shoot` strikes it at once, and time passes only where a test asks `scene` for
 * frames or seconds. A dead or culled enemy is pooled, so a reference to it stays usable and the
 * next spawn of its kind may be the same object.
 */
#include "enemies/EnemyController.h"

#include <cmath>

#include "enemies/EnemyScene.h"
#include "enemies/movers/MovementWiggle.h"
#include "engine/draw/models/Material.h"
#include "player/pickups/PowerupController.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {
namespace {

using EnemyControllerTest = EnemyScene;

// A fly has 2 points, so 1.5 leaves 0.5 and it lives, while 1 and 1 leave exactly 0 and it dies.
// The second hit of 5 lands on a dead fly and must post no second death. A hit that is not a
// number has to leave it alive.
TEST_F(EnemyControllerTest, DiesOnceWhenItsHealthRunsOut) {
    int deaths = 0;
    count("EnemyDidDieNotification", deaths);
    const struct {
        const char* name;
        std::vector<float> hits;
        bool dead;
    } rows[] = {
        {"a scratch", {1.5f}, false},           {"exactly spent", {1, 1}, true},
        {"two at the same time", {5, 5}, true}, {"healed in between, but never above its best", {1, -50, 1}, false},
        {"no number", {std::nanf("")}, false},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        deaths = 0;
        EnemyController& fly = enemy("fly");
        for (const float damage : row.hits) shoot(fly, damage);
        EXPECT_EQ(fly.killed, row.dead);
        EXPECT_EQ(deaths, int(row.dead));
        EXPECT_EQ(alive(), int(!row.dead));
        if (!fly.killed) fly.cull();
        EXPECT_EQ(alive(), 0);
    }
    // Two rows end in a death; the three flies that were culled must not count as kills.
    EXPECT_EQ(infos->totalEnemyKilledCount, 2);
}

TEST_F(EnemyControllerTest, BlinksAtOnceButNoMoreThanThreeTimesASecond) {
    kinds(R"(
Material white
blueprint Rock @Fly
    EnemyController
        flashMaterial white
    ModelSwapAnimation
        modelsToSwap Geometry/A
    object Geometry
        object A
            MeshRenderer
)");
    // With 1000 points it outlasts the 12 hits of 1 point that the loop deals, one every 5 frames.
    CommandDispatch::execute("enemyConfig\trock\t1000\t1\tbug");
    EnemyController& rock = enemy("rock");
    int blinks = 0;
    bool wasWhite = false;
    for (int frame = 0; frame < 60; ++frame) {
        if (frame % 5 == 0) rock.takeDamage(1);
        const bool isWhite = rock.modelAnimation->getFirstMaterial() == rock.flashMaterial;
        // The first hit has to show before a single frame has passed; later looks may find it in
        // either colour.
        EXPECT_TRUE(isWhite || frame > 0);
        blinks += isWhite && !wasWhite;
        wasWhite = isWhite;
        scene.frames();
    }
    EXPECT_EQ(blinks, 3);
}

TEST_F(EnemyControllerTest, NobodyRunsIntoOneThatHasBlownUp) {
    kinds(R"(
blueprint Carrier @Fly
    PowerupDeathHandler
        playAnimationOnDeath no
)");
    for (const char* kind : {"fly", "carrier"}) {
        SCOPED_TRACE(kind);
        EnemyController& first = enemy(kind);
        scene.frames(2);
        EXPECT_TRUE(first.mainCollider->isEnabled());
        shoot(first, 100);
        EXPECT_FALSE(first.mainCollider->isEnabled());
        // Long enough for the dead one to be back in the pool, so that the spawn below reuses it
        // with the collider that its death switched off.
        scene.seconds(4);
        EXPECT_EQ(&enemy(kind), &first) << "it comes from the pool";
        scene.frames(2);
        EXPECT_TRUE(first.mainCollider->isEnabled());
    }
}

TEST_F(EnemyControllerTest, ItsLoopFallsSilentWithThePlayerAndComesBackWithHim) {
    // This is the single source that the sound controller has, set up before the spawn so that the
    // loop of the fly has to play on it.
    AudioSourceController& loop = loopSound("enemyLoopSounds", "fly");
    EnemyController& fly = enemy("fly");
    EXPECT_TRUE(loop.isPlaying());
    for (int life = 0; life < 2; ++life) {
        post("PlayerDidDieNotification");
        EXPECT_FALSE(loop.isPlaying());
        post("PlayerShouldContinueNotification");
        EXPECT_TRUE(loop.isPlaying());
    }
    shoot(fly, 100);
    post("PlayerShouldContinueNotification");
    EXPECT_FALSE(loop.isPlaying()) << "it was shot down";
}

// The wasp starts at 12 and flies 2 a second towards the edge at 8, which it crosses after 2
// seconds: at 1.9 it is at 8.2, at 2.2 at 7.6. The `initialShotDelay` of 0.5 counts from the
// crossing, so the first shot falls at about 2.5 seconds, before the look at 2.7.
TEST_F(EnemyControllerTest, CanBeHitAndFiresOnlyInThePlayArea) {
    EnemyController& wasp = enemy("wasp", {0, 1, 12});
    wasp.object().send("setSpeed", 2);
    wasp.object().send("startEnemyGuns", 5);
    const AutoGun& gun = *wasp.guns[0];
    scene.seconds(1.9);
    EXPECT_FALSE(wasp.mainCollider->isEnabled());
    EXPECT_FALSE(gun.isShooting);
    scene.seconds(0.3);
    EXPECT_TRUE(wasp.mainCollider->isEnabled());
    EXPECT_FALSE(gun.isShooting) << "its first delay begins at the edge";
    scene.seconds(0.5);
    EXPECT_TRUE(gun.isShooting);
    EXPECT_EQ(shotCount(), 1);
    NotificationServer::instance().postNotification("GameOverNotification");
    scene.seconds(2);
    EXPECT_EQ(shotCount(), 1);
}

TEST_F(EnemyControllerTest, ADeadOneFiresNoMore) {
    EnemyController& wasp = enemy("wasp");
    wasp.object().send("setSpeed", 0);
    wasp.object().send("startEnemyGuns", 1);
    scene.seconds(0.7);
    ASSERT_EQ(shotCount(), 1);
    wasp.takeDamage(100);
    scene.seconds(2);
    EXPECT_EQ(shotCount(), 1);
}

TEST_F(EnemyControllerTest, ContentCanMakeItInvulnerable) {
    kinds("blueprint Rock @Fly\n    EnemyController\n        canTakeDamage no\n");
    EnemyController& rock = enemy("rock");
    shoot(rock, 100);
    EXPECT_FALSE(rock.killed);
}

TEST_F(EnemyControllerTest, AMoverThatMadeWaySteersNoMore) {
    kinds("blueprint Turner @Bug\n    MovementWaitThenTurn\n");
    EnemyController& turner = enemy("turner");
    const Vector3 heading = turner.object().forward();
    // The lent mover gets no speed, so a change of heading could come only from the blueprint's
    // own `MovementWaitThenTurn`, which has to rest now.
    findComponent<EnemySpawnPoint>()->attachMover(turner, WaveFormationMovementType::straight)->speed = 0;
    scene.seconds(5);
    EXPECT_LT(distance(turner.object().forward(), heading), 0.001f);
}

TEST_F(EnemyControllerTest, LeavesAlsoWhereThereIsNoWayOut) {
    ZoneController::instance()->fleeZones.clear();
    enemy("fly");
    post("ForceAllEnemiesToExitNotification");
    scene.seconds(4);
    EXPECT_EQ(alive(), 0);
}

TEST_F(EnemyControllerTest, EachLifeBeginsAsTheFirst) {
    EnemyController& first = enemy("wasp");
    // The message multiplies the delay instead of setting it: 0.5 * 0.5 * 0.5 = 0.125. Without a
    // reset the factors would pile up from life to life.
    first.object().send("setInitialShotDelayOnGuns", 0.5f);
    first.object().send("setInitialShotDelayOnGuns", 0.5f);
    EXPECT_EQ(first.guns[0]->initialShotDelay, 0.125f);
    first.lendMover(TypeOf<MovementWiggle>::info);
    first.setOffcoursePosition({3, 1, 3});
    shoot(first, 100);
    scene.seconds(4);
    EXPECT_FALSE(first.object().isActive());

    EnemyController& second = enemy("wasp");
    ASSERT_EQ(&second, &first) << "it comes from the pool";
    EXPECT_EQ(second.guns[0]->initialShotDelay, 0.5f);
    EXPECT_EQ(second.mover->type().name, "MovementSimpleForward");
    // The lent `MovementWiggle` must be gone, not just idle, or the pooled wasp would gather
    // movers.
    EXPECT_EQ(second.object().componentsOf<Movement>().size(), 1u);
    EXPECT_EQ(second.health, 5);
    EXPECT_TRUE(second.geometry->isActive());
    scene.seconds(0.5);
    EXPECT_LT(second.geometry->localPosition().length(), 0.01f);
    EXPECT_FALSE(second.killed);
}

TEST_F(EnemyControllerTest, HearsTheCallToLeaveInEveryLifeButNotInItsPool) {
    const auto callToLeave = [] {
        NotificationServer::instance().postNotification("ForceAllEnemiesToExitNotification");
    };
    for (int life = 0; life < 2; ++life) {
        EnemyController& fly = enemy("fly");
        callToLeave();
        EXPECT_TRUE(fly.mover->fleeing);
        fly.cull();
        // Cleared by hand, so that the flag can come back only if the pooled fly still hears the
        // call.
        fly.mover->fleeing = false;
        callToLeave();
        EXPECT_FALSE(fly.mover->fleeing);
    }
}

TEST_F(EnemyControllerTest, AnExplosionPushesAndHurtsByDistance) {
    const struct {
        const char* name;
        Vector3 source;
        float power;
        bool pushed;
        float health;
    } rows[] = {
        {"too weak", {0, 1, -5}, 2, false, 5},
        {"strong enough", {0, 1, -5}, 5, true, 4},
        {"right here", {0, 1, 5}, 1, true, -1},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        EnemyController& wasp = enemy("wasp");
        wasp.mover->speed = 0;
        wasp.knockbackFromPosition(row.source, row.power, 20, 10);
        scene.seconds(0.45);
        // The row that dies may have lost health by now, so its value is compared with itself.
        EXPECT_EQ(wasp.health, row.health < 0 ? wasp.health : 5) << "the wave is on its way";
        scene.seconds(0.2);
        EXPECT_EQ(wasp.geometry->localPosition().length() > 0.01f, row.pushed);
        if (row.health < 0)
            EXPECT_TRUE(wasp.killed);
        else
            EXPECT_EQ(wasp.health, row.health);
        if (!wasp.killed) wasp.cull();
    }
}

TEST_F(EnemyControllerTest, AMarkedOneCallsACarrierWhenItDies) {
    kinds(R"(
blueprint Mark
    ActorThatPools
blueprint Kamikaze @Fly
    EnemyDeathHandler
blueprint Spiteful @Fly
    ShootOnDeathHandler
blueprint Purse @Fly
    CollectableDeathHandlerCandy
)");
    // Each table gets a single entry, so the draws are certain: the point is `top` and the carrier
    // is a wasp.
    for (const char* line : {"setconfig\tenemy target blueprint\tmark", "lootEntry\tpowerup_spawn_point\ttop\t1",
                             "lootEntry\tpowerup_spawn_table\tcarriers\t1", "lootEntry\tcarriers\twasp\t1"})
        CommandDispatch::execute(line);
    PowerupController& pickups = *scene.add<PowerupController>();
    pickups.powerupContainer = scene.object("Cargo");
    pickups.bootstrap();
    game->powerups = pickups;
    scene.frames();
    for (const char* kind : {"fly", "kamikaze", "spiteful", "purse"}) {
        SCOPED_TRACE(kind);
        // The mark goes to the next enemy that spawns, so the order of the two spawns decides who
        // carries it.
        NotificationServer::instance().postNotification("MarkNextEnemyForPowerupNotification");
        EnemyController& marked = enemy(kind);
        EnemyController& other = enemy(kind);
        const Ref<SceneObject> mark = marked.object().find("Mark");
        ASSERT_TRUE(mark);
        EXPECT_FALSE(other.object().find("Mark"));
        other.die();
        EXPECT_EQ(alive(), 1);
        marked.die();
        EXPECT_FALSE(mark->isActive());
        ASSERT_EQ(alive(), 1);
        const Ref<EnemyController> carrier = infos->currentlyActiveEnemies()[0];
        EXPECT_EQ(carrier->enemyID, "wasp");
        carrier->cull();
    }
}

TEST_F(EnemyControllerTest, ExplodesWhereItDiedAlsoWhenItIsPooledAtOnce) {
    kinds("blueprint Kamikaze @Fly\n    EnemyDeathHandler\n");
    EnemyController& fly = enemy("kamikaze", {3, 1, 2});
    fly.mover->speed = 0;
    shoot(fly, 100);
    // This kind is pooled before a frame has passed, so the explosion has to keep the place of the
    // death and can't rely on an enemy that is still there.
    EXPECT_FALSE(fly.object().isActive());
    scene.frames(2);
    const Ref<SceneObject> bang = scene.world.find("Bang");
    ASSERT_TRUE(bang);
    EXPECT_LT(distance(bang->position(), {3, 1, 2}), 0.1f);
}

}  // namespace
}  // namespace game
