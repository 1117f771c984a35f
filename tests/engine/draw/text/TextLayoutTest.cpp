/*
 * Lays out text in the standard font and checks where lines break, which glyphs are chosen, where
 * they stand and which size fits. Most tests go through one page, which holds a style to alter and
 * a layout that is filled anew by each call of lay(). Right-to-left ordering is tested by itself
 * and again through the glyphs it leads to. Markup needs no font, so it is read directly into
 * letters and styles.
 */
#include "engine/draw/text/TextLayout.h"

#include <cstring>

#include "TestScene.h"
#include "engine/draw/text/ReadingOrder.h"

namespace engine {
namespace {

/// Texts in the font that content gives the game.
struct Page : TestScene {
    Page() {
        Assets::current().readFolder("content");
        style.font = &Font::standard();
        style.size = 20;
    }
    // Cuts the source text at the byte offsets of each line, so the result shows what the layout
    // put where. The returned reference is to the one vector that the next call clears, so a
    // result has to be compared or copied before laying out again.
    const std::vector<std::string>& lay(const std::string& text, Vector2 room = {1000, 1000}) {
        layout.lay(text, style, room);
        lines.clear();
        for (const auto& line : layout.lines())
            lines.push_back(text.substr(size_t(line.begin), size_t(line.end - line.begin)));
        return lines;
    }
    TextStyle style;
    TextLayout layout;
    std::vector<std::string> lines;
};

TEST(TextLayout, EveryScriptHasItsLettersAndBreaksWhereItMay) {
    const struct {
        const char *name, *text;
        float width;
        std::vector<std::string> lines;
    } rows[] = {
        {"words", "one two three", 80, {"one two", "three"}},
        {"a word too long is torn", "incomprehensible", 80, {"incompre", "hensible"}},
        {"blanks at the end take no room", "one two   ", 68, {"one two"}},
        {"line breaks of its own", "one\n\ntwo", 500, {"one", "", "two"}},
        {"Russian", "Съешь ещё булок", 110, {"Съешь ещё", "булок"}},
        {"Greek", "Καλημέρα κόσμε", 110, {"Καλημέρα", "κόσμε"}},
        {"Arabic", "مرحبا أيها الطيار", 100, {"مرحبا أيها", "الطيار"}},
        {"Thai has no blanks between words", "สวัสดีชาวโลก", 70, {"สวัสดี", "ชาวโลก"}},
        {"no Chinese line begins with a full stop", "飞行员你好。", 103, {"飞行员你", "好。"}},
        {"Japanese", "コインを集めよう！", 105, {"コインを集", "めよう！"}},
        {"Korean keeps its words", "안녕하세요 조종사님", 130, {"안녕하세요", "조종사님"}},
    };
    Page page;
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        EXPECT_EQ(page.lay(row.text, {row.width, 1000}), row.lines);
        // Glyph 0 is what a font gives for a character it doesn't have, so a script without a font
        // shows up here even if its lines break correctly.
        for (const auto& glyph : page.layout.glyphs()) EXPECT_NE(glyph.id, 0u) << "a letter is missing";
    }
}

TEST(TextLayout, CentredLinesLeaveNoWordAlone) {
    Page page;
    const std::string text = "Come here to collect all of them.";
    const float width = 235;
    // With the anchor the page starts with, the first line takes as many words as fit, which
    // leaves "them." by itself. The centred anchor below must break earlier in the same width to
    // even the lines out.
    EXPECT_EQ(page.lay(text, {width, 1000}), (std::vector<std::string>{"Come here to collect all of", "them."}));
    page.style.anchor = TextAnchor::middleCenter;
    EXPECT_EQ(page.lay(text, {width, 1000}), (std::vector<std::string>{"Come here to", "collect all of them."}));
}

TEST(TextLayout, AFontThatCannotBeReadIsReplaced) {
    Page page;
    page.content(
        "Font Lost\n    parts\n        -\n            file lost.ttf\n        -\n"
        "            family Nobody's Hand\n            package fonts-nobody");
    page.lay("Hello");
    // Measured in the standard font first. The same width with the unreadable font then shows that
    // the standard one took its place.
    const float width = page.layout.extent().x;
    page.style.font = Assets::current().get<Font>("Lost");
    page.lay("Hello");
    EXPECT_EQ(page.layout.extent().x, width);
    page.expectError("lost.ttf");
    EXPECT_TRUE(page.logged("Nobody's Hand is missing. It comes with the package fonts-nobody"));
}

TEST(TextLayout, ArabicIsJoinedAndOrderedExactlyOnce) {
    Page page;
    // Covers three things at once: lam and alef merge into one sign, the brackets still open and
    // close the right way round after the reversal, and the Latin line stays second because each
    // line is ordered by itself.
    EXPECT_EQ(inDisplayOrder("لا (أ)\nabc"), "(ﺃ) ﻻ\nabc");

    const auto shapes = [&](const std::string& shown) {
        // A glyph is noted by its place and its id. Places are rounded to whole units so that tiny
        // differences in position don't count.
        std::vector<std::pair<float, std::uint32_t>> found;
        page.lay(shown);
        for (const auto& glyph : page.layout.glyphs()) found.emplace_back(std::round(glyph.place.x), glyph.id);
        return found;
    };
    const struct { const char *text, *shown; } rows[] = {{"سلم 12", "12 ﻢﻠﺳ"}, {"سلم!", "!ﻢﻠﺳ"}};  // seen, lam, meem
    for (const auto& row : rows) {
        EXPECT_EQ(inDisplayOrder(row.text), row.shown);
        // Text already in display order must pass through unchanged; a second reversal would put
        // it back into reading order.
        EXPECT_EQ(inDisplayOrder(row.shown), row.shown);
        EXPECT_EQ(shapes(row.text), shapes(row.shown));
        EXPECT_NE(shapes("س")[0].second, shapes(row.text).back().second) << "a letter that joins has another shape";
    }
}

TEST(TextLayout, BestFitTakesTheLargestSizeThatFits) {
    Page page;
    // The size may be anything from 8 to 60. The rooms below have to be tight enough to stop the
    // fit short of 60, or one size more might still fit and the last check of the loop would fail.
    page.style.bestFit = true, page.style.leastSize = 8, page.style.greatestSize = 60;
    const struct {
        const char* text;
        Vector2 room;
    } rows[] = {{"Score", {100, 100}}, {"a few words more", {100, 60}}, {"extraordinary", {90, 200}}};
    for (const auto& row : rows) {
        SCOPED_TRACE(row.text);
        page.style.bestFit = true;
        page.lay(row.text, row.room);
        const float size = page.layout.size();
        EXPECT_LE(page.layout.extent().x, row.room.x + 0.1f);
        EXPECT_LE(page.layout.extent().y, row.room.y + 0.1f);
        // Proves that the size was the largest: with the fit switched off and the size one
        // greater, the text must no longer fit.
        page.style.bestFit = false, page.style.size = size + 1;
        // A text without a blank can take more than one line only by being torn inside its word.
        // "extraordinary" in a width of 90 may still be within the room then, so tearing counts as
        // not fitting.
        const bool torn = page.lay(row.text, row.room).size() > 1 && !std::strchr(row.text, ' ');
        EXPECT_TRUE(torn || page.layout.extent().y > row.room.y || page.layout.extent().x > row.room.x) << size;
    }
    page.style.bestFit = true;
    // When even the least size is too large, the size stays at 8 and the text may overflow.
    page.lay("no room for so many words", {10, 10});
    EXPECT_EQ(page.layout.size(), 8);
}

TEST(TextLayout, AnchorsPlaceTheBlock) {
    Page page;
    for (int anchor = 0; anchor < 9; ++anchor) {
        page.style.anchor = TextAnchor(anchor);
        page.lay("ab\nc", {200, 100});
        const auto& lines = page.layout.lines();
        // The nine anchors run row by row: the remainder by 3 is the column, the quotient the row.
        // Anchor 5 is column 2 and row 1, so the line starts at 200 - width and the block's top is
        // at 100 - (100 - height) / 2. Heights count upwards from the bottom of the room.
        EXPECT_FLOAT_EQ(lines[1].left, (200 - lines[1].width) * float(anchor % 3) / 2);
        const float top = lines[0].baseline + page.style.font->ascent() * 20, height = page.layout.extent().y;
        EXPECT_NEAR(top, 100 - (100 - height) * float(anchor / 3) / 2, 0.01f);
    }
}

TEST(TextMarkup, TagsChangeLettersAndAllElseIsText) {
    const struct {
        const char *source, *letters, *styles;
    } rows[] = {
        {"a<b>b</b>c", "abc", "010"},
        {"<color=#ff8800>a<size=9>b</size></color>c", "abc", "120"},
        {"<color=RED>a</color><color=red>b</color>", "ab", "11"},
        {"<1> < 2 <br> <size=x>a</size>", "<1> < 2 <br> <size=x>a</size>", nullptr},
        {"<color=nocolour>a", "<color=nocolour>a", nullptr},
        {"a</b>", "a</b>", nullptr},
        {"<b>open to the end", "open to the end", "111111111111111"},
        {"<", "<", nullptr},
    };
    MarkedText text;
    // One object reads every row, so read() must leave nothing behind from the row before.
    for (const auto& row : rows) {
        SCOPED_TRACE(row.source);
        text.read(row.source, true);
        std::string letters, styles;
        // Writes each letter's style number as a digit, 0 being the plain style. In "120" the size
        // tag inside the colour makes a style 2 of its own, while RED and red share style 1.
        for (const auto& letter : text.letters) letters += char(letter.code), styles += char('0' + letter.style);
        EXPECT_EQ(letters, row.letters);
        // A null stands for all zeros: the tags were not understood and remain as plain letters.
        EXPECT_EQ(styles, row.styles ? row.styles : std::string(letters.size(), '0'));
    }
    text.read("<color=#ff880080>a", true);
    // The last two digits are the opacity: hex 80 is 128 / 255, about 0.5. Green is hex 88, 136 /
    // 255 or about 0.53.
    EXPECT_NEAR(text.styles[1].color.a, 0.5f, 0.01f);
    EXPECT_NEAR(text.styles[1].color.g, 0.53f, 0.01f);
}

}  // namespace
}  // namespace engine
