/*
 * Checks how the player's guns share bullets among muzzles, choose blueprints and damage, and use
 * again what they have once switched on. The fixture hangs muzzles on a gun and writes the shots
 * out as text, so that one string tells which blueprint left from which place and in what order.
 * Guns are mostly fired by direct calls, and the scene's clock is moved on only where a flash, a
 * volley or a beam needs time to end. Abilities are set on the shared list before the shots they
 * are to change.
 */
#include "player/guns/PlayerGun.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "engine/physics/SphereCollider.h"
#include "foundation/NotificationServer.h"
#include "player/ShootingRange.h"
#include "player/bullets/BulletPlayerLaserBeam.h"
#include "player/guns/PlayerGunLaserBeam.h"
#include "player/guns/PlayerGunMultiBullet.h"
#include "player/guns/SaturnMissiles.h"

namespace game {
namespace {

struct PlayerGunTest : ShootingRange {
    template <class Gun>
    Gun* gunWithMuzzles(std::initializer_list<float> places) {
        // The local name hides the fixture's function of the same name, even in its own
        // initializer, so the call needs this->.
        Gun* gun = this->gun<Gun>();
        for (const float x : places) {
            SceneObject& muzzle = scene.object("Muzzle", &gun->object());
            muzzle.setLocalPosition({x, 0, 0});
            gun->firingTransforms.push_back(muzzle);
        }
        return gun;
    }
    std::string names() const {
        std::string names;
        // Only x is written, cut to a whole number, so muzzles must stand at whole places to be
        // told apart.
        for (const Bullet* shot : shots())
            names += shot->object().name + " " + std::to_string(int(shot->object().position().x)) + ", ";
        return names;
    }
};

TEST_F(PlayerGunTest, OneBulletLeavesEachMuzzleAndAsksForItself) {
    auto* gun = gunWithMuzzles<PlayerGun>({-1, 1});
    gun->redBulletBlueprint = Assets::current().blueprint("RedShot")->component<Bullet>();
    const Ref<PilotAbility> stronger = Assets::current().get<PilotAbility>("Stronger");
    // At 50 every second bullet is red. The count runs on from muzzle to muzzle and from call to
    // call, so with two muzzles it is the right one that fires red each time.
    stronger->magnitude = 50;
    abilities->activeAbilities = {stronger};
    gun->shootSequenceBullet(12);
    gun->shootSequenceBullet(12);
    EXPECT_EQ(names(), "Shot -1, RedShot 1, Shot -1, RedShot 1, ");
    EXPECT_EQ(shots()[0]->firedBy, "player");
}

TEST_F(PlayerGunTest, TheNextFlightCountsItsRedBulletsAnew) {
    auto* gun = gunWithMuzzles<PlayerGun>({0});
    gun->redBulletBlueprint = Assets::current().blueprint("RedShot")->component<Bullet>();
    const Ref<PilotAbility> stronger = Assets::current().get<PilotAbility>("Stronger");
    abilities->activeAbilities = {stronger};
    for (const int magnitude : {25, 50}) {  // another pilot
        stronger->magnitude = magnitude;
        // Ending the flight must drop the share gathered so far. Carried over, 25 + 25 + 50 would
        // make 100 and turn the third bullet red, but it is the fourth that is.
        gun->stop();
        for (int i = 0; i < 2; ++i) gun->shootSequenceBullet(12);
    }
    EXPECT_EQ(names(), "Shot 0, Shot 0, Shot 0, RedShot 0, ");
}

TEST_F(PlayerGunTest, TheMuzzleFlashStaysWhileTheRingComesBack) {
    auto* gun = this->gun<PlayerGun>();
    auto* flash = scene.add<ParticleSystem>({{"duration", 0.2f}});
    gun->muzzleSystems = {flash};
    // Called by hand because the flash was handed over after the gun had been made; this hides it
    // until the first shot.
    gun->created();
    EXPECT_FALSE(flash->object().isActive());
    // Goes once through all twelve slots of the sequence. Each new shot must keep the flash alive,
    // though it lasts just 0.2 seconds.
    for (int slot = 0; slot < 12; ++slot) {
        gun->shootSequenceBullet(12);
        scene.frames(5);
        EXPECT_TRUE(flash->isPlaying());
    }
    scene.seconds(0.2);
    EXPECT_FALSE(flash->isPlaying());
    gun->shootSequenceBullet(12);  // while the old one is about to be hidden
    scene.frames(4);
    EXPECT_TRUE(flash->isPlaying());
    // Playing and being shown end separately: the flash stops first, and its object is switched
    // off some time later.
    scene.seconds(0.5);
    EXPECT_FALSE(flash->object().isActive());
}

TEST_F(PlayerGunTest, MuzzlesTakeTurns) {
    auto* gun = gunWithMuzzles<PlayerGunMultiBullet>({1, 2, 3});
    const Ref<Bullet> red = Assets::current().blueprint("RedShot")->component<Bullet>();
    // Two blueprints for three muzzles: the third falls back on the gun's own Shot, and the fourth
    // call begins again at the first muzzle.
    gun->bulletBlueprints = {red, red};
    for (int i = 0; i < 4; ++i) gun->shootOnce();
    EXPECT_EQ(names(), "RedShot 1, RedShot 2, Shot 3, RedShot 1, ");
}

TEST_F(PlayerGunTest, AVolleyOfMissilesEndsByItself) {
    auto* gun = this->gun<SaturnMissiles>({{"maxMissileDamage", 1.6f}});
    // More than a volley holds: it ends after 10.
    gun->missileCount = 15;
    gun->increaseMissileDamage();
    gun->increaseMissileDamage();
    gun->restart();
    EXPECT_EQ(shotCount(), 1);
    scene.seconds(0.45);
    // One missile leaves at once and one more every tenth of a second, so at 0.45 the fifth, due
    // at 0.4, is out.
    EXPECT_EQ(shotCount(), 5);
    scene.seconds(1);
    EXPECT_EQ(shotCount(), 10);
    EXPECT_FALSE(gun->object().isActive());
    // Each increase adds 0.25 to a damage of 1, so two make 1.5. A third would give 1.75 and is
    // held at the maximum of 1.6.
    EXPECT_EQ(shots().back()->damage, 1.5f);

    gun->increaseMissileDamage();
    // The gun switched its own object off when the volley ended, so it has to be active again
    // before a restart.
    gun->object().setActive(true);
    gun->missileCount = 1;
    gun->restart();
    EXPECT_EQ(shots().back()->damage, 1.6f);
    gun->resetMissileDamage();
    gun->object().setActive(true);
    gun->missileCount = 1;
    gun->restart();
    EXPECT_EQ(shots().back()->damage, 1);
}

TEST_F(PlayerGunTest, ABeamIsSwitchedOnByEverySecondShot) {
    scene.content(R"(
blueprint Beam
    BulletPlayerLaserBeam
        bullet Body
        timeEnabled 0.5
        muzzleFlash Body
    TestFlight
        speed 0
    SphereCollider
    object Body
        ParticleSystem
    object Spark
        updateExplosionPosition
            paddingDistance 0.5
)");
    auto* gun = this->gun<PlayerGunLaserBeam>();
    gun->bulletBlueprint = Assets::current().blueprint("Beam")->component<Bullet>();
    gun->shootOnce();
    ASSERT_EQ(shotCount(), 1);
    Bullet* beam = shots()[0];
    // Whether the beam burns is read from its collider, as the bullet itself stays on the field
    // while it is off.
    const auto isOn = [&] { return beam->object().component<SphereCollider>()->isActive(); };
    SceneObject& target = scene.object("Hit");
    target.setPosition(beam->object().position() + Vector3{0, 0, 6});
    // Set by hand in place of a collision. The spark then sits the padding of 0.5 before the
    // target, 6 - 0.5 = 5.5.
    beam->myHitObject = target;
    scene.seconds(0.4);
    EXPECT_TRUE(isOn());
    EXPECT_NEAR(beam->object().find("Spark")->localPosition().z, 5.5f, 0.01f) << "before what it burns";
    scene.seconds(0.2);
    EXPECT_FALSE(isOn());
    // The first shot lit the beam, so this one does nothing and the third lights it again. It
    // stays one and the same bullet throughout.
    gun->shootOnce();
    EXPECT_FALSE(isOn());
    gun->shootOnce();
    EXPECT_TRUE(isOn());
    EXPECT_EQ(shotCount(), 1);

    NotificationServer::instance().postNotification("PlayerDidDieNotification");
    EXPECT_FALSE(isOn());
    EXPECT_EQ(shotCount(), 0);
    // Two calls, because just one of them lights the beam, whichever turn the gun was at when the
    // player died.
    gun->shootOnce();
    gun->shootOnce();
    EXPECT_EQ(shotCount(), 1);
    NotificationServer::instance().postNotification("GameShouldClearNotification");
    gun->shootOnce();
    gun->shootOnce();
    EXPECT_EQ(shotCount(), 1) << "the old one is in the pool";
}

}  // namespace
}  // namespace game
