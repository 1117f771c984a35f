/*
 * Lets boxes with bodies fall, pile up, bounce and be pushed over a solid floor, then checks where
 * they end and whether they sleep. The scene scales every extent and starting position by one
 * size, so the same pile can be tried large and small. Each test places its boxes first, then runs
 * frames or seconds, and reads positions afterwards.
 */
#include "engine/physics/Body.h"

#include "TestScene.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/SphereCollider.h"

namespace engine {
namespace {

/// A floor at height 0, and boxes of any size above it.
struct PileScene : TestScene {
    explicit PileScene(float size) : size(size) {
        floor = &solid("floor", {20, 2, 20});
        // The floor is 2 sizes thick, so a centre at -size puts its top at height 0. A box at rest
        // therefore has its centre at half a size.
        floor->setPosition({0, -size, 0});
    }
    SceneObject& solid(const char* name, const Vector3& extent) {
        // The object is added asleep and woken only when its collider is solid and has its final
        // size.
        SceneObject& made = world.addAsleep(name);
        auto& box = made.add<BoxCollider>();
        box.solid = true;
        box.size = extent * size;
        world.wakeUp(made);
        return made;
    }
    Body& box(const Vector3& position) {
        SceneObject& made = solid("box", {1, 1, 1});
        made.setPosition(position * size);
        return made.add<Body>();
    }
    const float size;
    SceneObject* floor;
};

TEST(Body, APileComesToRestWhateverItsSize) {
    for (const float size : {1.0f, 0.03f}) {
        SCOPED_TRACE(size);
        PileScene scene(size);
        std::vector<Body*> boxes;
        for (int i = 0; i < 20; ++i) {
            boxes.push_back(&scene.box({0.3f * float(i % 4), 1 + 1.2f * float(i), 0.2f * float(i % 3)}));
            boxes.back()->object().setRotation(Quaternion::euler(10 * float(i), 50 * float(i), 0));
        }
        scene.seconds(12);
        for (const Body* box : boxes) {
            EXPECT_TRUE(box->isAsleep());
            EXPECT_GT(box->object().position().y, 0.45f * size) << "sunk into the floor";
            // The topmost box starts at 1 + 1.2 * 19 = 23.8 sizes, so a pile below 10 has really
            // collapsed and not frozen as a tower.
            EXPECT_LT(box->object().position().y, 10 * size);
        }
        boxes[0]->object().setPosition({-8 * size, 3 * size, 0});  // the game puts it somewhere else: it falls again
        scene.seconds(4);
        EXPECT_NEAR(boxes[0]->object().position().y, 0.5f * size, 0.05f * size);
    }
}

TEST(Body, FallsAsFarAsGravitySaysAndBouncesAsHighAsItMay) {
    PileScene scene(1);
    Body& still = scene.box({-5, 30, 0});
    still.gravity = 0;
    Body& falling = scene.box({0, 30, 0});
    Body& bouncing = scene.box({5, 5.5f, 0});
    bouncing.bounce = 1;
    float highest = 0;
    for (int i = 0; i < 120; ++i) {
        scene.frames(1, Time::kStep);
        // Index 49 is the fiftieth step, which is one second of falling: half of 9.81 is 4.905,
        // leaving a height of about 25.1.
        if (i == 49) { EXPECT_NEAR(falling.object().position().y, 30 - 9.81f / 2, 0.1f); }
        // The box falls 5 units before it touches at a centre height of 0.5, which takes about
        // 1.01 seconds or 50 steps. Counting from step 60 on leaves out the starting height, which
        // would satisfy the check without any bounce.
        if (i > 60) highest = std::max(highest, bouncing.object().position().y);
    }
    EXPECT_EQ(still.object().position(), Vector3(-5, 30, 0));
    EXPECT_NEAR(highest, 5.5f, 0.5f);
}

TEST(Body, AKinematicOnePushesTheOthersAndStaysWhereItIsPut) {
    PileScene scene(1);
    Body& box = scene.box({2, 0.5f, 0});
    SceneObject& claw = scene.solid("claw", {1, 1, 1});  // without a body of its own
    for (int i = 0; i <= 100; ++i) {
        claw.setPosition({0.04f * float(i), 0.6f, 0});
        scene.frames(1, Time::kStep);
    }
    // The claw ends at x = 4 with its side at 4.5, so a box of width 1 pushed clear of it has its
    // centre at 5. The limit 4.9 grants 0.1 of overlap.
    EXPECT_GT(box.object().position().x, 4.9f);
    EXPECT_EQ(claw.position(), Vector3(4, 0.6f, 0));
}

TEST(Body, SolidThingsComeAndGo) {
    PileScene scene(1);
    Body& box = scene.box({0, 0.5f, 0});
    scene.seconds(4);
    EXPECT_TRUE(box.isAsleep());
    // The box is asleep here, so losing its support has to wake it. In half a second it falls
    // about 1.23, from 0.5 to about -0.73.
    scene.floor->setActive(false);
    scene.seconds(0.5);
    EXPECT_LT(box.object().position().y, -0.5f);

    SceneObject& crate = scene.solid("crate", {1, 1, 1});  // in the air until it gets a body
    crate.setPosition({0, 20, 0});
    scene.seconds(0.5);
    EXPECT_EQ(crate.position().y, 20);
    crate.add<Body>();
    scene.seconds(0.5);
    EXPECT_LT(crate.position().y, 19.5f);

    // Nothing is expected after this: the steps only have to run through once the body is gone and
    // the floor is back.
    scene.world.destroyNow(box.object());
    scene.floor->setActive(true);
    scene.seconds(0.1);
}

}  // namespace
}  // namespace engine
