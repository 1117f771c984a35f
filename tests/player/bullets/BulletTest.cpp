/*
 * Follows single bullets from the muzzle to their end and back into use. Bullets are pooled, so a
 * later shot can be the very object that an earlier test step has fired, and several checks ask
 * whether anything of its former life is left over. shoot() fires through BulletController and
 * returns the new bullet; the waits between calls give an old one time to become free again.
 */
#include "player/bullets/Bullet.h"

#include "engine/physics/SphereCollider.h"
#include "foundation/NotificationServer.h"
#include "player/ShootingRange.h"
#include "player/bullets/BulletDestructor.h"

namespace game {
namespace {

struct BulletTest : ShootingRange {
    Bullet* shoot(float speed = -1) {
        // The bullet is found by comparing the flying shots before and after, because the same
        // object may have flown earlier. If nothing was fired the result is null, which the pause
        // test relies on.
        const std::vector<Bullet*> before = shots();
        BulletController::shootBullet(shot, muzzle, 3, speed, "enemy_owl");
        for (Bullet* each : shots())
            if (std::ranges::find(before, each) == before.end()) return each;
        return nullptr;
    }
    static TestFlight& flight(const Bullet& bullet) { return *bullet.object().component<TestFlight>(); }

    Ref<Bullet> shot = Assets::current().blueprint("Shot")->component<Bullet>();
    SceneObject& muzzle = scene.object("Muzzle");
};

TEST_F(BulletTest, FliesFromTheMuzzleUntilItLeavesTheScreenAndComesAgain) {
    muzzle.setPosition({1, 1, 2});
    muzzle.setLocalEulerAngles({0, 90, 40});
    Bullet* bullet = shoot();
    ASSERT_TRUE(bullet);
    EXPECT_EQ(bullet->firedBy, "enemy_owl");
    EXPECT_EQ(bullet->damage, 3);
    EXPECT_EQ(bullet->object().position(), muzzle.position());
    scene.seconds(1);
    // The yaw of 90 degrees turns forward into +x, so going from x 1 to x 3 in one second means a
    // speed of 2. The default of -1 leaves that speed alone.
    EXPECT_LT(distance(bullet->object().position(), {3, 1, 2}), 0.01f) << "at its own speed";
    EXPECT_NEAR(bullet->object().eulerAngles().z, 0, 0.01f) << "level, whatever the gun";
    EXPECT_EQ(flight(*bullet).restarts, 1) << "its first frame does not begin the flight again";

    bullet->object().setPosition({12.1f, 1, 2});
    scene.frames(2);
    EXPECT_FALSE(bullet->object().isActive());
    scene.seconds(0.25);
    EXPECT_EQ(shoot(5), bullet);
    EXPECT_EQ(bullet->mover->speed, 5);
    EXPECT_EQ(flight(*bullet).restarts, 2);
}

TEST_F(BulletTest, ExplodesOnceAndIsGoneWhenItsParticlesAre) {
    Bullet* bullet = shoot();
    scene.frames(3);
    const Vector3 place = bullet->object().position();
    bullet->explode(muzzle);
    EXPECT_TRUE(bullet->isExploded);
    EXPECT_FALSE(bullet->bullet->isActive());
    EXPECT_TRUE(bullet->object().component<SphereCollider>()->isActive()) << "receivers look at the flag";
    scene.seconds(0.9);
    EXPECT_EQ(bullet->object().position(), place);
    EXPECT_TRUE(bullet->object().isActive());
    // That makes 1.25 s since the explosion: after 0.9 s the bullet was still held back, now it
    // can be fired again.
    scene.seconds(0.35);
    EXPECT_EQ(shoot(), bullet);
    EXPECT_TRUE(bullet->bullet->isActive());
}

TEST_F(BulletTest, AnOldExplosionDoesNotEndTheNextFlight) {
    Bullet* bullet = shoot();
    scene.frames(1);
    bullet->explode(muzzle);
    scene.seconds(0.5);
    shoot();
    NotificationServer::instance().postNotification("GameShouldClearNotification");
    EXPECT_EQ(shotCount(), 0) << "at once";
    EXPECT_EQ(shoot(), bullet);
    // The explosion was 0.5 s old when the bullet was reused, so its end would have come due
    // within this wait. It must not switch off the new flight.
    scene.seconds(1.5);
    EXPECT_TRUE(bullet->object().isActive());
}

TEST_F(BulletTest, IsNotFiredInAPauseOrWithoutATemplate) {
    game->gameIsPaused = true;
    EXPECT_FALSE(shoot());
    game->gameIsPaused = false;
    shot = nullptr;
    EXPECT_FALSE(shoot());
}

TEST_F(BulletTest, CanBeShotDown) {
    scene.content(R"(
blueprint Balloon
    Bullet
        bullet Body
        explostionTimeToLive 0.1
    BulletDestructor
        hitPoints 3
    TestFlight
        speed 0
    SphereCollider
    object Body
)");
    const Ref<Bullet> balloon = Assets::current().blueprint("Balloon")->component<Bullet>();
    // The second round needs a balloon with its hit points and its collider restored, although the
    // first was shot down.
    for (const char* life : {"first", "second"}) {
        SCOPED_TRACE(life);
        BulletController::shootBullet(balloon, muzzle, 1, 0, "enemy_owl");
        const Ref<Bullet> target = shots().back();
        // Every dart carries a damage of 3, yet it takes three of them to use up 3 hitPoints: hits
        // are counted here, not damage.
        for (int hit = 1; hit <= 3; ++hit) {
            scene.frames(3);
            EXPECT_FALSE(target->isExploded);
            Bullet* dart = shoot();
            scene.frames(3);  // they touch
            EXPECT_TRUE(dart->isExploded);
        }
        EXPECT_TRUE(target->isExploded);
        EXPECT_FALSE(target->object().component<SphereCollider>()->isEnabled());
        scene.seconds(1.5);
    }
}

}  // namespace
}  // namespace game
