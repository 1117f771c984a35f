/*
 * Builds a row of world markers in the wrong order and checks how the controller sorts, spaces and
 * hides them.
 */
#include "screens/carousel/TerrainNubbinController.h"

#include "TestScene.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/carousel/TerrainNubbin.h"
#include "ui/layout/ObjectSpacer.h"

namespace game {

TEST(TerrainNubbinController, FollowsTheRosterAndHidesWorldsOfLaterReleases) {
    TestScene scene;
    scene.add<SpecialCharacterController>()->orderedCharacterBlocks = {"b", "nowhere", "a"};
    ObjectSpacer* row = scene.add<ObjectSpacer>({{"horizontalSpace", 2}});
    for (const char* world : {"A", "v99moon", "valley", "v00old", "B"})
        scene.add<TerrainNubbin>({{"characterPackID", world}}, &row->object());
    scene.add<TerrainNubbinController>({{"nubbinSpacer", row}})->reorderNubbins();

    std::string order;
    for (const TerrainNubbin* each : row->object().componentsBelow<TerrainNubbin>())
        order += each->characterPackID + std::to_string(int(each->object().localPosition().x)) + " ";
    // B and A follow the roster whatever their case, behind the markers it doesn't list. Hidden
    // "v99moon" and markerless "nowhere" leave no gap, so the places run 0, 2, 4, 6.
    EXPECT_EQ(order, "valley0 v00old2 B4 A6 ");
}

}  // namespace game
