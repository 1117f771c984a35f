/*
 * Checks flip-books, which animate by showing one child object after another. The fixture builds a
 * book of four frames and turns what is visible into text, so that a stretch of time can be
 * compared with a string such as 0012. The tests start, stop and move the book, destroy or add
 * frames behind its back, and change materials on all of them. The last one does the same for a
 * book whose blocks of frames take turns.
 */
#include "world/flipbooks/ModelSwapAnimation.h"

#include "TestScene.h"
#include "engine/draw/models/MeshRenderer.h"
#include "foundation/debug/ZDebug.h"
#include "world/flipbooks/MultiModelSwapAnimation.h"

namespace game {
namespace {

struct ModelSwapAnimationTest : testing::Test {
    ModelSwapAnimationTest() { scene.content("Material Gold\nMaterial Grey\n"); }
    /// A flip-book of four frames, 0 to 3, at ten a second.
    ModelSwapAnimation* book(const char* fields = "") {
        // The extra fields are appended right after these, so they must be whole lines indented by
        // eight spaces and come before the frames' own objects.
        std::string text = "object Book\n    ModelSwapAnimation\n        modelsToSwap 0, 1, 2, 3\n        fps 10\n";
        text += fields;
        for (const char* name : {"0", "1", "2", "3"})
            text += std::string("    object ") + name + "\n        MeshRenderer\n            materials Grey\n";
        return scene.build(text)->component<ModelSwapAnimation>();
    }
    /// The names of all frames that are seen.
    static std::string shown(const Component& flipBook) {
        // Two frames seen at once would give two letters, and so spoil the expected string.
        std::string names;
        for (const SceneObject* child : flipBook.object().children())
            if (child->isActive()) names += child->name;
        return names;
    }
    /// What is seen after each tenth of a second, from now on.
    std::string film(const Component& flipBook, int tenths) {
        std::string frames;
        for (int i = 0; i < tenths; ++i) {
            // Looks first and waits afterwards, so the first letter is what is seen now. A dash
            // stands for a moment with nothing visible.
            const std::string now = shown(flipBook);
            frames += now.empty() ? "-" : now;
            scene.seconds(0.1);
        }
        return frames;
    }

    TestScene scene;
};

TEST_F(ModelSwapAnimationTest, ShowsOneModelAtATime) {
    ModelSwapAnimation* looping = book();
    EXPECT_EQ(shown(*looping), "");
    looping->startAnimation();
    // Three frames are about 0.05 seconds, which puts each look midway between two changes instead
    // of on one.
    scene.frames(3);
    EXPECT_EQ(film(*looping, 8), "00123012") << "the first one stays twice as long";
    looping->stopAnimation();
    // The film before ended just as 3 was due, and a stopped book keeps that frame in sight.
    EXPECT_EQ(film(*looping, 2), "33");

    ModelSwapAnimation* once = book("        loops no\n        playOnAwake yes\n");
    scene.frames(3);
    EXPECT_EQ(film(*once, 6), "0012--") << "the last one is gone as soon as it comes";
    once->startAnimation();  // as a pooled thing does in its next life
    EXPECT_EQ(shown(*once), "0");
}

TEST_F(ModelSwapAnimationTest, MovesToAFrameAndStopsPastTheEnd) {
    ModelSwapAnimation* looping = book();
    looping->moveToFrame(2);
    EXPECT_EQ(shown(*looping), "2");
    looping->moveToFrame(5);
    // Past the end means back to the first frame, not 5 - 4 = 1.
    EXPECT_EQ(shown(*looping), "0");

    ModelSwapAnimation* once = book("        loops no\n        playOnAwake yes\n");
    once->moveToFrame(5);
    // A book that does not loop also shows its first frame then, but stands still: at ten a second
    // it would have moved on within these five looks.
    EXPECT_EQ(film(*once, 5), "00000");
}

TEST_F(ModelSwapAnimationTest, ReportsAMissingModelAndGoesOn) {
    ZDebug::SetLogLevel(LogLevel::ErrorOnly);
    ModelSwapAnimation* animation = book();
    // The entry stays in the list and now leads nowhere; the list does not get shorter, so the
    // others keep their numbers.
    scene.world.destroyNow(*animation->modelsToSwap[1]);
    animation->moveToFrame(0);
    animation->moveToFrame(1);
    scene.expectError("[ModelSwapAnimation] Missing a model at index '1' for SceneObject 'Book'");
    // The frame before is hidden even though there is nothing to show in its stead.
    EXPECT_EQ(shown(*animation), "");
    animation->moveToFrame(2);
    EXPECT_EQ(shown(*animation), "2");
    scene.world.destroyNow(*animation->modelsToSwap[0]);
    EXPECT_FALSE(animation->getFirstMaterial());
    scene.expectError("at index '0'");
}

TEST_F(ModelSwapAnimationTest, TintsAndFadesAllFramesAlsoNewOnes) {
    ModelSwapAnimation* animation = book();
    const Ref<Material> gold = Assets::current().get<Material>("Gold");
    animation->changeMaterialOnAllFrames(gold);
    EXPECT_EQ(animation->getFirstMaterial(), gold);
    SceneObject& added = scene.object("4", &animation->object());
    // Given gold, so that the change to grey below shows that the book reached the late frame too.
    added.add<MeshRenderer>().setMaterial(gold);
    animation->modelsToSwap.push_back(added);
    const Ref<Material> grey = Assets::current().get<Material>("Grey");
    animation->changeMaterialOnAllFrames(grey);
    EXPECT_EQ(added.component<MeshRenderer>()->material(), grey);
    animation->setAlphaOnAllFrames(0.25f);
    // The value is written into the material itself, which the frames share.
    EXPECT_EQ(grey->number("_AlphaLevel"), 0.25f);
}

class BlockListener : public Component {
public:
    // Counts the messages sent to the object at each change of block.
    int changes = 0;
    void modelSwapBlocksDidChange() { ++changes; }
};
COMPONENT(BlockListener) { MESSAGE(modelSwapBlocksDidChange); }

TEST_F(ModelSwapAnimationTest, BlocksTakeTurns) {
    const Ref<MultiModelSwapAnimation> blocks = scene
                                                    .build(R"(
object Head
    MultiModelSwapAnimation
        modelsToSwap p
        fps 10
        timeBetweenBlocks 0.4
        playOnAwake yes
        secondaryModelHolders
            ModelSwapHolder
                secondaryModels a, b
            ModelSwapHolder
                secondaryModels x, y, z
    BlockListener
    object p
    object a
    object b
    object x
    object y
    object z
)")
                                                    ->component<MultiModelSwapAnimation>();
    scene.frames(3);
    // A block has 0.4 seconds, four looks: aaba, then xyzx, then abab. The first frame stays twice
    // as long, as in the plain book, and p is not seen at all.
    EXPECT_EQ(film(*blocks, 12), "aabaxyzxabab");
    // The changes fall at about 0.4, 0.8 and 1.2 seconds. The film ends at about 1.25, so the
    // third has just happened, although no letter shows it.
    EXPECT_EQ(blocks->object().component<BlockListener>()->changes, 3);
}

}  // namespace
}  // namespace game
