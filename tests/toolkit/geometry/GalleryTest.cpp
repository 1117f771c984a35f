/*
 * Runs each listed gallery page from the content folder in a scene of its own, hides it, shows it
 * again, and then examines the meshes below it with expectSound.
 */
#include <cmath>

#include "engine/draw/Screen.h"
#include "toolkit/geometry/SoundMesh.h"

namespace Tessera {

TEST(ToolkitGallery, EachPageRunsHidesAndComesBackWithSoundMeshes) {
    for (const char* name : {"CurvesPage", "TrailsPage", "HullsPage", "OutlinePage", "VoxelsPage", "FieldsPage",
                             "FlockPage", "SpringsPage", "BanksPage"}) {
        SCOPED_TRACE(name);
        TestScene scene;
        Screen::open(Screen::Kind::none, 1280, 720);
        Assets::current().readFolder("content");
        scene.build("object Camera\n    position 0 0 -12\n    Camera\n        isMain yes");
        const Ref<SceneObject> page = instantiate(name);
        // The second showing matters: whatever a page gives up or keeps when hidden must still let
        // it draw afterwards.
        for (const bool isOpen : {true, false, true}) {
            page->setActive(isOpen);
            scene.frames(4, 0.1);
        }
        for (const MeshRenderer* renderer : page->componentsBelow<MeshRenderer>()) {
            SCOPED_TRACE(renderer->object().path());
            ASSERT_TRUE(renderer->mesh);
            EXPECT_FALSE(renderer->mesh->triangles().empty());
            // The length is not finite if a coordinate is NaN or infinite, so one check covers the
            // three.
            EXPECT_TRUE(std::isfinite(renderer->object().position().length()));
            expectSound(*renderer->mesh);
        }
    }
}

}  // namespace Tessera
