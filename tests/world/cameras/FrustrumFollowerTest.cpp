#include "world/cameras/FrustrumFollower.h"

#include "TestScene.h"
#include "engine/draw/Screen.h"

namespace game {

TEST(FrustrumFollower, KeepsClearOfTheSidesHoweverNarrowTheScreen) {
    const struct {
        const char* name;
        int width;
        float x;
    } rows[] = {
        {"wide: where it wants to be", 1280, -8.21f},
        {"upright: five units from the left edge", 450, -1.5f},
        {"too narrow for both: in the middle", 250, 0},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        TestScene scene;
        Screen::open(Screen::Kind::none, row.width, row.width == 1280 ? 720 : 800);
        scene.build(R"(
object Camera
    position 0 20 0
    rotation 90 0 0
    Camera
        isMain yes
object Floor
    BoxCollider
        size 200 0 200
object Marker
    FrustrumFollower
        viewportPosition 0.3 0.5
        playerInputMask default
        fromSides 5)");
        const Ref<SceneObject> marker = scene.world.find("Marker");
        scene.frames();
        marker->component<FrustrumFollower>()->setFrustrumPosition();
        EXPECT_NEAR(marker->position().x, row.x, 0.01f);
    }
}

}  // namespace game
