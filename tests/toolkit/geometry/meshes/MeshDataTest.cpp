/*
 * Checks the merging, cutting and smoothing of mesh data, the reading of voxels, and the switch
 * between a voxel view and a model. A single voxel serves as the source of a small cube, whose
 * quads then pass through MeshData. The merge test works against a plain search from the front
 * that acts as the reference.
 */
#include <vector>

#include "engine/core/Random.h"
#include "engine/draw/Texture.h"
#include "toolkit/geometry/SoundMesh.h"
#include "toolkit/geometry/meshes/MeshData.h"
#include "toolkit/geometry/meshes/QZVoxelData.h"
#include "toolkit/geometry/meshes/QZVoxelRenderer.h"
#include "toolkit/geometry/shapes/QZPlane.h"

namespace Tessera {

namespace {

QZVoxelData oneVoxel(int colorFormat) {
    QZVoxelData data;
    data.SetVoxelData({1, 1, 1, {0x7e123456}}, colorFormat);
    return data;
}

}  // namespace

TEST(MeshData, MergesAsASearchFromTheFrontWould) {
    Random::seed(5);
    // Values a few floats apart, around zero and on both sides of a border between two cells of the index.
    const auto near = [](float value) {
        for (int steps = Random::range(0, 24); steps > 0; --steps) value = std::nextafter(value, 9.0f);
        return value;
    };
    // The first value is seven of the smallest float steps below zero, so a walk of up to 24 steps
    // can cross to the positive side.
    const float places[] = {-1e-44f, 1.0000595f, -2.0001240f};
    MeshData data;
    std::vector<VertexData> records;
    std::vector<int> expected;
    for (int i = 0; i < 600; ++i) {
        const VertexData record{
            {near(places[i % 3]), near(places[i / 3 % 3]), 1}, i % 2 ? Vector3::up : Vector3::right, {}, {}};
        // Vertex i is used by index i alone, so after merging, triangles[i] tells directly which
        // record vertex i became.
        data.vertices.push_back(record.position), data.normals.push_back(record.normal), data.triangles.push_back(i);
        // A negative index means that no record matches yet. Only then is the record added, so
        // when several would match, the first one counts.
        if (MeshData::GetNewIndex(records, record) < 0) records.push_back(record);
        expected.push_back(MeshData::GetNewIndex(records, record));
    }
    data.OptimiseArrays();
    EXPECT_EQ(data.triangles, expected);
    EXPECT_EQ(data.vertices.size(), records.size());
}

TEST(MeshData, ACubeLosesItsLidAndBecomesRound) {
    const std::vector<QZQuad> quads = oneVoxel(0).GetOuterQuads();
    EXPECT_EQ(MeshData({quads[0]}).triangles, (std::vector{0, 1, 2, 2, 1, 3}));
    MeshData cube(quads);
    // Six faces with four vertices each: corners are not shared between faces, which lets each
    // face keep its own flat normal.
    ASSERT_EQ(cube.vertices.size(), 24u);
    const Vector3 middle{-0.005f, 0.005f, -0.005f};
    // The cube has an edge of 0.01, so each face lies 0.005 from the middle. A normal pointing
    // inwards would give -0.005.
    for (size_t i = 0; i < 24; ++i) EXPECT_NEAR(dot(cube.normals[i], cube.vertices[i] - middle), 0.005f, 1e-6f);
    // The direction need not have length 1. One face of six indexes goes, 36 - 6 = 30, while its
    // vertices stay.
    cube.RemoveFacesAlongNormal({0, 5, 0});
    EXPECT_EQ(cube.triangles.size(), 30u);
    cube.SmoothNormals();
    // The top corners also point diagonally, so the normals of the removed lid still count in the
    // average.
    for (size_t i = 0; i < 24; ++i) expectNear(cube.normals[i], (cube.vertices[i] - middle).normalized());
}

TEST(QZVoxelData, ReadsBothColourFormatsAndKeepsEmptyCellsInThePalette) {
    EXPECT_EQ(oneVoxel(0).Colors(), std::vector{Pixel(0x56, 0x34, 0x12)});
    EXPECT_EQ(oneVoxel(1).Colors(), std::vector{Pixel(0x12, 0x34, 0x56)});
    QZVoxelData data;
    data.SetVoxelData({1, 1, 2, {0, 0x01ffffff}}, 0);
    // The empty first cell keeps palette entry 0, so the filled one refers to entry 1.
    EXPECT_EQ(data.colorIndexes, std::vector{1});
    EXPECT_EQ(data.Positions(), (std::vector<Vector3>{{-0.5f, 0.5f, -1}}));
    EXPECT_TRUE(data.GetOuterQuads().empty());
}

TEST(QZVoxelRenderer, HasItsVoxelsAgainAfterTheModelWasShown) {
    TestScene scene;
    scene.content(R"(
QZVoxelDataHolder pair
    content
        colorComponents 255, 0, 0, 255
        colorIndexes 0, 0
        visabilityMask 2, 4
        positionComponents 0, 0, 0, 1, 0, 0)");
    SceneObject& object = *scene.build(R"(
object Voxels
    ParticleSystem
    QZVoxelRenderer
        data pair
        voxelParticleSystem .
        model Model
    object Model
        MeshRenderer)");
    // The model is shown first. The last round matters most: the two particles must come back
    // after they were cleared once.
    for (const bool showsVoxels : {false, true, false, true}) {
        scene.frames(10);
        EXPECT_EQ(object.component<ParticleSystem>()->particles().size(), showsVoxels ? 2u : 0u);
        EXPECT_NE(object.componentBelow<MeshRenderer>()->isEnabled(), showsVoxels);
        object.send("switchView");
    }
}

TEST(QZPlane, ItsPositionLiesOnIt) {
    const QZPlane plane({0, 2, 0}, {0, 2, 1}, {1, 2, 0});
    expectNear(plane.Position(), {0, 2, 0});
    float enter = 0;
    // From height 5 down to the plane at height 2 is a distance of 3; the same ray pointing up
    // never meets it.
    EXPECT_TRUE(plane.Raycast({{1, 5, 1}, -Vector3::up}, enter));
    EXPECT_EQ(enter, 3);
    EXPECT_FALSE(plane.Raycast({{1, 5, 1}, Vector3::up}, enter));
}

}  // namespace Tessera
