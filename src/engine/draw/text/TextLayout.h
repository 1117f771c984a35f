#pragma once
#include <string_view>
#include <vector>

#include "engine/draw/text/Font.h"
#include "engine/draw/text/TextAnchor.h"
#include "engine/draw/text/TextMarkup.h"

namespace engine {

/// How a text is set. Lengths are in units of the widget or of the world.
struct TextStyle {
    const Font* font = nullptr;
    float size = 14;  // of an em
    float lineSpacing = 1;
    TextAnchor anchor = TextAnchor::upperLeft;
    bool bold = false, italic = false;
    bool wraps = true;     // goes on in the next line where the room ends
    bool hasTags = true;   // see MarkedText
    bool bestFit = false;  // takes the greatest whole size at which the text fits, between the two below
    float leastSize = 10, greatestSize = 40;

    friend bool operator==(const TextStyle&, const TextStyle&) = default;
};

/// A text laid out in a room: which shapes stand where, for every script.
///
/// Text that was put in display order before (see ReadingOrder.h) is shown as it stands.
class TextLayout {
public:
    struct Line {
        int begin, end;  // bytes of the text, without the blanks and the line break at its end
        float left, baseline, width;
    };
    /// One shape. Places are from the lower left corner of the room.
    struct Glyph {
        const FontPart* part;
        std::uint32_t id;
        float size;  // of an em
        Vector2 place;
        int style;     // in `styles`
        float bolder;  // in ems
        bool slanted;
    };

    void lay(std::string_view text, const TextStyle& style, Vector2 room);

    const std::vector<Line>& lines() const { return lines_; }
    const std::vector<Glyph>& glyphs() const { return glyphs_; }
    const std::vector<LetterStyle>& styles() const { return text_.styles; }
    float size() const { return size_; }        // the one that best fit chose
    Vector2 extent() const { return extent_; }  // of the widest line, and of all lines

private:
    struct Run {  // letters that are shaped together
        int begin, end;
        int part, style, level;
        std::uint32_t script;
        int firstShape, endShape;
    };
    struct Shape {
        std::uint32_t id;
        float advance;  // in ems
        Vector2 offset;
    };

    struct LetterRange {
        int begin, end;
        float size;  // of the greatest letter
    };

    void findLevels();
    void findRuns();
    void shape(Run& run);
    float boldness(const Run& run) const;
    void findBreaks();
    float widthOf(int letter) const { return advances_[std::size_t(letter)] * sizeOf(letter); }
    float sizeOf(int letter) const;
    /// False when the text does not fit into the room, or a word had to be torn.
    bool breakIntoLines(Vector2 room);
    bool breakParagraph(int begin, int end, float width);
    void addLine(int begin, int end);
    void place(Vector2 room);
    void orderRuns(const LetterRange& line);
    float placeRun(const Run& run, float x, float baseline);

    TextStyle style_;
    MarkedText text_;
    std::vector<std::uint32_t> codes_;
    std::vector<signed char> levels_;
    std::vector<Run> runs_, lineRuns_;
    std::vector<Shape> shapes_;
    std::vector<float> advances_;  // of each letter, in ems
    std::vector<bool> canBreak_;   // before a letter; empty until a line is too long
    std::vector<LetterRange> ranges_;
    std::vector<Line> lines_;
    std::vector<Glyph> glyphs_;
    int textLength_ = 0;
    float size_ = 0;
    Vector2 extent_;
};

}  // namespace engine
