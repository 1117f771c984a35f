/*
 * Sends movers to zones and checks that a zone has one holder at a time, that arriving switches
 * guns and hits on, and that a zone becomes free again when its holder goes. The fixture lays out
 * the zones and bootstraps the controller; hopper() then lends a mover to a wasp behind them. At
 * speed 20 the 7 units to the middle zone take 0.35 seconds, so waits of a second or more mean it
 * has arrived.
 */
#include "enemies/zones/ZoneController.h"

#include "enemies/EnemyScene.h"
#include "enemies/zones/MovementZoneHoming.h"

namespace game {
namespace {

/// Sixteen zones. The first nine are 4 apart, from the back left to the front right.
struct ZoneControllerTest : EnemyScene {
    ZoneControllerTest() {
        for (int i = 0; i < 16; ++i) {
            SceneObject& zone = scene.object("Zone");
            // Columns go by the remainder and rows by the whole part: number 4 is at x 1 * 4 - 4 =
            // 0 and z 4 - 1 * 4 = 0, the middle that midCenter stands for in these tests.
            zone.setPosition({float(i % 3 * 4 - 4), 1, float(4 - i / 3 * 4)});
            ZoneController::instance()->zones.push_back(zone);
        }
        ZoneController::instance()->bootstrap();
    }
    // The cast holds because the mover is lent by the type info of the same Mover. The fields are
    // set before restart, so that the flight begins with them.
    template <class Mover>
    Mover& hopper(GameZoneType zones, float loiterTime = 100) {
        EnemyController& wasp = enemy("wasp", {0, 1, 7});
        Mover& mover = static_cast<Mover&>(wasp.lendMover(TypeOf<Mover>::info));
        mover.speed = 20;
        mover.zoneType = zones;
        mover.loiterTime = loiterTime;
        mover.restart();
        return mover;
    }
    static Vector3 place(const Component& component) { return component.object().position(); }
};

TEST_F(ZoneControllerTest, TwoNeverSettleInOneZone) {
    const auto& first = hopper<MovementZoneJumper>(GameZoneType::backOuter);
    const auto& second = hopper<MovementZoneJumper>(GameZoneType::backOuter);
    for (int i = 0; i < 20; ++i) {
        scene.seconds(2);
        EXPECT_NEAR(std::fabs(place(first).x), 4, 0.01f);
        // Opposite sides mean different zones, as only x -4 and 4 are open to the two.
        EXPECT_NEAR(place(first).x, -place(second).x, 0.01f);
    }
}

TEST_F(ZoneControllerTest, TheFirstKeepsTheOnlyZone) {
    const auto& first = hopper<MovementZoneJumper>(GameZoneType::midCenter);
    hopper<MovementZoneJumper>(GameZoneType::midCenter);
    scene.seconds(2);
    EXPECT_EQ(place(first), Vector3(0, 1, 0));
}

TEST_F(ZoneControllerTest, AHopperFiresInItsZoneOnly) {
    const auto& hopping = hopper<MovementZoneJumper>(GameZoneType::midCenter);
    hopping.myEnemy->object().send("startEnemyGuns", 1);
    const AutoGun& gun = *hopping.myEnemy->guns[0];
    // Five frames are too few for the way to the zone, so the gun must still wait although it has
    // been told to start.
    scene.frames(5);
    EXPECT_FALSE(gun.isShooting);
    scene.seconds(2);
    EXPECT_TRUE(gun.isShooting);
    hopping.myEnemy->object().send("enemyDidCull");
    EXPECT_FALSE(gun.isShooting);
}

TEST_F(ZoneControllerTest, AFadingHopperCanOnlyBeHitInItsZone) {
    kinds(
        "blueprint Ghost @Bug\n    ModelSwapAnimation\n    MovementZoneJumperHalloween\n        speed 2\n        "
        "duration 0.3\n        zoneType midCenter\n");
    // Takes a real shot at the ghost, so each call that hits costs it health.
    const auto canBeHit = [&](EnemyController& ghost) {
        const float before = ghost.health;
        shoot(ghost, 0.1f);
        return ghost.health < before;
    };
    EnemyController& ghost = enemy("ghost", {0, 1, 7});
    // At speed 2 the 7 units take 3.5 seconds: after 1 it is still on its way, after 4 it has
    // arrived.
    scene.seconds(1);
    EXPECT_FALSE(canBeHit(ghost));
    scene.seconds(3);
    EXPECT_TRUE(canBeHit(ghost));

    EnemyController& steeredByItsWave = enemy("ghost", {3, 1, 5});
    // With a mover from its wave the ghost does not hop to a zone, so it must be open to hits
    // elsewhere. The cull message below must not close it again.
    findComponent<EnemySpawnPoint>()->attachMover(steeredByItsWave, WaveFormationMovementType::straight);
    scene.seconds(1);
    EXPECT_TRUE(canBeHit(steeredByItsWave));
    steeredByItsWave.object().send("enemyDidCull");
    EXPECT_TRUE(canBeHit(steeredByItsWave));
}

TEST_F(ZoneControllerTest, ADiverDivesAtThePlayerWhenItsTimeIsOver) {
    game->playerTarget->setPosition({4, 1, -8});
    auto& diver = hopper<MovementZoneHoming>(GameZoneType::midCenter, 2);
    diver.exitSpeed = 4;
    // The loiter time of 2 runs from the restart, with the way to the zone included. At 3 seconds
    // in all the dive has lasted 1 second, which at exit speed 4 makes 4 units towards the player.
    scene.seconds(1.9);
    EXPECT_EQ(place(diver), Vector3(0, 1, 0));
    scene.seconds(1.1);
    const Vector3 way = (Vector3{4, 1, -8} - Vector3{0, 1, 0}).normalized() * 4;
    EXPECT_LT(distance(place(diver), Vector3{0, 1, 0} + way), 0.1f);
    auto& next = hopper<MovementZoneHoming>(GameZoneType::midCenter);
    scene.seconds(1);
    EXPECT_EQ(place(next), Vector3(0, 1, 0)) << "the diver keeps its zone";
}

TEST_F(ZoneControllerTest, WhoDiesOrFleesLeavesItsZone) {
    // The last way hands the object straight back to the pool, without a message of death or
    // culling.
    for (const char* end : {"enemyDidDie", "enemyDidCull", "flee", "clear"}) {
        SCOPED_TRACE(end);
        auto& first = hopper<MovementZoneJumper>(GameZoneType::midCenter);
        scene.seconds(1);
        if (std::string(end) == "flee")
            first.flee();
        else if (std::string(end) == "clear")
            ObjectFactory::instance()->returnPooledObject(first.object());
        else
            first.object().send(end);
        auto& second = hopper<MovementZoneJumper>(GameZoneType::midCenter);
        // Stops the first mover, so that it cannot act while the second takes the zone.
        first.canUpdate = false;
        scene.seconds(1);
        EXPECT_EQ(place(second), Vector3(0, 1, 0));
        // Frees the zone for the next round.
        second.myEnemy->cull();
    }
}

}  // namespace
}  // namespace game
