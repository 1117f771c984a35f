/*
 * Runs particle systems for a given time and checks how many particles live, where they are and
 * whether the system still plays. TestScene supplies the time, except where simulate() sets it
 * directly. Most expected numbers follow from rate, lifetime and length of a round, so the tests
 * need no drawing.
 */
#include "engine/draw/effects/ParticleSystem.h"

#include "TestScene.h"

namespace engine {
namespace {

TEST(ParticleSystem, EmitsByRateAndInBursts) {
    const struct {
        const char* name;
        TestScene::Fields fields;
        float seconds;
        std::size_t alive;
    } rows[] = {
        {"so many a second", {{"rate", 20}, {"lifetime", "10"}}, 2, 40},
        {"until they have lived", {{"rate", 20}, {"lifetime", "0.5"}}, 2, 10},
        {"a burst in each round", {{"rate", 0}, {"bursts", "0.25 7"}, {"duration", 1}, {"lifetime", "10"}}, 2.5f, 21},
        {"one round only",
         {{"rate", 0}, {"bursts", "0 7"}, {"duration", 1}, {"loops", false}, {"lifetime", "10"}},
         2.5f,
         7},
        {"not before its time", {{"rate", 10}, {"delay", 1}, {"lifetime", "10"}}, 2, 10},
        {"never more than allowed", {{"rate", 100}, {"maximum", 30}, {"lifetime", "10"}}, 2, 30},
        {"twice as fast", {{"rate", 10}, {"simulationSpeed", 2}, {"lifetime", "10"}}, 2, 40},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        TestScene scene;
        auto* system = scene.add<ParticleSystem>(row.fields);
        scene.seconds(row.seconds);
        // One more or less is allowed, as a particle may be due right at the border of a frame.
        EXPECT_NEAR(double(system->particles().size()), double(row.alive), 1);
    }
}

TEST(ParticleSystem, AnEffectWithoutLoopPlaysUntilItsLastParticleIsGone) {
    TestScene scene;
    auto* system = scene.add<ParticleSystem>({{"loops", false}, {"duration", 0.5f}, {"lifetime", "1"}});
    // The last particle is born just before 0.5 and lives for 1 second, so the end is near 1.5;
    // the checks stand on either side of it.
    scene.seconds(1.4);
    EXPECT_TRUE(system->isPlaying());
    scene.seconds(0.2);
    EXPECT_FALSE(system->isPlaying());
    system->play();
    scene.seconds(0.3);
    EXPECT_FALSE(system->particles().empty());
}

TEST(ParticleSystem, StopsAndClearsWithItsChildrenOrAlone) {
    TestScene scene;
    auto* above = scene.add<ParticleSystem>({{"lifetime", "0.2"}});
    auto* below = scene.add<ParticleSystem>({{"lifetime", "0.2"}}, &above->object());
    // With false the call stays with this system. Without an argument, stop(), clear() and play()
    // reach the child too, as the steps below show.
    above->stop(false);
    EXPECT_TRUE(below->isPlaying());
    // Longer than a lifetime of 0.2, so the stopped system runs empty while the child keeps
    // replacing its particles.
    scene.seconds(0.5);
    EXPECT_TRUE(above->particles().empty());
    EXPECT_FALSE(below->particles().empty());
    above->stop();
    EXPECT_FALSE(below->isPlaying());
    EXPECT_FALSE(below->particles().empty()) << "those in the air run out";
    above->clear();
    EXPECT_TRUE(below->particles().empty());
    above->play();
    EXPECT_TRUE(below->isPlaying());
}

TEST(ParticleSystem, SimulatesToATimeTheSameWayEachTime) {
    TestScene scene;
    auto* system = scene.add<ParticleSystem>({{"seed", 3}, {"speed", "1 5"}});
    system->simulate(0.8f);
    // A copy, because the next simulate() changes the system's own particles.
    const std::vector<Particle> first(system->particles().begin(), system->particles().end());
    EXPECT_FALSE(system->isPlaying());
    scene.seconds(1);
    // The time counts from the start and is not added: after 0.2, a call with 0.8 must give the
    // state at 0.8, not at 1.0. The speeds vary from 1 to 5, so equal positions also need the same
    // random numbers.
    system->simulate(0.2f);
    system->simulate(0.8f);
    ASSERT_EQ(system->particles().size(), first.size());
    for (std::size_t i = 0; i < first.size(); ++i) EXPECT_EQ(system->particles()[i].position, first[i].position);
}

TEST(ParticleSystem, ParticlesInTheWorldStayBehindAndCanBeChanged) {
    TestScene scene;
    auto* system = scene.add<ParticleSystem>({{"rate", 0},
                                              {"bursts", "0 1"},
                                              {"inWorld", true},
                                              {"shape", "point"},
                                              {"speed", "0"},
                                              {"radius", 0},
                                              {"lifetime", "9"}});
    system->object().setPosition({5, 0, 0});
    // This frame lets the burst out while the object is at 5. Without speed or radius the particle
    // starts exactly there, and the later move to 50 must not take it along.
    scene.frames();
    system->object().setPosition({50, 0, 0});
    ASSERT_EQ(system->particles().size(), 1u);
    EXPECT_NEAR(system->particles()[0].position.x, 5, 0.01f);
    // particles() gives access to the living ones, so a new velocity of 2 carries this one 2 units
    // in the next second.
    system->particles()[0].velocity = {0, 0, 2};
    scene.seconds(1);
    EXPECT_NEAR(system->particles()[0].position.z, 2, 0.05f);
}

}  // namespace
}  // namespace engine
