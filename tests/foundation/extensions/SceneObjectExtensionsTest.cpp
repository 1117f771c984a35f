/*
 * Tries the helpers that search, empty, fill and measure a tree of scene objects. The fixture
 * builds one small tree for every test, with a child nested deeper and a branch switched off,
 * because depth and activity decide most of the results.
 */
#include "foundation/extensions/SceneObjectExtensions.h"

#include <gmock/gmock.h>

#include "TestScene.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/extensions/BoundsExtensions.h"
#include "foundation/extensions/TransformExtensions.h"

namespace game {
namespace {

std::vector<std::string> namesOf(const std::vector<Ref<SceneObject>>& objects) {
    std::vector<std::string> names;
    for (const auto& object : objects) names.push_back(object->name);
    return names;
}

struct ExtensionsTest : testing::Test {
    TestScene scene;
    SceneObject& top = *scene.build(R"(object top
    object A
        object inner
    object hidden
        active no
        object below
    object B
)");
};

TEST_F(ExtensionsTest, FindsChildren) {
    using namespace TransformExtensions;
    // The list goes through all levels, parent before child, without the root. An inactive object
    // takes all below it out as well, so "below" is missing although it is not switched off
    // itself.
    EXPECT_THAT(namesOf(GetChildTransforms(top)), testing::ElementsAre("A", "inner", "B"));
    EXPECT_TRUE(GetChildTransforms(*top.find("B")).empty());
    // This search takes in the root and inactive branches and minds the case of letters;
    // FindChildByName ignores case but stops at the direct children.
    EXPECT_EQ(FindChildTransform(top, "below"), top.find("hidden/below"));
    EXPECT_EQ(FindChildTransform(top, "top"), &top);
    EXPECT_EQ(FindChildTransform(top, "INNER"), nullptr);
    EXPECT_EQ(SceneObjectExtensions::FindChildByName(top, "HIDDEN"), top.find("hidden"));
    EXPECT_EQ(SceneObjectExtensions::FindChildByName(top, "inner"), nullptr);
}

TEST_F(ExtensionsTest, DestroysChildrenNowOrLater) {
    TransformExtensions::DestroyChildren(top, false);
    EXPECT_EQ(top.children().size(), 3u);
    scene.frames();
    EXPECT_TRUE(top.children().empty());
    scene.object("new", &top);
    TransformExtensions::DestroyChildren(top, true);
    EXPECT_TRUE(top.children().empty());
}

TEST_F(ExtensionsTest, PutsACopyBelowItsTarget) {
    top.setPosition({1, 2, 3});
    top.setLocalScale({2, 2, 2});
    SceneObject& pattern = scene.world.addBlueprint("Drone");
    SceneObject& copy = SceneObjectExtensions::InstantiateAsChild(top, pattern);
    EXPECT_EQ(copy.parent(), &top);
    EXPECT_EQ(copy.position(), Vector3(1, 2, 3));
    // The target is scaled by 2, so the copy's local scale has to make up for it.
    EXPECT_EQ(copy.worldScale(), Vector3::one);
    EXPECT_EQ(SceneObjectExtensions::InstantiateAsChild(top, pattern, {9, 9, 9}).position(), Vector3(9, 9, 9));
}

TEST_F(ExtensionsTest, MeasuresAllModelsThatShow) {
    EXPECT_EQ(BoundsExtensions::BoundsForTransform(top).extents, Vector3::zero);
    Mesh& mesh = Assets::current().make<Mesh>();
    mesh.setPositions({{-1, -1, -1}, {1, 1, 1}});
    for (const char* path : {"A", "A/inner", "hidden"}) {
        SceneObject& object = *top.find(path);
        object.add<MeshRenderer>().mesh = mesh;
        // World positions, so A has to move before its child. A at 1 spans 0 to 2 and inner at 7
        // spans 6 to 8; the inactive model at 100 would stretch the box to 101 if it counted.
        object.setPosition({path[0] == 'h' ? 100.0f : float(strlen(path)), 0, 0});
    }
    const Bounds box = BoundsExtensions::BoundsForTransform(top);
    EXPECT_EQ(box.min(), Vector3(0, -1, -1));
    EXPECT_EQ(box.max(), Vector3(8, 1, 1));
}

}  // namespace
}  // namespace game
