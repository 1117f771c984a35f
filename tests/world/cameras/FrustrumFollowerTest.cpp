/*
 * Checks how far to the side an object is placed that follows a point of the viewport. Each row
 * builds a camera 20 units above a floor, picks a window and a limit, and reads the marker's place
 * after one explicit call.
 */
#include "world/cameras/FrustrumFollower.h"

#include "TestScene.h"
#include "engine/draw/Screen.h"

namespace game {

TEST(FrustrumFollower, KeepsClearOfTheSidesAndNearTheMiddleWhateverTheScreen) {
    const struct {
        const char* name;
        int width;
        const char* limit;
        // With an angle of view of 60 degrees the camera sees 23.1 units of height. At 1280 by 720
        // that makes 41 in width, and 0.3 lies a fifth of it left of the middle: -8.21. At 450 by
        // 800 the half width is 6.5, less 5 gives -1.5. At 250 it is 3.6, less than the 5 to be
        // kept free.
        float x;
    } rows[] = {
        {"wide: where it wants to be", 1280, "fromSides 5", -8.21f},
        {"upright: five units from the left edge", 450, "fromSides 5", -1.5f},
        {"too narrow for both: in the middle", 250, "fromSides 5", 0},
        {"wide: no farther out than it may be", 1280, "fromMiddle 6", -6},
        {"upright: that far out is where it wants to be", 450, "fromMiddle 6", -2.6f},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        TestScene scene;
        Screen::open(Screen::Kind::none, row.width, row.width == 1280 ? 720 : 800);
        scene.build(std::string(R"(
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
        )") + row.limit);
        const Ref<SceneObject> marker = scene.world.find("Marker");
        scene.frames();
        marker->component<FrustrumFollower>()->setFrustrumPosition();
        EXPECT_NEAR(marker->position().x, row.x, 0.01f);
    }
}

}  // namespace game
