/*
 * Checks the meshes built from scene objects and the sprite list read from a packed texture's
 * JSON. TesselateTransforms spreads a grid of objects between four corners, and
 * CreateMeshFromTransforms turns its quads into one mesh. sheetOf() builds both on one object, and
 * the tests then adjust fields, run frames and measure the result. The corners span 4 by 2, so a
 * whole sheet has an area of 8.
 */
#include <array>
#include <set>
#include <stdexcept>

#include "engine/data/TextAsset.h"
#include "engine/physics/Physics.h"
#include "toolkit/geometry/SoundMesh.h"
#include "toolkit/geometry/sheets/AverageTransformPositions.h"
#include "toolkit/geometry/sheets/CreateMeshFromTransforms.h"
#include "toolkit/geometry/sheets/TesselateTransforms.h"
#include "toolkit/geometry/sheets/TexturePackerSpriteList.h"

namespace Tessera {

namespace {

// The scene is only built here and no frame is run, so a test can still set subdivision or uvs
// before the first mesh is made.
CreateMeshFromTransforms& sheetOf(TestScene& scene, int xCount, int zCount) {
    SceneObject& object = *scene.build(R"(
object Sheet
    CreateMeshFromTransforms
        flipWindingOrder no
    TesselateTransforms
        edges A, B, C, D
        meshCreator .
    object A
    object B
        position 4 0 0
    object C
        position 0 0 2
    object D
        position 4 0 2)");
    object.component<TesselateTransforms>()->xCount = xCount;
    object.component<TesselateTransforms>()->zCount = zCount;
    return *object.component<CreateMeshFromTransforms>();
}

}  // namespace

TEST(TesselateTransforms, ItsSheetCoversTheRectangleWithEveryVertex) {
    // Quads share no vertices, and each has level + 2 of them along a side: 2 by 3 quads at level
    // 3 give 6 * 5 * 5 = 150. With 101 columns the numbering needs a third digit, which names like
    // 01_00 do not show.
    const struct { int xCount, zCount, level; } rows[] = {{1, 1, 0}, {3, 2, 0}, {2, 3, 3}, {101, 1, 0}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.xCount);
        TestScene scene;
        CreateMeshFromTransforms& sheet = sheetOf(scene, row.xCount, row.zCount);
        sheet.subdivisionLevel = row.level;
        scene.frames();
        const Mesh& mesh = *sheet.mesh;
        expectSound(mesh);
        expectNear(areaOf(mesh), {0, 8, 0});
        EXPECT_EQ(int(mesh.positions().size()), row.xCount * row.zCount * (row.level + 2) * (row.level + 2));
        // As many different indices as vertices means that no vertex is left without a triangle.
        EXPECT_EQ(std::set(mesh.triangles().begin(), mesh.triangles().end()).size(), mesh.positions().size());
        for (const TransformQuad& quad : sheet.quads)
            EXPECT_NEAR(quad.verts[3]->position().x - quad.verts[0]->position().x, 4.0f / float(row.xCount), 1e-4f);
        EXPECT_EQ(mesh.tangents().back(), (Vector4{1, 0, 0, -1}));
        // The ray shows that physics has the new mesh as well. World space uvs are on here, so the
        // hit's uv equals its x and z.
        const auto hit = Physics::current().nearest({{3.3f, 1, 1.4f}, -Vector3::up});
        ASSERT_TRUE(hit);
        EXPECT_LT(distance(hit->uv, {3.3f, 1.4f}), 1e-4f);
    }
}

TEST(CreateMeshFromTransforms, FollowsItsCornersAndOutlivesOne) {
    TestScene scene;
    CreateMeshFromTransforms& sheet = sheetOf(scene, 2, 2);
    sheet.worldSpaceUvs = false;
    scene.frames();
    const auto border = sheet.object().find("01_00")->component<AverageTransformPositions>();
    EXPECT_EQ(border->transformsToWatch.size(), 3u);
    EXPECT_TRUE(border->lockX && !border->lockZ);

    // One corner is raised and one quad's uvs are turned without asking for a rebuild; the mesh
    // must notice both by the next frame. A quarter turn brings {1, 0} to the first vertex.
    sheet.object().find("02_02")->setPosition({4, 3, 2});
    sheet.quads[0].rotateUvs = 90;
    scene.frames();
    EXPECT_EQ(sheet.mesh->bounds().max().y, 3);
    EXPECT_LT(distance(sheet.mesh->uv()[0], {1, 0}), 1e-5f);

    // Four quads of area 2 make up the sheet, so losing the one at this corner leaves 6. Only the
    // y part is compared, because the raised corner tilts its quad without changing the area seen
    // from above. The gap is reported as an error and the rest is still built.
    scene.world.destroyNow(*sheet.object().find("00_00"));
    scene.frames(3);
    scene.expectError("quad 0 needs four objects");
    expectSound(*sheet.mesh);
    EXPECT_NEAR(areaOf(*sheet.mesh).y, 6, 1e-4f);
}

TEST(CreateMeshFromTransforms, IsLitByWhereItFacesWhenItIsTurned) {
    TestScene scene;
    CreateMeshFromTransforms& sheet = sheetOf(scene, 1, 1);
    sheet.rebuildEveryFrame = true;
    scene.frames();
    sheet.object().setRotation(Quaternion::euler({90, 0, 0}));
    scene.frames();
    // Normals are kept in the object's own space. They stay up after the turn, since turning them
    // in the mesh as well would apply the rotation twice when it is drawn.
    for (const Vector3& normal : sheet.mesh->normals()) expectNear(normal, Vector3::up);
}

TEST(TexturePackerSpriteList, SortsByNameAndRefusesWhatIsIncomplete) {
    TestScene scene;
    TextAsset& sheet = Assets::current().make<TextAsset>("sheet");
    // Sizes may be numbers or strings. Bee stands first and would also sort first by character
    // code, so finding ant at index 0 shows that case is ignored.
    sheet.text = R"({"meta": {"size": {"w": 128, "h": "64"}}, "frames": {
        "Bee": {"frame": {"x": 32, "y": 0, "w": 8, "h": 8}}, "ant": {"frame": {"x": 0, "y": 0, "w": 32, "h": 16}}}})";
    const auto sprites = TexturePackerSpriteList::GetSpriteList(&sheet);
    ASSERT_EQ(sprites.size(), 2u);
    // Pixels count from the top and uvs from the bottom: ant reaches from 1 down to 1 - 16 / 64 =
    // 0.75, and across to 32 / 128 = 0.25.
    EXPECT_EQ(sprites[0].uvs, (std::array<Vector2, 4>{{{0, 1}, {0, 0.75f}, {0.25f, 0.75f}, {0.25f, 1}}}));
    // The first 32 is Bee's x. The text is still valid JSON afterwards, but one bad frame makes
    // the whole list fail, although ant is intact.
    sheet.text.replace(sheet.text.find("32"), 2, "[]");
    EXPECT_THROW(TexturePackerSpriteList::GetSpriteList(&sheet), std::runtime_error);
}

}  // namespace Tessera
