/*
 * Hides the second of four rows and checks that the two colours alternate over the shown ones
 * only, so rows 0, 2 and 3 take red, blue, red.
 */
#include "TestScene.h"
#include "engine/interface/Image.h"

namespace game {

TEST(AlternatingListColours, HiddenRowsUseUpNoColour) {
    TestScene scene;
    SceneObject& list = *scene.build("object List\n    AlternatingListColours\n        colors #ff0000, #0000ff\n");
    std::vector<Image*> rows;
    for (int i = 0; i < 4; ++i) rows.push_back(scene.add<Image>({}, &list));
    rows[1]->object().setActive(false);
    list.send("panelWillMoveIn");
    scene.frames(3);
    EXPECT_EQ(rows[2]->color, Color::blue);
    EXPECT_EQ(rows[3]->color, Color::red);
}

}  // namespace game
