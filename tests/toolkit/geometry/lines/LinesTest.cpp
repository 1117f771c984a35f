/*
 * Checks ribbons and discs built as meshes, and curves sampled into points. The tests put a
 * component into a scene of their own, hand it points or settings, step the clock by frames, and
 * then read the mesh or the curve. Steps of a chosen length make the state at a given moment
 * exact, so moving curves and roll-ups can be compared with fixed numbers.
 */
#include <vector>

#include "toolkit/geometry/SoundMesh.h"
#include "toolkit/geometry/curves/Curve3D.h"
#include "toolkit/geometry/curves/Curve3DTransform.h"
#include "toolkit/geometry/curves/CurveFromMovingTransform.h"
#include "toolkit/geometry/lines/QZCircleRenderer.h"
#include "toolkit/geometry/lines/QZLineRenderer.h"

namespace Tessera {

TEST(QZLineRenderer, LiesAcrossItsAlignmentWithColoursFromTheEnd) {
    TestScene scene;
    auto* line =
        scene.add<QZLineRenderer>({{"alignment", "DOWN"}, {"startVertColor", "#ff0000"}, {"endVertColor", "#0000ff"}});
    // With false the mesh is read only after a frame has run; the calls with true below are read
    // at once.
    line->SetPositions({{0, 0, 0}, {1, 0, 0}, {2, 0, 0}}, false);
    scene.frames();
    const Mesh& mesh = *line->mesh;
    expectNear(mesh.positions()[0], {0, 0, -1});
    // Every point yields two vertices, one on each edge, so three points give six vertices and two
    // segments of two triangles.
    EXPECT_EQ(mesh.triangles(), (std::vector{0, 2, 1, 1, 2, 3, 2, 4, 3, 3, 4, 5}));
    // Vertex 3 is the second edge of the middle point: half of the length along, and fully across.
    EXPECT_EQ(mesh.uv()[3], (Vector2{0.5f, 1}));
    EXPECT_EQ(mesh.colors().front(), Color::blue);
    EXPECT_EQ(mesh.colors().back(), Color::red);

    // A single point spans no segment, so the earlier six vertices stay. Four points in one place
    // are still accepted and give two vertices each.
    line->SetPositions({{5, 5, 5}}, true);
    EXPECT_EQ(mesh.positions().size(), 6u);
    line->SetPositions(std::vector<Vector3>(4), true);  // without length
    EXPECT_EQ(mesh.positions().size(), 8u);
    expectSound(mesh);
}

TEST(QZLineRenderer, FacesTheCameraWhereverItsObjectStands) {
    for (const char* worldSpace : {"yes", "no"}) {
        TestScene scene;
        scene.build("object Camera\n    position 3 4 -10\n    Camera\n        isMain yes");
        auto* line = scene.add<QZLineRenderer>({{"worldSpace", worldSpace}});
        line->object().setPosition({20, 0, 5});
        line->object().setEulerAngles({30, 70, 0});
        line->SetPositions({{0, 0, 0}, {1, 0, 0}, {2, 1, 0}}, true);
        const std::vector<Vector3>& corners = line->mesh->positions();
        // Vertices 2 and 3 are the two edges of the middle point. They go through toWorld in both
        // modes, because the mesh stays in the object's own space even when the points are given
        // in world space.
        const Vector3 left = line->object().toWorld(corners[2]), right = line->object().toWorld(corners[3]);
        const Vector3 sight = (left + right) / 2 - Vector3{3, 4, -10};
        // A ribbon faces the camera when its width is at right angles to the line of sight, so the
        // dot product of the two directions must be zero.
        EXPECT_NEAR(dot((right - left).normalized(), sight.normalized()), 0, 1e-4f) << worldSpace;
    }
}

TEST(QZLineRenderer, IsLitFromAboveBetweenTwoLinesHoweverItsObjectIsTurned) {
    TestScene scene;
    auto* line = scene.add<QZLineRenderer>({{"computeLeftRightSide", false}, {"useSideNormals", 0}});
    line->object().setEulerAngles({30, 70, 90});
    // The two lists are the ribbon's two edges, point by point, so nothing has to be worked out
    // from a middle line.
    line->SetPositions({{0, 0, 1}, {1, 0, 1}, {2, 0, 1}}, {{0, 0, -1}, {1, 0, -1}, {2, 0, -1}});
    scene.frames();
    // Normals are stored relative to the object; turning them by its rotation gives the world
    // direction to compare with up.
    for (const Vector3& normal : line->mesh->normals()) expectNear(line->object().rotation() * normal, Vector3::up);
}

// Each row holds what the first vertex should show half way through: the z of its edge, its u and
// its alpha. A style changes one of these and leaves the other two as they began.
TEST(QZLineRenderer, RollsUpInEachStyleAndGoes) {
    const struct {
        const char* style;
        float edge, u, alpha;
    } rows[] = {{"ScaledUVFront", -1, 0.5f, 1},
                {"ScaledUVBack", -1, -0.5f, 1},
                {"VertexTransitonFront", -0.5f, 0, 1},
                {"VertexTransitonBack", -1.5f, 0, 1},
                {"ColorAlphaFade", -1, 0, 0.5f}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.style);
        TestScene scene;
        // Held by Ref, since the object is destroyed during the test and a plain pointer could not
        // be asked whether it still exists.
        const Ref<QZLineRenderer> line =
            scene.add<QZLineRenderer>({{"alignment", "DOWN"}, {"rollupStyle", row.style}, {"constantUpdate", true}});
        line->SetPositions({{0, 0, 0}, {1, 0, 0}, {2, 0, 0}}, false);
        line->object().send("KillMe");
        scene.frames(1, 0.5);
        const Ref<Mesh> mesh = *line->mesh;
        EXPECT_EQ(mesh->positions()[0].z, -1) << "it begins as it was";
        EXPECT_EQ(mesh->uv()[0].x, 0);
        scene.frames(2, 0.5);
        EXPECT_EQ(mesh->positions()[0].z, row.edge);
        EXPECT_EQ(mesh->uv()[0].x, row.u);
        EXPECT_EQ(mesh->colors()[0].a, row.alpha);
        // The fourth frame ends the roll-up: the line is gone, and its mesh must go with it
        // instead of staying behind.
        scene.frames(1, 0.5);
        EXPECT_FALSE(line);
        EXPECT_FALSE(mesh);
    }
}

