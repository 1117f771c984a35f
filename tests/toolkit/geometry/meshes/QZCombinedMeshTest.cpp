/*
 * Checks that the meshes below a root are joined into one mesh on another object, at the places
 * where the parts stood. Two copies of one triangle, one enlarged and one mirrored, go through a
 * frame that combines them and switches the root off. A second call by hand then keeps the parts
 * as separate submeshes.
 */
#include "toolkit/geometry/meshes/QZCombinedMesh.h"

#include "TestScene.h"
#include "engine/draw/models/MeshRenderer.h"

namespace Tessera {
namespace {

TEST(QZCombinedMesh, PutsAllPartsWhereTheyStand) {
    TestScene scene;
    SceneObject& root = scene.object("root");
    Mesh& corner = Assets::current().make<Mesh>();
    corner.setPositions({{0, 0, 0}, {0, 1, 0}, {1, 0, 0}});
    corner.setTriangles({0, 1, 2});
    corner.recalculateNormals();
    for (const Vector3& scale : {Vector3{2, 2, 2}, Vector3{-1, 1, 1}}) {
        auto* part = scene.add<MeshRenderer>({}, &root);
        part->mesh = corner;
        part->object().setPosition({10, 0, 0});
        part->object().setLocalScale(scale);
    }
    auto* combined = scene.add<QZCombinedMesh>({{"root", root}});
    auto& renderer = combined->object().add<MeshRenderer>();
    scene.frames();

    EXPECT_FALSE(root.isActive());
    ASSERT_TRUE(renderer.mesh);
    EXPECT_EQ(renderer.mesh->subMeshCount(), 1);
    // The doubled part covers x from 10 to 12 and y from 0 to 2, the mirrored one x from 9 to 10.
    EXPECT_EQ(renderer.mesh->bounds().min(), Vector3(9, 0, 0));
    EXPECT_EQ(renderer.mesh->bounds().max(), Vector3(12, 2, 0));
    const std::vector<int>& corners = renderer.mesh->triangles();
    ASSERT_EQ(corners.size(), 6u);
    // A negative scale on one axis reverses the winding, so the corner order has to be swapped
    // back for that part.
    for (size_t i = 0; i < corners.size(); i += 3) {  // also the mirrored part is seen from the front
        const auto at = [&](size_t k) { return renderer.mesh->positions()[size_t(corners[i + k])]; };
        EXPECT_LT(cross(at(1) - at(0), at(2) - at(0)).z, 0);
        EXPECT_EQ(renderer.mesh->normals()[size_t(corners[i])], -Vector3::forward);
    }

    combined->mergeSubMeshes = false;
    // The first pass left the root inactive, so it is switched on again before the parts are
    // combined anew.
    root.setActive(true);
    combined->CombineMeshes();
    EXPECT_EQ(renderer.mesh->subMeshCount(), 2);
}

}  // namespace
}  // namespace Tessera
