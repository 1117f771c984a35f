#pragma once
#include <cstdint>
#include <string_view>
#include <vector>

#include "engine/core/Maths.h"

namespace engine {

/// How a part of a text differs from the rest of it.
struct LetterStyle {
    Color color;
    bool hasColor = false;
    float size = 0;  // 0 is the text's own
    bool bold = false, italic = false;
    friend bool operator==(const LetterStyle&, const LetterStyle&) = default;
};

/// A text without its tags: the letters, where each stands in the source, and its style.
///
/// Tags are <color=#ff8800> (also with two digits for alpha, or a name such as red), <size=20>, <b> and <i>, each ended
/// by </color> and so on. All else between < and > is text.
class MarkedText {
public:
    struct Letter {
        char32_t code;
        int source;  // the byte at which it begins
        int style;   // in `styles`
    };
    std::vector<Letter> letters;
    std::vector<LetterStyle> styles;  // the first is the plain one

    void read(std::string_view source, bool withTags);

private:
    struct Open {
        char tag;  // its first letter
        int styleBefore;
    };
    bool readTag(std::string_view tag);
    int styleNumber(const LetterStyle& style);

    std::vector<Open> open_;
    int style_ = 0;
};

/// "#ff8800", "#ff8800cc", or one of some twenty names in any letter case. False, and no change, for all else.
bool readColor(std::string_view text, Color& color);

}  // namespace engine