TEST(QZCircleRenderer, FacesUpAndGetsCornersAsItGrows) {
    TestScene scene;
    auto* disc = scene.add<QZCircleRenderer>();
    EXPECT_EQ(disc->mesh->positions().size(), 41u);
    disc->object().send("SetRadius", 2);
    scene.frames();
    EXPECT_EQ(disc->mesh->positions().size(), 49u);
    // The area vector points along the facing side, so a positive y means up. A polygon with 48
    // corners on a circle of radius 2 covers about 0.04 less than 4 pi, which the tolerance of
    // 0.05 allows.
    expectNear(areaOf(*disc->mesh), {0, 4 * kPi, 0}, 0.05f);
}

TEST(Curve3DTransform, GoesThroughItsPointsAndIsDrawnThoughNoneMoves) {
    TestScene scene;
    SceneObject& object = *scene.build(R"(
object Curve
    Curve3DTransform
        useChildren yes
        sortAlphabetical yes
        loop yes
    QZLineRenderer
        computeLeftRightSide no
    QZLineRendererFromMultiCurve3DTransform
        left .
        right .
        qzlineRenderer .
    object C
        position 2 1 0
    object A
    object B
        position 1 0 0)");
    // No child moves in these frames, yet the line must have triangles, so the first build may not
    // wait for a change.
    scene.frames(2);
    EXPECT_FALSE(object.component<QZLineRenderer>()->mesh->triangles().empty());
    Curve3DTransform& curve = *object.component<Curve3DTransform>();
    EXPECT_FALSE(curve.wasDirty);
    object.find("A")->setPosition({0, 0, 3});
    scene.frames();
    // The children were declared as C, A, B. Sorting by name gives A, B, C, and the loop adds A
    // once more at the end.
    const std::vector<Vector3> expected{{0, 0, 3}, {1, 0, 0}, {2, 1, 0}, {0, 0, 3}};
    for (size_t i = 0; i < 4; ++i) expectNear(curve.GetVector3List(3)[i], expected[i]);
    EXPECT_NEAR(curve.x.keys()[1].out, curve.x.keys()[4].in, 1e-4f) << "the seam is round";
    // A list given by hand keeps its order: time 0 is at C, although B would come first by name.
    curve.UpdateTransforms({object.find("C"), object.find("B")});
    expectNear(curve.GetVector3AtTime(0), {2, 1, 0});
}

// The x curves 2 and 6 combine to a size of 12, their product, where a sum would be 8. The y curve
// wanders at rate 1, so after half a second point 0 reads 0.5, and point 3 of 4, at 0.75 of the
// way, reads 0.25.
TEST(Curve3D, MultipliesBlendsAndLetsItsKeysWander) {
    TestScene scene;
    auto* curve = scene.add<Curve3D>({{"points", 4}, {"lerpXCurveValue", 0.25f}});
    curve->x.curves = {{Curve::constant(2)}, {Curve::constant(6), 0, true}};
    curve->y.curves = {{Curve::linear(0, 0, 1, 1), 1}};
    scene.frames(1, 0.5);
    expectNear(curve->cachedPoints[0], {-12, 0.5f, 0});  // on its way back
    expectNear(curve->cachedPoints.at(3), {-12, 0.25f, 0});
    EXPECT_EQ(curve->GetVector3AtTimeHacked(0.9f).x, 0);
}

TEST(CurveFromMovingTransform, KeepsTheLastSecondsOnly) {
    TestScene scene;
    auto* trail = scene.add<CurveFromMovingTransform>({{"totalTime", 2}, {"samples", 4}});
    for (int frame = 1; frame <= 40; ++frame) {
        trail->object().setPosition({float(frame), 0, 0});
        scene.frames(1, 0.25);
    }
    // Two seconds at a key every 0.25 s are eight gaps, hence nine keys, although 40 frames were
    // recorded.
    EXPECT_EQ(trail->curve.Length(), 9);
    // Samples run from the newest place backwards, 2 s / 4 = 0.5 s apart. That is two frames, so x
    // drops by 2 each time.
    EXPECT_EQ(trail->points, (std::vector<Vector3>{{40, 0, 0}, {38, 0, 0}, {36, 0, 0}, {34, 0, 0}}));
    EXPECT_EQ(CurveCombiner3D::GetFrameIndexAtTime(trail->curve.x.keys(), 0.3f), 6);
}

}  // namespace Tessera
