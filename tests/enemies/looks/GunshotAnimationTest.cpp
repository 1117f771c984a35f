/*
 * Announces a shot to a gun animation and samples the depth of its model over time, then breaks
 * off a second one halfway.
 */
#include "enemies/looks/GunshotAnimation.h"

#include "TestScene.h"
#include "foundation/AnimationHelper.h"

namespace game {
namespace {

TEST(GunshotAnimation, SqueezesItsModelUntilTheShotAndLetsItPop) {
    TestScene scene;
    scene.add<AnimationHelper>();
    SceneObject& model = scene.object("Model");
    const Ref<GunshotAnimationZBoing> gun = scene.add<GunshotAnimationZBoing>({{"animatedObject", model}});
    gun->gunWillShoot(0.5f);
    const struct {
        double time;
        float depth;
    } rows[] = {{0.25, 1}, {0.4, 0.95f}, {0.51, 0.9f}, {0.63, 1.1f}, {0.8, 1}};
    double now = 0;
    for (const auto& row : rows) {
        // Row times count from the announcement, so just the difference is stepped, such as 0.15
        // seconds from 0.25 to 0.4. The squeeze is deepest at the shot at 0.5.
        scene.seconds(row.time - std::exchange(now, row.time));
        EXPECT_NEAR(model.localScale().z, row.depth, 0.025f) << row.time;
    }
    EXPECT_EQ(model.localScale().x, 1);

    gun->gunWillShoot(0.2f);
    scene.seconds(0.15);
    EXPECT_LT(model.localScale().z, 1);
    gun->object().setActive(false);
    gun->object().setActive(true);
    // The shot announced for 0.2 would fall within this wait, so a squeeze that lived on would
    // show here.
    scene.seconds(0.1);
    EXPECT_EQ(model.localScale().z, 1) << "it died in the middle, and is used again";
}

}  // namespace
}  // namespace game
