/*
 * Turns marked text into placed glyphs. `lay` reads the letters, finds their reading levels,
 * groups them into runs of one face, style, level and script, and has HarfBuzz shape each run
 * once. Widths are kept in ems, so breaking into lines can be tried at many sizes and widths
 * without shaping again. Only when the lines are final does `place` put the runs of each line in
 * visual order and write the glyphs.
 */
#include "engine/draw/text/TextLayout.h"

#include <hb.h>
#include <unicode/ubrk.h>
#include <unicode/utf16.h>

#include <algorithm>
#include <cmath>

#include "engine/draw/text/ReadingOrder.h"

namespace engine {

namespace {

constexpr float kBold = 0.05f;   // what <b> adds to the strokes, in ems
constexpr float kSlack = 0.01f;  // a line may stick out by this much: sums of widths are never exact

bool isBlank(std::uint32_t code) { return code == ' ' || code == '\t' || code == 0x3000 || code == 0x200b; }
bool isHangul(std::uint32_t code) { return code >= 0xac00 && code <= 0xd7a3; }

/// The least width that `fits`, or a little more. `greatest` is known to fit.
float leastWidth(float greatest, float precision, auto&& fits) {
    // `greatest` fits at each step and `tooSmall` is not known to, so what is returned is always a
    // width that fits.
    float tooSmall = 0;
    while (greatest - tooSmall > precision) {
        const float middle = (tooSmall + greatest) / 2;
        (fits(middle) ? greatest : tooSmall) = middle;
    }
    return greatest;
}

}  // namespace

void TextLayout::lay(std::string_view text, const TextStyle& style, Vector2 room) {
    style_ = style;
    // `findBreaks` takes a filled `canBreak_` as already worked out, so it has to be emptied for
    // each new text.
    lines_.clear(), glyphs_.clear(), shapes_.clear(), canBreak_.clear();
    extent_ = {};
    size_ = style.size;
    text_.read(text, style.hasTags);
    textLength_ = int(text.size());
    if (!style.font || style.font->faces().empty()) return;

    codes_.clear();
    for (const auto& letter : text_.letters) codes_.push_back(letter.code);
    findLevels();
    findRuns();
    advances_.assign(codes_.size(), 0);
    for (Run& run : runs_) shape(run);

    if (style.bestFit) {
        // With 10 and 40 the search runs between 10 and 41 and tries 25 first. The least size is
        // never tried: it is taken when nothing greater fits.
        int fits = int(style.leastSize), tooLarge = std::max(fits, int(style.greatestSize)) + 1;
        while (tooLarge - fits > 1) {
            const int middle = (fits + tooLarge) / 2;
            size_ = float(middle);
            (breakIntoLines(room) ? fits : tooLarge) = middle;
        }
        size_ = float(fits);
    }
    // The last size tried need not be the chosen one, so the lines are made once more.
    breakIntoLines(room);
    const bool isCentred = int(style.anchor) % 3 == 1;
    if (const std::size_t count = lines_.size(); isCentred && style.wraps && count > 1) {
        // Lines that are about as long as each other leave no last word alone.
        const auto fits = [&](float width) { return breakIntoLines({width, INFINITY}) && lines_.size() == count; };
        // The search starts from the widest line, which is known to fit, and stops within a
        // quarter of an em. Its last trial may have failed, hence the outer call with the width it
        // found.
        breakIntoLines({leastWidth(extent_.x, size_ / 4, fits), INFINITY});
    }
    place(room);
}

void TextLayout::findLevels() {
    levels_.resize(codes_.size());
    for (std::size_t begin = 0; begin < codes_.size();) {
        const std::size_t end =
            std::size_t(std::find(codes_.begin() + long(begin), codes_.end(), '\n') - codes_.begin());
        // Each paragraph finds its own direction. The levels of line breaks are not set, and
        // `findRuns` skips those letters.
        findReadingLevels({&codes_[begin], end - begin}, {&levels_[begin], end - begin});
        begin = end + 1;
    }
}

// Blanks and punctuation take the script before them, marks also the face.
void TextLayout::findRuns() {
    runs_.clear();
    hb_unicode_funcs_t* unicode = hb_unicode_funcs_get_default();
    const auto& faces = style_.font->faces();
    for (int i = 0; i < int(codes_.size()); ++i) {
        const std::uint32_t code = codes_[std::size_t(i)];
        if (code == '\n') continue;
        // A line break belongs to no run, so the run before it ends one letter short and nothing
        // is joined across it.
        const bool goesOn = !runs_.empty() && runs_.back().end == i;
        const hb_script_t own = hb_unicode_script(unicode, code);
        const bool isMark = own == HB_SCRIPT_INHERITED;
        const bool hasScript = !isMark && own != HB_SCRIPT_COMMON && !isJoinedForm(code);
        Run run{i, i + 1, 0, text_.letters[std::size_t(i)].style, levels_[std::size_t(i)], own, 0, 0};
        if (!hasScript) run.script = goesOn ? runs_.back().script : std::uint32_t(HB_SCRIPT_COMMON);
        // A mark stays in the face of the letter it sits on if that face has it, since shapes can
        // only be combined within one run.
        run.part = goesOn && isMark && faces[std::size_t(runs_.back().part)].face->has(code)
                       ? runs_.back().part
                       : style_.font->partFor(code);
        if (goesOn) {
            Run& last = runs_.back();
            // Leading punctuation takes the first real script that follows: in "(a" the bracket
            // starts as common, becomes Latin at the "a", and the two can share a run.
            if (last.script == HB_SCRIPT_COMMON) last.script = run.script;
            if (last.part == run.part && last.style == run.style && last.level == run.level &&
                last.script == run.script) {
                last.end = run.end;
                continue;
            }
        }
        runs_.push_back(run);
    }
}

float TextLayout::boldness(const Run& run) const {
    const bool bold = style_.bold || text_.styles[std::size_t(run.style)].bold;
    return style_.font->faces()[std::size_t(run.part)].bolder + (bold ? kBold : 0);
}

void TextLayout::shape(Run& run) {
    static hb_buffer_t* buffer = hb_buffer_create();
    const FontPart& part = style_.font->faces()[std::size_t(run.part)];
    const float bolder = boldness(run);
    // From font units to ems: with 1000 units per em and a part scale of 1, an advance of 500
    // becomes 0.5.
    const float scale = part.scale / part.face->unitsPerEm();

    hb_buffer_clear_contents(buffer);
    // HarfBuzz gets the whole text and the run's place in it. It can then join letters by what
    // lies around the run, and its clusters are indices into `codes_`, as `advances_` needs.
    hb_buffer_add_utf32(buffer, codes_.data(), int(codes_.size()), unsigned(run.begin), run.end - run.begin);
    hb_buffer_set_direction(buffer, run.level % 2 ? HB_DIRECTION_RTL : HB_DIRECTION_LTR);
    hb_buffer_set_script(buffer, hb_script_t(run.script));
    hb_shape(part.face->shaper(), buffer, nullptr, 0);

    unsigned count = 0;
    const hb_glyph_info_t* infos = hb_buffer_get_glyph_infos(buffer, &count);
    const hb_glyph_position_t* positions = hb_buffer_get_glyph_positions(buffer, &count);
    run.firstShape = int(shapes_.size());
    // `orderRuns` may shape the same letters a second time, so their sums must start at zero.
    std::fill(advances_.begin() + run.begin, advances_.begin() + run.end, 0.0f);
    for (unsigned i = 0; i < count; ++i) {
        // Thicker strokes widen the advance, except for shapes without one, such as marks, which
        // must not push the pen on.
        const float advance = positions[i].x_advance * scale + (positions[i].x_advance ? bolder * part.scale : 0);
        shapes_.push_back(
            {infos[i].codepoint, advance, {positions[i].x_offset * scale, positions[i].y_offset * scale}});
        // The width of a cluster goes to a single letter. When "ffi" becomes one shape, the first
        // f may carry it all and the others have zero.
        advances_[infos[i].cluster] += advance;
    }
    run.endShape = int(shapes_.size());
}

void TextLayout::findBreaks() {
    if (!canBreak_.empty()) return;
    std::vector<UChar> units;
    // ICU counts UTF-16 units, and a letter above 0xffff takes two, so each unit remembers its
    // letter.
    std::vector<int> letterAt;
    for (std::size_t i = 0; i < codes_.size(); ++i) {
        UChar pair[2];
        int length = 0;
        U16_APPEND_UNSAFE(pair, length, codes_[i]);
        for (int k = 0; k < length; ++k) units.push_back(pair[k]), letterAt.push_back(int(i));
    }
    UErrorCode error = U_ZERO_ERROR;
    static UBreakIterator* breaks = ubrk_open(UBRK_LINE, "", nullptr, 0, &error);
    ubrk_setText(breaks, units.data(), int(units.size()), &error);
    // If ICU fails, no letter may begin a line, and `breakParagraph` tears the text where the room
    // ends.
    canBreak_.assign(codes_.size(), false);
    if (U_FAILURE(error)) return;
    // The first boundary is past the start, so there is always a letter before the one looked at.
    // The end of the text is left out, as no letter follows it.
    for (int at = ubrk_next(breaks); at != UBRK_DONE && at < int(units.size()); at = ubrk_next(breaks)) {
        const std::size_t letter = std::size_t(letterAt[std::size_t(at)]);
        // Korean is read by words, though any syllable may begin a line.
        canBreak_[letter] = !(isHangul(codes_[letter]) && isHangul(codes_[letter - 1]));
    }
}

float TextLayout::sizeOf(int letter) const {
    // Zero means that no tag gave a size. A size from a tag stays as it is while best fit tries
    // others.
    const float own = text_.styles[std::size_t(text_.letters[std::size_t(letter)].style)].size;
    return own ? own : size_;
}

bool TextLayout::breakIntoLines(Vector2 room) {
    lines_.clear(), ranges_.clear();
    extent_ = {};
    bool whole = true;
    const int count = int(codes_.size());
    // The end itself counts as a start, so an empty text has one empty line and "a\n" has two
    // lines.
    for (int begin = 0; begin <= count;) {
        const int end = int(std::find(codes_.begin() + begin, codes_.end(), '\n') - codes_.begin());
        whole &= breakParagraph(begin, end, style_.wraps ? room.x : INFINITY);
        begin = end + 1;
    }
    return whole && extent_.x <= room.x + kSlack && extent_.y <= room.y + kSlack;
}

bool TextLayout::breakParagraph(int begin, int end, float width) {
    bool whole = true;
    float x = 0;
    int lastBreak = begin;
    for (int i = begin; i < end; ++i) {
        const float advance = widthOf(i);
        // Blanks may hang over the edge, and each line takes at least one letter, so the loop
        // always gets on. With letters 10 wide and a width of 50, "hello you" reaches 60 after the
        // blank; the y would make 70, so the line ends before it and `addLine` trims it to 50.
        if (x + advance > width + kSlack && !isBlank(codes_[std::size_t(i)]) && i > begin) {
            findBreaks();
            for (lastBreak = i; lastBreak > begin && !canBreak_[std::size_t(lastBreak)];) --lastBreak;
            // Without a place to break, the word is torn here. A letter of no width stays with the
            // one before, as it may be part of the same shape.
            if (lastBreak == begin && advance > 0) lastBreak = i, whole = false;
            if (lastBreak > begin) {
                addLine(begin, lastBreak);
                begin = lastBreak;
                // The loop's own step brings `i` back to the first letter of the new line, whose
                // letters are measured again from zero.
                i = begin - 1, x = 0;
                continue;
            }
        }
        x += advance;
    }
    addLine(begin, end);
    return whole;
}

void TextLayout::addLine(int begin, int end) {
    const auto sourceOf = [&](int letter) {
        return letter < int(codes_.size()) ? text_.letters[std::size_t(letter)].source : textLength_;
    };
    while (end > begin && isBlank(codes_[std::size_t(end - 1)])) --end;
    // A line without letters still has a height, that of the text's own size.
    float width = 0, size = end > begin ? 0 : size_;
    for (int i = begin; i < end; ++i) width += widthOf(i), size = std::max(size, sizeOf(i));
    const float height = (style_.font->ascent() + style_.font->descent()) * size;
    extent_.x = std::max(extent_.x, width);
    extent_.y += lines_.empty() ? height : height * style_.lineSpacing;
    ranges_.push_back({begin, end, size});
    // The baseline is measured down from a top of zero until `place` moves it. At size 10 with
    // ascent 0.9 and descent 0.3 the first line is 12 high and its baseline stands at -9.
    lines_.push_back({sourceOf(begin), sourceOf(end), 0, -extent_.y + style_.font->descent() * size, width});
}

void TextLayout::place(Vector2 room) {
    glyphs_.clear();
    const int column = int(style_.anchor) % 3, row = int(style_.anchor) / 3;
    // In a room 100 high, a text 40 high has its top at 100, 70 or 40 for the upper, middle and
    // lower anchors.
    const float top = room.y - (room.y - extent_.y) * float(row) / 2;
    for (std::size_t i = 0; i < lines_.size(); ++i) {
        Line& line = lines_[i];
        line.left = (room.x - line.width) * float(column) / 2;
        line.baseline += top;
        orderRuns(ranges_[i]);
        float x = line.left;
        for (const Run& run : lineRuns_) x = placeRun(run, x, line.baseline);
    }
}

/// The runs of one line as they stand from left to right.
void TextLayout::orderRuns(const LetterRange& range) {
    lineRuns_.clear();
    int highest = 0;
    for (const Run& run : runs_) {
        if (run.end <= range.begin || run.begin >= range.end) continue;
        lineRuns_.push_back(run);
        Run& part = lineRuns_.back();
        part.begin = std::max(run.begin, range.begin), part.end = std::min(run.end, range.end);
        // A run cut by the end of a line is shaped again for its part, as shapes that joined
        // letters across the cut no longer apply.
        if (part.begin != run.begin || part.end != run.end) shape(part);
        highest = std::max(highest, part.level);
    }
    // Runs of a level, with all higher ones between them, turn round; the highest first.
    for (int level = highest; level > 0; --level) {
        // Levels 0 1 2 1 for runs A B C D: level 2 turns C alone, then level 1 turns B C D, which
        // gives A D C B.
        const auto isLower = [&](const Run& run) { return run.level < level; };
        for (auto from = lineRuns_.begin(); from != lineRuns_.end();) {
            from = std::find_if_not(from, lineRuns_.end(), isLower);
            const auto to = std::find_if(from, lineRuns_.end(), isLower);
            std::reverse(from, to);
            from = to;
        }
    }
}

float TextLayout::placeRun(const Run& run, float x, float baseline) {
    // All letters of a run share one style and so one size. The glyphs point into the font's
    // faces, which therefore have to outlive them.
    const float size = sizeOf(run.begin);
    const FontPart& part = style_.font->faces()[std::size_t(run.part)];
    const bool slanted = style_.italic || text_.styles[std::size_t(run.style)].italic;
    for (int i = run.firstShape; i < run.endShape; ++i) {
        const Shape& shape = shapes_[std::size_t(i)];
        const Vector2 place{x + shape.offset.x * size, baseline + shape.offset.y * size};
        glyphs_.push_back({&part, shape.id, size * part.scale, place, run.style, boldness(run), slanted});
        x += shape.advance * size;
    }
    return x;
}

}  // namespace engine
