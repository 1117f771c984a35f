/*
 * Checks how a trail of past positions is recorded, searched and shortened, and how bones are
 * placed along it. TrailController adds records to a TrailHistory and looks up places a given
 * distance back, and VertebraeController uses that to let its bones follow a moving head. The
 * history is also tested alone, against a plain count of what went in and out.
 */
#include <string>
#include <utility>

#include "toolkit/geometry/SoundMesh.h"
#include "toolkit/geometry/trails/TrailController.h"
#include "toolkit/geometry/trails/TrailHistory.h"

namespace Tessera {

TEST(TrailController, FindsTheRecordBeyondADistanceAndForgetsTheOldest) {
    TestScene scene;
    auto* trail = scene.add<TrailController>();
    // The second 0 repeats the place before it and is not recorded, hence five records from six
    // calls.
    for (const float x : {0.0f, 0.0f, 1.0f, 2.0f, 3.0f, 4.0f}) trail->Add({x, 0, 0}, {}, {});
    ASSERT_EQ(trail->history.Count(), 5);
    trail->BeginSearch();
    // Distances count back from the newest record, at 4, and the answer is the record at or beyond
    // them, without blending: 1.5 back is 2.5, which gives 2. Past the end of the trail the oldest
    // record serves. The distances rise within one search.
    for (const auto& [back, x] : {std::pair(1.5f, 2.0f), {1.9f, 2.0f}, {3.2f, 0.0f}, {3.4f, 0.0f}, {10.0f, 0.0f}}) {
        Vector3 position;
        Quaternion rotation;
        trail->GetPositionAndRotation(trail->object(), back, position, rotation);
        EXPECT_EQ(position.x, x) << back;
    }
    trail->BeginSearch();
    trail->EndSearch();
    EXPECT_EQ(trail->history.records.front().position.x, 1);
}

TEST(VertebraeController, ItsBonesFollowRoundACornerFromTheOrigin) {
    TestScene scene;
    SceneObject& body = *scene.build(R"(
object Body
    TrailController
        maxTrailLength 3
    VertebraeController
        trailController .
        moverTransform Head
    object Head
    object B
        position 0 0 -2
        Vertebrae
    object A
        position 0 0 -0.5
        Vertebrae
object Boneless
    VertebraeController)");
    SceneObject& head = *body.find("Head");
    for (int frame = 0; frame < 130; ++frame) {
        scene.frames();
        // The head goes 10 forward, then 1 to the right, and then rests for 20 frames. A hangs 0.5
        // back, still on the last stretch, while B's 2 reach round the corner to about z = 9. Both
        // may sit up to one step of 0.1 further back, which the expected values split in half.
        if (frame < 110) head.setPosition(head.position() + (frame < 100 ? Vector3::forward : Vector3::right) * 0.1f);
    }
    expectNear(body.find("A")->position(), {0.45f, 0, 10}, 0.06f);
    expectNear(body.find("B")->position(), {0, 0, 8.95f}, 0.06f);
    // A length of 3 at 0.1 a step needs about 30 records, far fewer than the 110 steps taken.
    EXPECT_LT(body.component<TrailController>()->history.Count(), 35);
}

TEST(TrailHistory, KeepsItsOrderWhileItWrapsAndGrows) {
    TrailHistory history;
    history.Remove();
    int oldest = 0, next = 0;
    // The count rises to 6 and does not return to 0, and records are added after others have gone,
    // so the oldest is no longer where it began. Entry i must then hold oldest + i after each
    // step.
    for (const char step : std::string("++-+++--++++-----+")) {
        if (step == '+')
            history.Add({float(next++), 0, 0}, {}, {});
        else
            history.Remove(), ++oldest;
        ASSERT_EQ(history.Count(), next - oldest);
        for (int i = 0; i < history.Count(); ++i) ASSERT_EQ(history[i].position.x, float(oldest + i));
    }
}

}  // namespace Tessera
