/*
 * Checks that the width and bounds of a text in the world are right immediately after its text,
 * place, scale or anchor changes, with no frame run in between.
 */
#include "engine/draw/text/Text3D.h"

#include "TestScene.h"

namespace engine {
namespace {

TEST(Text3D, ItsBoxFollowsEachChangeAtOnce) {
    TestScene scene;
    Assets::current().readFolder("content");
    Text3D* text = scene.add<Text3D>({{"text", "MM"}, {"size", 2.0f}});
    const float width = text->width();
    EXPECT_GT(width, 1);
    EXPECT_NEAR(text->bounds().size().y, 2, 1e-4f);
    text->text = "MMMM";
    EXPECT_NEAR(text->width(), 2 * width, 0.01f);
    text->object().setPosition({10, 0, 0});
    text->object().setLocalScale({3, 3, 3});
    // Twice the letters at three times the scale: 2 * 3 = 6 widths.
    EXPECT_NEAR(text->width(), 6 * width, 0.03f);
    EXPECT_NEAR(text->bounds().center.x, 10, 1e-4f);
    text->anchor = TextAnchor::upperLeft;
    // Anchored at its upper left, the text extends right of and below its position, so that corner
    // is (10, 0).
    EXPECT_NEAR(text->bounds().min().x, 10, 1e-4f);
    EXPECT_NEAR(text->bounds().max().y, 0, 1e-4f);
}

}  // namespace
}  // namespace engine
