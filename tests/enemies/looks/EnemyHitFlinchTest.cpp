/*
 * Hits a flinching enemy and watches the scale of its body, which must grow at a hit, return to
 * exactly one, and ignore a negative hit.
 */
#include "enemies/looks/EnemyHitFlinch.h"

#include "TestScene.h"
#include "foundation/AnimationHelper.h"

namespace game {
namespace {

TEST(EnemyHitFlinch, JoltsAtEachHitAndComesToRest) {
    TestScene scene;
    scene.add<AnimationHelper>();
    SceneObject& body = scene.object("Body");
    const Ref<EnemyHitFlinch> boss = scene.add<EnemyHitFlinch>({{"body", body}});
    for (int hit = 0; hit < 3; ++hit) {
        boss->enemyWasHit(1);
        scene.frames(2);
        EXPECT_GT(body.localScale().x, 1.01f);
        scene.frames(3);
    }
    scene.seconds(0.2);
    EXPECT_EQ(body.localScale(), Vector3::one);
    boss->enemyWasHit(-1);
    scene.frames(2);
    EXPECT_EQ(body.localScale(), Vector3::one) << "mended";

    boss->enemyWasHit(1);
    scene.frames(2);
    boss->object().setActive(false);
    boss->object().setActive(true);
    // The jolt is cut off after two frames and no frame follows the reset, so the reset itself has
    // to restore the scale.
    boss->object().send("enemyDidReset");
    EXPECT_EQ(body.localScale(), Vector3::one) << "it died in the middle, and is used again";
}

}  // namespace
}  // namespace game
