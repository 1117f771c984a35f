#include "TestScene.h"
#include "engine/interface/WidgetRect.h"
#include "ui/layout/ObjectSpacer.h"
#include "ui/layout/ObjectSpacerGrid.h"

namespace game {

TEST(ObjectSpacer, CentresTheChildrenThatShow) {
    TestScene scene;
    ObjectSpacer& row =
        *scene.add<ObjectSpacer>({{"horizontalSpace", 100}, {"verticalSpace", 0}, {"centerItems", true}});
    for (const char* name : {"a", "hidden", "b", "c"}) scene.object(name, &row.object());
    row.object().find("hidden")->setActive(false);
    row.spaceObjects();
    EXPECT_EQ(row.object().find("a")->localPosition().x, -100);
    EXPECT_EQ(row.object().find("c")->localPosition().x, 100);
}

TEST(ObjectSpacerGrid, FillsRowAfterRowEvenWithoutColumns) {
    for (const auto& [columns, fourth] : {std::pair{2, Vector3{50, -50, 0}}, {0, Vector3{0, -150, 0}}}) {
        TestScene scene;
        ObjectSpacerGrid& grid = *scene.add<ObjectSpacerGrid>({{"columns", columns}});
        for (int i = 0; i < 5; ++i) grid.placeObject(scene.object("item"));
        EXPECT_EQ(grid.object().children()[3]->localPosition(), fourth);
    }
}

TEST(StacksBelow, MakesRoomForAsLongAsOthersShowInItsPlace) {
    TestScene scene;
    scene.build(R"(
object Panel
    WidgetRect
        extraSize 1000 600
    object Beside
        active no
        WidgetRect
            position -300 100
    object Above
        active no
        WidgetRect
            position 20 120
    object Next
        active no
        WidgetRect
            position 0 10
    object News
        WidgetRect
            position 0 100
        StacksBelow
            others ../Beside, ../Above, ../Next)");
    const auto heightWith = [&](std::initializer_list<const char*> shown) {
        for (const char* name : {"Beside", "Above", "Next"})
            scene.world.find(std::string("Panel/") + name)->setActive(false);
        for (const char* name : shown) scene.world.find(std::string("Panel/") + name)->setActive(true);
        scene.seconds(1);
        return scene.world.find("Panel/News")->component<WidgetRect>()->position.y;
    };
    EXPECT_EQ(heightWith({}), 100);
    EXPECT_EQ(heightWith({"Beside"}), 100);
    EXPECT_NEAR(heightWith({"Above"}), 12, 0.01f);
    EXPECT_NEAR(heightWith({"Above", "Next"}), -98, 0.01f);
    EXPECT_NEAR(heightWith({}), 100, 0.01f);
}

}  // namespace game
