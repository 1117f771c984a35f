/*
 * Plays a clip on a small robot and checks where its parts are after a given time. The tracks find
 * their objects by path below the one with the Animation, and the scene's clock drives the poses.
 */
#include "engine/draw/effects/Animation.h"

#include "TestScene.h"

namespace engine {
namespace {

struct AnimationTest : testing::Test {
    // The clip is made before the robot that names it. Its first track ends after 1 second and its
    // second after 2, so the whole lasts 2; the second has no path and turns the robot itself.
    AnimationTest() {
        scene.content(R"(
AnimationClip Wave
    tracks
        track
            path Arm/Hand
            x 0 0, 1 4
        track
            value rotation
            y 0 0, 2 180
)");
        robot = scene.build(R"(
object Robot
    Animation
        clip Wave
    object Arm
        object Hand
            position 0 7 0
)");
        hand = robot->find("Arm/Hand");
        animation = robot->component<Animation>();
    }
    TestScene scene;
    Ref<SceneObject> robot, hand;
    Ref<Animation> animation;
};

TEST_F(AnimationTest, MovesWhatTheClipNamesAndStaysInTheLastPose) {
    scene.seconds(0.5);
    EXPECT_LT(distance(hand->localPosition(), {2, 7, 0}), 0.001f) << "axes without a curve stay";
    EXPECT_NEAR(robot->localEulerAngles().y, 45, 0.01f);
    scene.seconds(2);
    EXPECT_EQ(hand->localPosition().x, 4);
    EXPECT_FALSE(animation->isPlaying());
    EXPECT_NEAR(robot->localEulerAngles().y, 180, 0.01f);
}

TEST_F(AnimationTest, LoopsAtItsSpeedAndShowsAnyPose) {
    animation->clip->loops = true;
    animation->speed = 2;
    // At double speed 1.25 seconds are 2.5 of the clip, which is 0.5 into the second round: x is 2
    // again.
    scene.seconds(1.25);
    EXPECT_TRUE(animation->isPlaying());
    EXPECT_NEAR(hand->localPosition().x, 2, 0.001f);
    animation->showPose(0.25f);
    scene.seconds(1);
    EXPECT_NEAR(hand->localPosition().x, 1, 0.001f);
}

TEST_F(AnimationTest, SaysWhatItCannotFindAndMovesTheRest) {
    // The hand goes before the copy is made, so the copy lacks it from the start. Its own turning
    // must go on: 90 degrees after half of the clip.
    scene.world.destroyNow(*hand);
    SceneObject& twin = scene.world.copy(*robot);
    scene.expectError("Wave: there is nothing to move at \"Arm/Hand\" below /Robot(Clone)");
    scene.seconds(1);
    EXPECT_NEAR(twin.localEulerAngles().y, 90, 0.01f);
}

}  // namespace
}  // namespace engine
