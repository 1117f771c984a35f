/*
 * Fills the glyph texture with text until its room runs out, and checks that the frame in which
 * this happens already draws the letters whole. Forty lines of text in as many sizes go onto one
 * canvas, and two captures taken some frames apart must be equal pixel by pixel. The edition of
 * the atlas, noted before and compared at the end, proves that the texture did run out.
 */
#include "engine/draw/text/GlyphAtlas.h"

#include <unistd.h>

#include <algorithm>
#include <filesystem>

#include "TestScene.h"
#include "engine/draw/Screen.h"
#include "engine/interface/Canvas.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"

namespace engine {
namespace {

/// Texts in so many sizes that their letters need more room than the first texture has.
struct FullPage : TestScene {
    FullPage() {
        Screen::open(Screen::Kind::picture, 1200, 800);
        Assets::current().readFolder("content");
        canvas = &add<Canvas>()->object();
    }
    ~FullPage() { Screen::close(); }

    void write(int lines, float firstSize) {
        for (int line = 0; line < lines; ++line) {
            Label* label = add<Label>({{"text", "The quick brown fox jumps over the lazy dog. 0123456789"},
                                       {"fontSize", firstSize + float(line)},
                                       {"wraps", false}},
                                      canvas);
            label->rect().setAnchoredPosition({0, float(line) * 40 - 380});
        }
    }
    Picture picture() {
        const auto file = std::filesystem::temp_directory_path() / ("letters-" + std::to_string(getpid()) + ".png");
        // The capture is asked for before the frame runs, since the file is read right after it.
        Screen::capture(file);
        frames();
        const Picture drawn = Picture::load(file);
        std::filesystem::remove(file);
        return drawn;
    }
    SceneObject* canvas;
};

TEST(GlyphAtlas, NoLetterIsMissingInTheFrameInWhichTheTextureIsFull) {
    FullPage page;
    page.frames(2);
    const int edition = GlyphAtlas::current().edition();
    for (const float size : {30.0f, 60.0f}) {
        page.write(20, size);
        const Picture first = page.picture();
        page.frames(3);
        EXPECT_TRUE(std::ranges::equal(first.pixels(), page.picture().pixels())) << size;
    }
    EXPECT_GT(GlyphAtlas::current().edition(), edition) << "there was room for all";
}

}  // namespace
}  // namespace engine
