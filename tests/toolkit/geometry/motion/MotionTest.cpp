/*
 * Checks things that move by themselves: flocks, a walker that avoids obstacles, springs, and a
 * tree of objects that copies another one. The flock tests share a helper that builds a group with
 * its agents and runs one frame, so that the group knows them. Most expectations concern
 * directions, counts or limits after a stretch of simulated time. The neighbour search is compared
 * with a plain loop over all places.
 */
#include <algorithm>
#include <vector>

#include "engine/core/Random.h"
#include "foundation/NotificationServer.h"
#include "toolkit/geometry/SoundMesh.h"
#include "toolkit/geometry/motion/CollisionAvoider.h"
#include "toolkit/geometry/motion/FlockingAgent.h"
#include "toolkit/geometry/motion/FlockingGroup.h"
#include "toolkit/geometry/motion/SpringTransform.h"

namespace Tessera {

namespace {

FlockingGroup& flockOf(TestScene& scene, int count) {
    scene.content("blueprint Bird\n    object Agent\n        FlockingAgent");
    SceneObject& object = *scene.build(R"(
object Flock
    QZBounds
        bounds 0 0 0 20 0 20
    FlockingGroup
        flockBounds .
        flockBlueprints @Bird)");
    // The birds stand in rows of 40, one unit apart, so no two start in the same place.
    for (int i = 0; i < count; ++i) instantiate("Bird", &object)->setPosition({float(i % 40) - 20, 0, float(i / 40)});
    scene.frames();
    return *object.component<FlockingGroup>();
}

}  // namespace

TEST(FlockNeighbours, SeesWhatALookAtEverybodyWould) {
    Random::seed(2);
    // A flat room, a cube, a long strip and a single point. In the last one all distances are
    // zero, so nobody has a neighbour.
    for (const Vector3& room : {Vector3{6, 0, 6}, {4, 4, 4}, {200, 0, 1}, {0, 0, 0}}) {
        std::vector<Vector3> places(150);
        FlockNeighbours neighbours;
        for (Vector3& place : places)
            place = scaled(Random::insideUnitSphere(), room), neighbours.add(place, place * 2);
        // The places must be sorted for a radius before they are surveyed, here with the same 1.85
        // that the survey uses.
        neighbours.sort(1.85f);
        for (const Vector3& place : places) {
            FlockNeighbours::Survey all;
            for (const Vector3& other : places) {
                const float far = distance(place, other);
                // A distance of zero leaves out the place itself, and also others exactly on it,
                // for which no direction away exists.
                if (far > 0 && far < 1.85f) ++all.nearby, all.offsets += other - place, all.velocities += other * 2;
                // Nearer ones push harder: at distance 0.5 the push has length 2. Such a neighbour
                // counts in both groups.
                if (far > 0 && far < 0.6f) ++all.tooClose, all.away += (place - other).normalized() / far;
            }
            const FlockNeighbours::Survey seen = neighbours.survey(place, 1.85f, 0.6f);
            ASSERT_EQ(seen.nearby, all.nearby);
            ASSERT_EQ(seen.tooClose, all.tooClose);
            // The sums may be added in another order than here, so they are compared with a
            // tolerance, the counts exactly.
            expectNear(seen.offsets + seen.velocities + seen.away, all.offsets + all.velocities + all.away, 0.01f);
        }
    }
}

TEST(FlockingGroup, GrowsAndShrinksByOneAFrameAndForgetsTheDead) {
    TestScene scene;
    FlockingGroup& flock = flockOf(scene, 1001);
    // A reference to the group's own list, so it shows the changes made in later frames.
    const auto& agents = flock.Agents();
    destroy(&agents[0]->object());
    flock.object().send("SetFlockCount", 1003);
    scene.frames(3);
    // 1001 agents less the destroyed one, plus two new ones. The wanted 1003 is not reached yet,
    // as the group does not fill up at once.
    EXPECT_EQ(flock.CachedCount(), 1002);
    // 1001 is the last index of 1002 agents, so distances must also work for agents that joined
    // later.
    EXPECT_EQ(agents[0]->SqDistanceToAgent(1001), (agents[0]->Location() - agents[1001]->Location()).squaredLength());
    flock.object().send("SetFlockCount", 999);
    // The second 999 shows that shrinking stops at the wanted number.
    for (const int count : {1000, 999, 999}) {
        scene.frames();
        EXPECT_EQ(flock.CachedCount(), count);
    }
}

TEST(FlockingGroup, SeeksTargetsThatCameLaterOnceItIsTold) {
    TestScene scene;
    FlockingGroup& flock = flockOf(scene, 0);
    for (const float x : {-5.0f, 30.0f, 10.0f}) {
        flock.flockingTargets.push_back(scene.object("Food"));
        flock.flockingTargets.back()->setPosition({x, 0, 0});
    }
    // The targets were added behind the group's back, so the search still finds none until the
    // notification makes it read the list again.
    expectNear(flock.GetNearestFlockingTarget({}, Vector3::right), {}, 2);
    game::post("RecachFlockTargetNotification");
    // The target at -5 is nearer than the one at 10 but lies against the given direction, and 30
    // is farther off.
    expectNear(flock.GetNearestFlockingTarget({}, Vector3::right), {10, 0, 0}, 2);
}

// The turning parent carries the agent along, so a place noted for it earlier is no longer at
// distance zero. Taken for a neighbour, that place would push the agent off its course. The target
// weight of 0 removes the other pull.
TEST(FlockingAgent, DoesNotFleeFromItselfWhenItIsCarriedAlong) {
    TestScene scene;
    const Ref<FlockingAgent> agent = scene
                                         .build(R"(
object Flock
    Rotater
        rotSpeed 60
    FlockingGroup
        flockSettings
            seekTargetWeight 0
    object Bird
        position 1 0 0
        object Agent
            FlockingAgent)")
                                         ->componentBelow<FlockingAgent>();
    scene.frames();
    const Vector3 way = agent->velocity.normalized();
    scene.frames(30);
    expectNear(agent->velocity.normalized(), way);
}

TEST(FlockingAgent, FleesAlongTheGroundUntilItIsExhausted) {
    TestScene scene;
    FlockingGroup& flock = flockOf(scene, 1);
    flock.flockSettings.maxFleeTime = flock.flockSettings.fleeExhaustionTime = 1;
    FlockingAgent& agent = *flock.Agents()[0];
    // As a child of the agent the hawk moves with it and cannot be outrun, so only exhaustion can
    // end the flight.
    SceneObject& hawk = scene.object("Hawk", &agent.object());
    hawk.setLocalPosition({2, 5, 0});
    flock.fleeTargets = {hawk};
    scene.seconds(0.95);
    EXPECT_TRUE(agent.shouldFlee);
    EXPECT_LT(agent.velocity.x, 0);
    // The hawk hovers 5 above, yet the flight has no vertical part.
    EXPECT_EQ(agent.velocity.y, 0);
    // With both times set to 1, the agent flees during the first second, rests during the next,
    // and flees again from about 2 s: the checks fall near 0.95, 1.85 and 2.15.
    scene.seconds(0.9);
    EXPECT_FALSE(agent.shouldFlee);
    scene.seconds(0.3);
    EXPECT_TRUE(agent.shouldFlee);
}

TEST(CollisionAvoider, GoesRoundWhatIsInTheWayToItsTarget) {
    // The same obstacle is met in two ways: as a collider on the avoided layer, or, with colliders
    // ignored, as a listed transform.
    for (const bool isSolid : {true, false}) {
        SCOPED_TRACE(isSolid);
        TestScene scene;
        SceneObject& walker = *scene.build(R"(
object Walker
    position 0.1 5 -4
    CollisionAvoider
        bounds /Yard
        avoidLayer default
        lockY yes
        timeToUnwind 0
        movementSpeed 2
        visionDistance 2
        avoidDistance 1.2
    CollisionAvoiderLocomotion
        target 0 0 4
object Yard
    QZBounds
        bounds 0 0 0 8 1 8
    SphereCollider
        radius 1)");
        CollisionAvoider& avoider = *walker.component<CollisionAvoider>();
        avoider.avoidColliders = isSolid;
        if (!isSolid) avoider.AddAvoidTransform(*scene.world.find("Yard"));
        float nearest = 99, nearestToTarget = 99;
        for (int frame = 0; frame < 400; ++frame) {
            scene.frames();
            // The least distances of the whole walk are kept, because the walker may pass by the
            // target and go on. It starts at height 5, so coming within 0.5 of the target also
            // means coming down.
            nearest = std::min(nearest, walker.position().length());
            nearestToTarget = std::min(nearestToTarget, distance(walker.position(), {0, 0, 4}));
        }
        EXPECT_GT(nearest, 0.85f);
        EXPECT_LT(nearestToTarget, 0.5f);
    }
}

TEST(SpringTransform, IsPulledByItsTargetsAndByGravity) {
    // The expected velocity after a single frame of 0.1 s. For the first row 2.09 * 0.1 puts the
    // object at x = 0.209. Without mass it stays put, and so it does when the distance it starts
    // with is the one to maintain.
    const struct {
        TestScene::Fields fields;
        Vector3 velocity;
    } rows[] = {{{{"useGravity", false}}, {2.09f, 0, 0}},
                {{}, {2.09f, -0.53955f * 0.95f, 0}},
                {{{"mass", 0}}, {}},
                {{{"useGravity", false}, {"maintainDistance", true}}, {}}};
    for (const auto& row : rows) {
        TestScene scene;
        auto* spring = scene.add<SpringTransform>(row.fields);
        spring->positions = {scene.object("Hook")};
        spring->positions[0]->setPosition({1, 0, 0});
        scene.frames(1, 0.1);
        expectNear(spring->object().position(), row.velocity * 0.1f);
    }
}

// Follower has no Tail, so that whole branch is skipped. Matching by name alone would hand the 9 9
// 9 of Tail/Hand to the Hand directly under Follower, which must stay at zero.
TEST(ApplyReferenceAnimation, PassesOverWhatHasNoNamesake) {
    TestScene scene;
    scene.build(R"(
object Leader
    ApplyReferenceAnimation
        target /Follower
    object Tail
        object Hand
            position 9 9 9
    object Arm
        object Hand
            position 1 2 3
object Follower
    object Hand
    object Arm
        object Hand)");
    scene.frames();
    expectNear(scene.world.find("Follower/Arm/Hand")->position(), {1, 2, 3});
    expectNear(scene.world.find("Follower/Hand")->position(), {});
}

}  // namespace Tessera
