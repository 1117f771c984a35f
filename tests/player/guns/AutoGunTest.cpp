/*
 * Measures when an automatic gun fires and what it fires. RecordingGun notes the time of each shot
 * and then lets AutoGun carry on, so the tests can compare intervals with the configured delay,
 * the difficulty, chance, pauses and range. Guns start with restart(), which begins the waiting
 * time, while shootOnce() fires out of turn. The delegate at the end passes the same start and
 * stop calls on to another object instead of shooting.
 */
#include "player/guns/AutoGun.h"

#include "gameflow/DifficultyController.h"
#include "player/ShootingRange.h"
#include "player/guns/AutoGunDelegate.h"

namespace game {
namespace {

class RecordingGun : public AutoGun {
public:
    std::vector<double> times;
    void shootBullet() override {
        times.push_back(Time::now);
        AutoGun::shootBullet();
    }
    // Throws through at() when there were too few shots, so a silent gun fails the test instead of
    // reading past the end.
    double interval(std::size_t after) const { return times.at(after + 1) - times.at(after); }
};
COMPONENT(RecordingGun) { BASE(AutoGun); }

struct AutoGunTest : ShootingRange {};

TEST_F(AutoGunTest, KeepsItsPaceUnlessItIsTooShort) {
    // This is more than a lower limit: 0.2 turns into the shorter 0.15, while 0.3 is kept. Even
    // the slowest row gets its fourth shot at 0.5 + 3 * 1 = 3.5 s, within the four seconds below.
    const struct { float shotDelay, interval; } rows[] = {{0, 0.15f}, {0.2f, 0.15f}, {0.3f, 0.3f}, {1, 1}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.shotDelay);
        auto* gun = this->gun<RecordingGun>({{"shotDelay", row.shotDelay}, {"initialShotDelay", 0.5f}});
        const double start = Time::now;
        gun->restart();
        scene.seconds(4);
        EXPECT_NEAR(gun->times.at(0) - start, 0.5, 0.02);
        for (std::size_t i = 0; i < 3; ++i) EXPECT_NEAR(gun->interval(i), row.interval, 0.02);
        gun->stop();
        const std::size_t shots = gun->times.size();
        scene.seconds(2);
        EXPECT_EQ(gun->times.size(), shots);
    }
}

TEST_F(AutoGunTest, TheDifficultySetsThePaceOfEnemies) {
    std::vector<DifficultySettings>& levels = DifficultyController::instance()->difficultySettings;
    // The entry needs the current difficulty to be the one that applies. It is changed through
    // front() below, which is this entry as long as the list was empty before.
    levels.emplace_back().difficultyLevel = DifficultyController::instance()->currentDifficulty;
    auto* gun = this->gun<RecordingGun>({{"shotDelay", 1}});
    for (const float factor : {1.4f, 0.6f}) {
        levels.front().shotDelay = factor;
        gun->times.clear();
        gun->restart();
        scene.seconds(4);
        EXPECT_NEAR(gun->interval(0), factor, 0.02);
    }
}

TEST_F(AutoGunTest, ChanceChoosesOnePaceForEachStart) {
    auto* gun = this->gun<RecordingGun>({{"shotDelay", 1}, {"randomShotTweakage", true}});
    std::vector<double> paces;
    for (int start = 0; start < 8; ++start) {
        gun->times.clear();
        gun->restart();
        scene.seconds(4);
        paces.push_back(gun->interval(0));
        // The second interval may differ from the first by about one frame, since shots fall on
        // frames. A larger difference would mean that chance had chosen again between shots.
        EXPECT_NEAR(gun->interval(1), paces.back(), 0.018);
    }
    const auto [least, most] = std::ranges::minmax(paces);
    EXPECT_GE(least, 0.84);
    EXPECT_LE(most, 1.17);
    EXPECT_LT(least, most);
}

TEST_F(AutoGunTest, WaitsOutsideTheRangeInAPauseAndAfterASingleShot) {
    auto* gun = this->gun<RecordingGun>({{"shotDelay", 1}});
    gun->object().setPosition({0, 0, -8});
    // The first attempt fails at once because the gun is out of range, and the next is due a full
    // shotDelay later. So nothing has been fired at 0.9 s, although the gun is back in range, and
    // one shot at 1.1 s.
    gun->restart();
    scene.seconds(0.5);
    gun->object().setPosition({});
    scene.seconds(0.4);
    EXPECT_EQ(gun->times.size(), 0u) << "it tries again only when the next shot is due";
    scene.seconds(0.2);
    EXPECT_EQ(gun->times.size(), 1u);

    game->gameIsPaused = true;
    scene.seconds(2.5);
    EXPECT_EQ(gun->times.size(), 1u);
    game->gameIsPaused = false;
    scene.seconds(0.8);
    EXPECT_EQ(gun->times.size(), 1u) << "a pause brings no shot nearer";
    scene.seconds(0.2);
    EXPECT_EQ(gun->times.size(), 2u);

    scene.seconds(0.5);
    // A single shot starts the delay anew: the next one comes a second after it, and not at the
    // time planned before.
    gun->shootOnce();
    scene.seconds(0.9);
    EXPECT_EQ(gun->times.size(), 3u);
    scene.seconds(0.2);
    EXPECT_EQ(gun->times.size(), 4u);
}

TEST_F(AutoGunTest, FiresNothingWithoutASpeed) {
    gun<AutoGun>({{"bulletSpeed", -1}})->shootOnce();
    EXPECT_EQ(shotCount(), 0);
}

TEST_F(AutoGunTest, AnAbilityTurnsEveryFewBulletsRed) {
    const Ref<PilotAbility> stronger = Assets::current().get<PilotAbility>("Stronger");
    const Ref<Bullet> red = Assets::current().blueprint("RedShot")->component<Bullet>();
    const struct {
        int magnitude;
        bool hasRed;
        std::vector<float> damages;
    } rows[] = {
        {25, true, {1, 1, 1, 2, 1, 1, 1, 2}},
        {100, true, {2, 2}},
        {150, true, {1, 1, 1}},
        {0, true, {1, 1}},
        {25, false, {1, 1, 1, 1}},
    };
    // A magnitude of 25 makes every fourth bullet red, as 100 / 25 = 4, and 100 makes each one
    // red. Neither 150 nor 0 gives any, and without a red blueprint the bullets stay plain.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.magnitude);
        stronger->magnitude = row.magnitude;
        abilities->activeAbilities = {stronger};
        // Delays of 100 s keep the gun from firing by itself, so each shootOnce() below accounts
        // for exactly one bullet.
        auto* gun = this->gun<AutoGun>({{"shotDelay", 100}, {"initialShotDelay", 100}});
        if (row.hasRed) gun->redBulletBlueprint = red;
        gun->restart();
        for (const float damage : row.damages) {
            gun->shootOnce();
            const std::vector<Bullet*> flying = shots();
            ASSERT_EQ(flying.size(), 1u);
            EXPECT_EQ(flying[0]->damage, damage);
            EXPECT_EQ(flying[0]->object().name, damage == 2 ? "RedShot" : "Shot");
            flying[0]->cleanUp();
        }
    }
}

class ChainsawStandIn : public Component {
public:
    std::string heard;
    void autogunDidStart() { heard += "start "; }
    void autogunWillStop(float seconds) { heard += std::to_string(int(seconds)) + " "; }
    void autogunDidStop() { heard += "stop "; }
};
COMPONENT(ChainsawStandIn) {
    MESSAGE(autogunDidStart);
    MESSAGE(autogunWillStop);
    MESSAGE(autogunDidStop);
}

TEST_F(AutoGunTest, ADelegateHandsItsLifeToAnotherObject) {
    auto* bubble = scene.add<ChainsawStandIn>();
    // The bubble is inactive at first and must still hear the start.
    bubble->object().setActive(false);
    auto* gun = this->gun<AutoGunDelegate>({{"delegateObject", bubble->object()}});
    gun->restart();
    scene.seconds(1);
    gun->gunWillPowerdown(3);
    gun->stop();
    EXPECT_EQ(bubble->heard, "start 3 stop ");
    EXPECT_EQ(shotCount(), 0);
}

}  // namespace
}  // namespace game
