/*
 * Runs three kinds of scene tools and compares the results with values worked out by hand: guide
 * shapes that mirror a group in the editor, a mesh written as OBJ text, and a check that swaps
 * meshes and lists the keys of texts.
 */
#include "TestScene.h"
#include "devtools/checks/DrawBoundsGizmo.h"
#include "devtools/checks/ObjExporter.h"
#include "devtools/checks/ParticleRenderOptimiser.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"
#include "engine/services/Outside.h"
#include "foundation/debug/Gizmos.h"

namespace game {

namespace {

TEST(SceneChecks, GuideShapesActOnlyInTheEditor) {
    for (const bool isEditor : {false, true}) {
        TestScene scene;
        Outside::current().set("editor", isEditor ? "yes" : "no");
        Gizmos::current().showAsUsual();
        const SceneObject& group = *scene.build(
            "object Group\n    position 2 0 0\n    AxisFlipper\n    DrawBoundsGizmo\n    object Child\n        "
            "position 3 1 0");
        scene.frames(4);
        // In the editor the group goes from x = 2 to -2 and takes its child along, from 2 + 3 = 5
        // to -5, while y stays 1.
        const float side = isEditor ? -1 : 1;
        EXPECT_EQ(group.position().x, 2 * side);
        EXPECT_EQ(group.find("Child")->position(), (Vector3{5 * side, 1, 0}));
        // The size is the same in both runs. Its 5 is the way from x = 0 to the child, more than
        // the 3 between group and child.
        EXPECT_EQ(group.component<Tessera::DrawBoundsGizmo>()->bound.size(), (Vector3{5, 1, 0}));
    }
}

TEST(ObjExporter, WritesEachBlockOfAMesh) {
    TestScene scene;
    MeshRenderer& renderer = *scene.add<MeshRenderer>();
    renderer.mesh = Assets::current().make<Mesh>();
    renderer.mesh->setPositions({{0, 0, 0}, {1.5f, 0, 0}, {0, 1, 0}});
    renderer.mesh->setTriangles({0, 1, 2, 2, 1, 0});
    // The renderer has no material yet, and the export throws until it gets one.
    EXPECT_ANY_THROW(ObjExporter::MeshToString(renderer));
    renderer.setMaterial(&Assets::current().make<Material>("paint"));
    // OBJ counts vertices from 1, so the triangle 0, 1, 2 is written as 1/1/1 2/2/2 3/3/3.
    EXPECT_EQ(ObjExporter::MeshToString(renderer),
              "g MeshRenderer\nv 0 0 0\nv 1.5 0 0\nv 0 1 0\n\n\n\nusemtl paint\nusemap paint\n"
              "f 1/1/1 2/2/2 3/3/3\nf 3/3/3 2/2/2 1/1/1\n");
}

TEST(ParticleRenderOptimiser, SwapsMeshesAndListsEachKeyOnce) {
    TestScene scene;
    const TemporaryFolder project;
    std::filesystem::create_directory(project.path / "content");
    Assets::current().readFolder(project.path / "content");
    scene.content(
        "blueprint Thing\n    LocalizedUIText\n        key ROOT\n    object Rock\n        MeshRenderer\n"
        "        LocalizedUIText\n            key b\n    object Two\n        LocalizedUIText\n            key b\n"
        "        object Three\n            LocalizedUIText\n                key A");
    const Ref<SceneObject> thing = Assets::current().blueprint("Thing");
    MeshRenderer& rock = *thing->find("Rock")->component<MeshRenderer>();
    rock.mesh = Assets::current().make<Mesh>("Rock 01");
    const Ref<Mesh> cheaper = Assets::current().make<Mesh>();

    ParticleRenderOptimiser& tool = *scene.add<ParticleRenderOptimiser>();
    tool.extraCheckList = {thing};
    // The key follows from the mesh's name: Rock 01 in small letters, an underscore for the space,
    // and _optimised at the end.
    tool.meshToOptimisedMesh["rock_01_optimised"] = cheaper;
    tool.RunCheck();
    EXPECT_EQ(rock.mesh, cheaper);
    // The key b is used twice but listed once, and ROOT, on the blueprint's topmost object, is
    // left out. The file lands beside the content folder, not in it.
    EXPECT_EQ(files::read(project.path / "langauageKeys.txt"), "A\nb\n");
}

}  // namespace

}  // namespace game
