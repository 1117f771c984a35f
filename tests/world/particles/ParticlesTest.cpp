/*
 * Runs the small components that sit beside a ParticleSystem and steer it: acceleration, delayed
 * repeats, rewinding, trails under the finger and the switch from local to world space. Each test
 * gets its effect from effectWith, which also keeps the built object so that messages can be sent
 * to it. Time then passes through the scene, and the checks read the system's state or its single
 * particle.
 */
#include "TestScene.h"
#include "engine/draw/effects/ParticleSystem.h"

namespace game {

class ParticlesTest : public testing::Test {
protected:
    /// One particle that flies one unit a second, with these lines beside its system.
    ParticleSystem& effectWith(const std::string& lines) {
        // The burst at time 0 gives the one particle, as the rate is 0 and nothing loops. Its
        // lifetime of 100 outlasts the few seconds a test runs. `lines` must be indented by four
        // spaces to become components of Effect.
        object = scene.build(R"(
object Effect
    ParticleSystem
        playsOnAwake no
        loops no
        duration 0.01
        rate 0
        bursts 0 1
        lifetime 100
        speed 1
        radius 0
)" + lines);
        return *object->component<ParticleSystem>();
    }

    TestScene scene;
    // Set by effectWith and null before that, so call it before sending anything to the object.
    SceneObject* object = nullptr;
};

TEST_F(ParticlesTest, AnAcceleratorChangesTheSpeedInEachStep) {
    for (const int acceleration : {49, 50, 51}) {
        ParticleSystem& effect =
            effectWith("    ParticleAccelerator\n        ParticleAcceleration " + std::to_string(acceleration));
        effect.play();
        scene.seconds(1);
        // Each step multiplies the speed by acceleration / 50, and 49 steps are expected in the
        // second: 49 gives about 0.37, 50 leaves 1, and 51 gives about 2.64. At 51 the tolerance
        // leaves room for one step more or fewer.
        EXPECT_NEAR(effect.particles()[0].velocity.length(), std::pow(acceleration / 50.0, 49), 0.06);
    }
}

TEST_F(ParticlesTest, ADelayRepeatsUntilItsTileGoes) {
    const struct {
        const char *least, *most;
        // The first row has its least above its most, and the delay must still lie between the
        // two. Zero and negative times must start the effect almost at once.
        double quiet, over;
    } rows[] = {{"2", "1", 0.95, 1.1}, {"0", "0", 0, 0.05}, {"-3", "-1", 0, 0.05}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.least);
        ParticleSystem& effect = effectWith(std::string("    ParticleRandomDelay\n        minTimeBetweenEmit ") +
                                            row.least + "\n        maxTimeBetweenEmit " + row.most);
        object->send("actitvateSecondaryTerrainFeatures");
        scene.seconds(row.quiet);
        EXPECT_FALSE(effect.isPlaying());
        for (int time = 0; time < 2; ++time) {
            // The first pass adds 1.1 to the quiet 0.95, so 2.05 seconds in all; the second counts
            // from stop() and waits 1.1 + 0.95 in one go. Both cover the longest delay of 2.
            scene.seconds(row.over + time * row.quiet);
            EXPECT_TRUE(effect.isPlaying());
            effect.stop();
        }
        object->send("deactitvateSecondaryTerrainFeatures");
        // Longer than the longest delay, so a repeat that was still waiting would show itself.
        scene.seconds(3);
        EXPECT_FALSE(effect.isPlaying());
    }
}

TEST_F(ParticlesTest, ARewindGoesBackToTheBeginningAndCanBeginAgain) {
    ParticleSystem& effect = effectWith("    ParticleRewind\n        myParticleSystem .");
    scene.frames();
    for (int time = 0; time < 2; ++time) {
        effect.play();
        // At one unit a second the particle is 0.5 out, then 1.0, and after 1.5 seconds back at
        // 0.5. By 2.1 seconds it has reached its beginning and must be gone.
        for (const float way : {0.5f, 1.0f, 0.5f}) {
            scene.seconds(0.5);
            ASSERT_EQ(effect.particles().size(), 1u);
            EXPECT_NEAR(effect.particles()[0].position.length(), way, 0.06f);
        }
        scene.seconds(0.6);
        EXPECT_TRUE(effect.particles().empty());
        EXPECT_FALSE(effect.isPlaying());
    }
}

TEST_F(ParticlesTest, TrailsFollowTheFingerWithColoursOrWithout) {
    for (const std::string type : {"ParticleSprayCan", "FireworksColourChange"})
        for (const bool hasColour : {false, true}) {
            SCOPED_TRACE(type);
            ParticleSystem& effect =
                effectWith("    " + type + (hasColour ? "\n        particleSprayColour #ff0000" : ""));
            scene.frames();
            object->send("shipMountDidTouchDown");
            EXPECT_TRUE(effect.isPlaying());
            object->send("shipMountDidTouchUp");
            EXPECT_FALSE(effect.isPlaying());
            EXPECT_EQ(effect.startColor(), hasColour ? Color::red : Color::white);
        }
}

TEST_F(ParticlesTest, WhatBeginsAtTheEndOfAParticleFindsItInTheWorld) {
    ParticleSystem& effect = effectWith("    ParticlePositionSpaceSwitch");
    object->setPosition({0, 0, 7});
    effect.play();
    scene.frames(3);
    Particle& particle = effect.particles()[0];
    // Standing still, the particle can be moved by nothing but the switch, which lets the
    // positions be compared exactly.
    particle.velocity = {};
    const Vector3 before = particle.position;
    // Close to its end, but not so close that the next frame may switch it already: the position
    // must hold for one frame and be in world space two frames later, 7 further along z.
    particle.remaining = 0.06f;
    scene.frames();
    EXPECT_EQ(particle.position, before);
    scene.frames(2);
    EXPECT_EQ(particle.position, object->toWorld(before));
}

}  // namespace game
