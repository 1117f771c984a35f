/*
 * Runs delayed calls and tweens on behalf of a host component and counts how many completions
 * arrive. The calls are static but work through the one living AnimationHelper, which is why the
 * fixture adds it before the host. A call whose host is visible depends on that host, while a
 * tween for a hidden host is carried by the helper instead. Scene frames and seconds move
 * everything on, and the shared game time scale tells apart what counts frames and what counts
 * time.
 */
#include "foundation/AnimationHelper.h"

#include "TestScene.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

// Has no behaviour of its own; it is there to own the calls, and its name turns up in the log.
class Host : public Component {};
COMPONENT(Host) {}

// The scene is declared first, so it is built before the components it holds and goes away after
// the other members.
struct AnimationHelperTest : testing::Test {
    TestScene scene;
    AnimationHelper* helper = scene.add<AnimationHelper>();
    Host* host = scene.add<Host>();
    int calls = 0;
    AnimationHelper::Completion count = [this] { ++calls; };
};

TEST_F(AnimationHelperTest, DelaysCountFramesOrGameTime) {
    // A delay as short as half a millisecond counts as none, so the completion runs inside the
    // call, just as with 0 frames.
    AnimationHelper::playAfterDelay(host, 0.0005f, count);
    AnimationHelper::playAfterFrames(host, 0, count);
    EXPECT_EQ(calls, 2) << "both are now";
    AnimationHelper::playAfterFrames(host, 3, count);
    AnimationHelper::playAfterDelay(host, 0.1f, count);
    scene.frames(2);
    EXPECT_EQ(calls, 2);
    scene.frames(1);
    EXPECT_EQ(calls, 3);
    Time::scale = 0;
    AnimationHelper::playOnNextFrame(host, count);
    scene.seconds(1);
    EXPECT_EQ(calls, 4) << "frames go on while the game time stands still";
    // The 0.1 second delay from above is still waiting and needs game time to move again.
    Time::scale = 1;
    scene.seconds(0.1);
    EXPECT_EQ(calls, 5);
}

TEST_F(AnimationHelperTest, AHiddenHostGetsNoCallButItsTweenEnds) {
    ZDebug::SetLogLevel(LogLevel::All);
    host->object().setActive(false);
    AnimationHelper::playOnNextFrame(host, count);
    AnimationHelper::playAfterFrames(host, 1, count);
    AnimationHelper::playAfterDelay(host, 0.01f, count);
    EXPECT_TRUE(scene.logged("playOnNextFrame OBJECT NOT ACTIVE: Host"));
    ZDebug::SetLogLevel(LogLevel::None);

    std::vector<float> values;
    AnimationHelper::lerpMe(
        host, 0.1f, helper->linear, [&](float value) { values.push_back(value); }, count);
    EXPECT_EQ(values, std::vector{0.0f}) << "the first step runs in the call";
    scene.seconds(0.3);
    // This one call is the tween's completion. The three delayed calls asked for while the host
    // was hidden were dropped and do not turn up later.
    EXPECT_EQ(calls, 1);
    EXPECT_EQ(values.back(), 1);
    EXPECT_NEAR(values.size(), 8u, 1);
}

TEST_F(AnimationHelperTest, ATweenStopsWithItsHostAndNeverOutlivesIt) {
    float value = 0;
    AnimationHelper::lerpMe(
        host, 0.1f, [&](float v) { value = v; }, count);
    scene.frames(2);
    host->object().setActive(false);
    const float then = value;
    // Long enough for the tween to finish had it gone on; the value stays where it was when the
    // host was hidden, and no completion follows.
    scene.seconds(0.3);
    EXPECT_EQ(value, then);
    AnimationHelper::lerpMe(
        host, 0.1f, [&](float v) { value = v; }, count);  // on the helper now
    // The helper lives on, so the tween has to notice by itself that its host is gone. It ends
    // without a completion.
    scene.world.destroyNow(host->object());
    scene.seconds(0.3);
    EXPECT_EQ(calls, 0);
}

TEST_F(AnimationHelperTest, NoTimeGivesTheEndAtOnce) {
    float value = 0;
    AnimationHelper::lerpMe(
        host, 0, [&](float v) { value = v; }, count);
    // No frame has passed: the end value and the completion both come within the call.
    EXPECT_EQ(value, 1);
    EXPECT_EQ(calls, 1);
    // A type outside the known curves falls back to easeInEaseOut; comparing addresses shows it is
    // the helper's own curve and not a copy.
    EXPECT_EQ(&AnimationHelper::curveWithType(AnimationCurveType(42)), &helper->easeInEaseOut);
}

TEST_F(AnimationHelperTest, ASecondOneRemovesItself) {
    auto* second = scene.add<AnimationHelper>();
    // Taken before the frame, as the second helper is destroyed during it and its pointer may not
    // be used afterwards. The reference turns empty instead.
    const Ref<SceneObject> object = second->object();
    scene.frames();
    EXPECT_FALSE(object);
    EXPECT_EQ(AnimationHelper::Instance(), helper);
    // With the first helper gone the place is free, so the third one may keep it.
    scene.world.destroyNow(helper->object());
    EXPECT_FALSE(AnimationHelper::Instance());
    auto* third = scene.add<AnimationHelper>();
    EXPECT_EQ(AnimationHelper::Instance(), third);
}

}  // namespace
}  // namespace game
