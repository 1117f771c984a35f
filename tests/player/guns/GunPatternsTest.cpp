// The shapes in which guns of enemies, and some of the player, fire.
#include "enemies/EnemyController.h"
#include "enemies/shotmovers/MovementSaturnMissile.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/AnimationHelper.h"
#include "player/ShootingRange.h"
#include "player/bullets/EnemyHealingMissile.h"
#include "player/bullets/EnemyHealingSingleTargetMissile.h"
#include "player/guns/BurstGun.h"
#include "player/guns/CrazyGun.h"
#include "player/guns/DrYesBigBombGun.h"
#include "player/guns/PatternGun.h"
#include "player/guns/Player360Gun.h"
#include "player/guns/PlayerSprayGun.h"
#include "player/guns/RandomAngleGun.h"
#include "player/guns/SweepGun.h"

namespace game {
namespace {

using Angles = std::vector<int>;

// Adds to the shooting range a stopwatch for launches and a way to empty the field. The cases
// below compare tenths of a second and whole degrees with plain lists, so small errors of frames
// and angles are rounded away.
struct GunPatternsTest : ShootingRange {
    /// Tenths of a second, from now on, at which bullets leave.
    Angles firingTimes(double duration) {
        const double start = Time::now;
        Angles times;
        // The count is read before the first frame, so a bullet that left in the call before this
        // one is not reported. The 0.001 keeps a tiny rounding error in the clock from adding one
        // frame too many.
        for (int count = *TestFlight::launches; Time::now < start + duration - 0.001;) {
            scene.frames(1);
            // Bullets that leave in the same frame each get an entry, so equal times may stand
            // side by side, as in 2, 2, 7.
            for (; count < *TestFlight::launches; ++count) times.push_back(int(std::lround((Time::now - start) * 10)));
        }
        return times;
    }
    void clear() {
        for (Bullet* shot : shots()) shot->cleanUp();
    }
};

TEST_F(GunPatternsTest, Fans) {
    // An open fan has bullets at both ends: 40 degrees over 4 gaps gives steps of 10, from -20 on.
    // In a full circle both ends are the same direction, so 360 is shared by 6 bullets and the
    // steps are 60.
    const struct {
        const char* name;
        int bullets;
        float arc;
        Angles directions;
    } rows[] = {
        {"a fan", 5, 40, {-20, -10, 0, 10, 20}},
        {"a ring has no bullet twice", 6, 360, {-120, -60, 0, 60, 120, 180}},
        {"one bullet", 1, 40, {0}},
        {"none", 0, 360, {}},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        const TestScene::Fields shape{{"bulletCount", row.bullets}, {"arcLengthDegrees", row.arc}};
        // The cast gives both entries one type, which a braced list in a range loop needs. Both
        // guns must answer to the same fields in the same way.
        for (RadialGun* gun : {gun<RadialGun>(shape), static_cast<RadialGun*>(gun<Player360Gun>(shape))}) {
            gun->shootOnce();
            EXPECT_EQ(directions(), row.directions);
            clear();
        }
    }
}

TEST_F(GunPatternsTest, SpraysSwingToAndFro) {
    for (SprayGun* gun : {gun<SprayGun>(), static_cast<SprayGun*>(gun<PlayerSprayGun>())}) {
        gun->arcLengthDegrees = 50;
        gun->shootOnce();
        // Five bullets leave but four times are listed, as the first goes in shootOnce itself. The
        // others follow 0.2 seconds apart.
        EXPECT_EQ(firingTimes(1.5), (Angles{2, 4, 6, 8}));
        // All stay within 25 degrees to either side, half of the arc. The way back, 5 and -15,
        // does not retrace the angles of the way out.
        EXPECT_EQ(directions(), (Angles{-25, -5, 15, 5, -15}));
        clear();
    }
    // With both at zero there is no share of time or arc for a bullet, and the call must still
    // return without a launch.
    auto* idle = gun<SprayGun>({{"bulletCount", 0}, {"sprayTime", 0}});
    idle->shootOnce();
    EXPECT_EQ(shotCount(), 0);
}

TEST_F(GunPatternsTest, BurstsAreNotTooFast) {
    auto* gun = this->gun<BurstGun>({{"bulletCount", 3}, {"burstInterval", 0.01f}});
    gun->shootOnce();
    // The interval asked for is 0.01, yet the second and third bullets come a full tenth apart.
    // The first left before the clock was started.
    EXPECT_EQ(firingTimes(1), (Angles{1, 2}));
}

TEST_F(GunPatternsTest, SweepsGoTheOtherWayNextTime) {
    SceneObject &left = scene.object("Left end"), &right = scene.object("Right end");
    left.setPosition({-5, 0, 5});
    right.setPosition({5, 0, 5});
    auto* gun =
        this->gun<SweepGun>({{"bulletCount", 2}, {"leftTargetTransform", left}, {"rightTargetTransform", right}});
    gun->shootOnce();
    scene.seconds(1.5);
    // The ends lie 5 to the side and 5 ahead, which makes -45 and 45 degrees. Two bullets share
    // these 90 degrees in steps of 45, so the sweep stops one step short of the far end, unlike a
    // fan.
    EXPECT_EQ(directions(), (Angles{-45, 0}));
    clear();
    gun->shootOnce();
    scene.seconds(1.5);
    EXPECT_EQ(directions(), (Angles{45, 0}));
}

TEST_F(GunPatternsTest, PatternsRepeatAndCanPlayOnce) {
    const Ref<Bullet> red = Assets::current().blueprint("RedShot")->component<Bullet>();
    auto* gun = this->gun<PatternGun>({{"bulletSpeed", -1}});
    gun->restart();
    EXPECT_EQ(firingTimes(1), Angles{}) << "an empty pattern";

    // Times count from the start of a round, and the last one is also its length: the second round
    // fires at 1 + 0.2 and 1 + 0.5. The step at 0.7 does not fire, and a step without a blueprint
    // uses the gun's own bullet.
    gun->pattern = {{0.2f, 30, true, {}}, {0.5f, -30, true, red}, {0.7f, 0, false, {}}, {1, 90, true, {}}};
    gun->restart();
    EXPECT_EQ(firingTimes(2.1), (Angles{2, 5, 10, 12, 15, 20}));
    EXPECT_EQ(directions(), (Angles{30, -30, 90, 30, -30, 90}));
    EXPECT_EQ(shots()[1]->object().name, "RedShot");
    EXPECT_EQ(shots()[2]->object().name, "Shot");
    gun->stop();
    clear();

    gun->canShoot = true;
    gun->shootOnce();
    // The first two shots leave together at 2. The gaps of 0.3 and 0.2 that follow in the pattern
    // pass before the last shot, so it comes at 2 + 3 + 2 = 7, and no second round begins.
    EXPECT_EQ(firingTimes(3), (Angles{2, 2, 7})) << "each gap comes one shot later";
}

TEST_F(GunPatternsTest, ChanceTurnsAndDelays) {
    auto* gun = this->gun<RandomAngleGun>({{"shotDelay", 1}, {"intervalRandomness", 0.5f}});
    gun->restart();
    const Angles times = firingTimes(20);
    std::set<int> intervals;
    for (std::size_t i = 1; i < times.size(); ++i) intervals.insert(times[i] - times[i - 1]);
    EXPECT_GE(*intervals.begin(), 5);
    // A delay of 1 with a randomness of 0.5 gives 5 to 15 tenths. One more is allowed, since a
    // shot waits for a frame and both times are rounded.
    EXPECT_LE(*intervals.rbegin(), 16);
    EXPECT_GT(intervals.size(), 3u);
    // For a temporary list minmax returns copies of the two values, so they outlive it.
    const auto [leftmost, rightmost] = std::ranges::minmax(directions());
    EXPECT_GE(leftmost, -45);
    EXPECT_LE(rightmost, 45);
    EXPECT_LT(leftmost, rightmost);
}

TEST_F(GunPatternsTest, ABombFallsWhereThePlayerIs) {
    auto* gun = this->gun<DrYesBigBombGun>();
    gun->object().setPosition({0, 7, 0});
    gun->restart();
    scene.seconds(3);
    EXPECT_EQ(shotCount(), 0);
    gun->shootOnce();
    ASSERT_EQ(shotCount(), 1);
    // The gun hangs at x 0 and z 0, so 3 and -4 are the player's place and only the height of 7 is
    // the gun's.
    EXPECT_EQ(shots()[0]->object().position(), (Vector3{3, 7, -4}));
}

TEST_F(GunPatternsTest, ABeamIsShownAndWarnsInGreen) {
    scene.add<AnimationHelper>();
    scene.content("Material Laser\n");
    auto* beam = scene.add<MeshRenderer>({});
    beam->setMaterial(Assets::current().get<Material>("Laser"));
    auto* gun = this->gun<CrazyGun>({{"crazyGunObject", beam->object()}, {"laserMaterial", beam->object()}});
    gun->stop();
    EXPECT_FALSE(beam->object().isActive());
    gun->activateShooting(true);
    // Leave to shoot is not enough to show the beam; it appears with restart.
    EXPECT_FALSE(beam->object().isActive());
    gun->restart();
    EXPECT_TRUE(beam->object().isActive());
    gun->gunWillPowerdown(2);
    scene.seconds(0.5);
    // The warning blinks: red is almost gone after half a second and back after a whole one, well
    // before the 2 seconds are over.
    EXPECT_LT(beam->material()->color().r, 0.1f);
    scene.seconds(0.5);
    EXPECT_GT(beam->material()->color().r, 0.9f);
    EXPECT_EQ(Assets::current().get<Material>("Laser")->color(), Color::white) << "only its own is tinted";
}

}  // namespace
}  // namespace game
