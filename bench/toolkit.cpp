// The toolkit against its goals: a flock of 1000 in 2 ms a frame, 10,000 faces of voxels merged in 20 ms, and nothing
// allocated in the frames of flocks, fields and trails. Ends with 1 if one is missed.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <vector>

#include "Allocations.h"
#include "engine/core/Random.h"
#include "engine/data/Assets.h"
#include "engine/draw/Texture.h"
#include "toolkit/geometry/fields/QZImageStorage.h"
#include "toolkit/geometry/meshes/MeshData.h"
#include "toolkit/geometry/meshes/QZVoxelData.h"

using namespace Tessera;

namespace {

// Each measurement ands its own result into this, so one miss holds to the end, and main turns it
// into the exit code.
bool allMet = true;

/// The median, in milliseconds.
template <class Work>
double timeOf(int rounds, Work work, long& allocated) {
    // The list gets its full size before the counter is read, so its own memory is not charged to
    // the work.
    std::vector<double> times(static_cast<size_t>(rounds));
    // Starting from minus the counter and adding the later reading leaves the difference: 500
    // before and 503 after give 3.
    allocated = -allocations;
    for (double& time : times) {
        const auto start = std::chrono::steady_clock::now();
        work();
        time = std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count();
    }
    allocated += allocations;
    std::ranges::sort(times);
    // Rounds must be at least 1, or there is no element to read. With an even count this is the
    // upper of the two middle times: of 300, the one at index 150.
    return times[times.size() / 2];
}

/// After ten seconds in which all comes to its steady state. A goal of 0 is none.
template <class Prepare>
void measureFrames(const char* name, double goal, Prepare prepare) {
    // What prepare does is part of the frame, so its time and its allocations count too.
    const auto frame = [&] { prepare(), World::current().frame(1 / 60.0); };
    for (int i = 0; i < 600; ++i) frame();
    long allocated = 0;
    const double time = timeOf(300, frame, allocated);
    // A single allocation in the 300 measured frames is a miss, even where no time is set as the
    // goal.
    const bool isMet = allocated == 0 && (goal == 0 || time <= goal);
    std::printf("%s: %.2f ms a frame, %ld allocations%s\n", name, time, allocated, isMet ? "" : " (MISSED)");
    allMet &= isMet;
}

SceneObject& build(const char* text) { return *Assets::current().build(text, "bench").front(); }

void flock() {
    World world;
    SceneObject& group = build(R"(
object Flock
    QZBounds
        bounds 0 0 0 20 1 20
    FlockingGroup
        flockBounds .
    object Bird
        FlockingAgent)");
    // The text already holds one bird, so 999 copies make the 1000. The middle factor of 0 puts
    // all the copies at height 0.
    for (int i = 1; i < 1000; ++i)
        instantiate(*group.children()[0], &group).setPosition(scaled(Random::insideUnitSphere(), {20, 0, 20}));
    measureFrames("a flock of 1000 that crowds round one place", 2, [] {});
}

void fields() {
    World world;
    QZImageStorage& storage = *build(R"(
object Fields
    QZBounds
        bounds 0 0 0 5 5 5
    QZImageStorage
    VectorImageField
        qzbounds .
        imageStorage .
    object Drifter
        FollowVectorField
    object Noise
        VectorNoiseField
            qzbounds ..
            animating yes
        ParticleSystem
            rate 4000
            maximum 6000
            lifetime 2
        ParticleSystemFieldFollow
            field .
            pSystem .)")
                                   .component<QZImageStorage>();
    storage.input = Texture::make(Picture(128, 128));
    // At 4000 a second for 2 seconds the particles would come to 8000, so the maximum of 6000 is
    // what holds, and it is reached well within the ten seconds of warming up.
    measureFrames("a field of noise with 6000 particles, and one of 128 by 128 pixels", 0,
                  [&] { storage.ProcessTexture(); });
}

void trails() {
    World world;
    SceneObject& body = build(R"(
object Body
    Curve3D
        x
            curves
                -
                    curve 0 -1, 1 1
                    animationSpeed 1
    TrailController
        maxTrailLength 12
        adjustmentCurve .
    VertebraeController
        trailController .
        moverTransform Arm/Head
    object Bone
        Vertebrae
    object Arm
        Rotater
            rotSpeed 60
        object Head
            position 5 0 0
            CurveFromMovingTransform)");
    // The bone in the text is the first of the 100. The copies lie 0.05 apart, down to -4.95.
    for (int i = 1; i < 100; ++i) instantiate(*body.children()[0], &body).setPosition({-0.05f * float(i), 0, 0});
    measureFrames("a trail of 100 bones", 0, [] {});
}

void voxels() {
    constexpr int kSide = 100;  // of a floor that is seen from above
    VoxelMatrix floor{kSide, 1, kSide, {}};
    // The low bits run through 0, 60, 120 and 180, seven cells each, so there are short runs of
    // equal cells to merge: cell 20 gives 20 / 7 = 2, so 120.
    for (std::uint32_t i = 0; i < kSide * kSide; ++i) floor.values.push_back(8u << 24 | i / 7 % 4 * 60);
    QZVoxelData data;
    data.SetVoxelData(floor, 0);
    const std::vector<QZQuad> quads = data.GetOuterQuads();
    size_t vertices = 0;
    long allocated = 0;
    // Only the time is judged here. The allocations are counted because timeOf asks for them, and
    // are then ignored.
    const double time = timeOf(
        15, [&] { vertices = MeshData(quads).vertices.size(); }, allocated);
    std::printf("%zu faces merged to %zu vertices: %.2f ms%s\n", quads.size(), vertices, time,
                time <= 20 ? "" : " (MISSED)");
    allMet &= time <= 20;
}

}  // namespace

int main() {
    flock();
    fields();
    trails();
    voxels();
    return allMet ? 0 : 1;
}
