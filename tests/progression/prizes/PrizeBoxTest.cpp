/*
 * Checks that a prize box can be sent to and fro between its two places at any moment, each move
 * starting from where the box is.
 */
#include "progression/prizes/PrizeBox.h"

#include "TestScene.h"
#include "foundation/AnimationHelper.h"

namespace game {

TEST(PrizeBox, StepsForwardAndBackFromWhereItIs) {
    TestScene scene;
    scene.add<AnimationHelper>();
    auto* box = scene.add<PrizeBox>({{"selectedPos", Vector3{0, 0, -2}}, {"notSelectedPos", Vector3{1, 0, 0}}});
    const auto place = [&] { return box->object().localPosition(); };
    box->moveToSelected();
    scene.seconds(0.5);
    // Half a second is half the way: z is at -1 of -2.
    EXPECT_NEAR(place().z, -1, 0.1f);
    box->moveToNotSelected();
    scene.seconds(1.1);
    EXPECT_LT(distance(place(), {1, 0, 0}), 0.01f);
    box->moveToSelected();
    scene.seconds(0.5);
    box->getOutOfTheWay();
    scene.seconds(1);
    EXPECT_EQ(place(), Vector3(1, 0, 0));
}

}  // namespace game
