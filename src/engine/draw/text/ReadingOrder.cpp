/*
 * Finds which way letters read and, for text that is to be shown as it stands, puts them in
 * display order. Both ways in share the same test, which leaves text alone when it has no
 * right-to-left letters or already holds joined Arabic. `inDisplayOrder` decodes UTF-8 line by
 * line, orders each line by itself and encodes it again, while `findReadingLevels` only reports
 * levels and leaves the letters as they are.
 */
#include "engine/draw/text/ReadingOrder.h"

#include <fribidi/fribidi.h>
#include <unicode/utf8.h>

#include <algorithm>
#include <new>

#include "engine/core/Text.h"

namespace engine {

namespace {

bool isRightToLeft(std::uint32_t letter) {
    return letter >= 0x590 && (letter <= 0x8ff || (letter >= 0xfb1d && letter <= 0xfefc));
}

bool needsOrder(std::span<const std::uint32_t> letters) {
    return std::any_of(letters.begin(), letters.end(), isRightToLeft) &&
           std::none_of(letters.begin(), letters.end(), isJoinedForm);
}

// `levels` must be as long as `letters`. The library writes the direction it settled on into
// `direction`, which is a copy here.
void findLevels(std::span<const std::uint32_t> letters, std::span<signed char> levels, FriBidiParType direction) {
    const int count = int(letters.size());
    std::vector<FriBidiCharType> types(letters.size());
    std::vector<FriBidiBracketType> brackets(letters.size());
    fribidi_get_bidi_types(letters.data(), count, types.data());
    fribidi_get_bracket_types(letters.data(), count, types.data(), brackets.data());
    // The result is the highest level plus one, so zero can only mean failure.
    if (!fribidi_get_par_embedding_levels_ex(types.data(), brackets.data(), count, &direction, levels.data()))
        throw std::bad_alloc();
}

void putInOrder(std::vector<std::uint32_t>& letters) {
    const int count = int(letters.size());
    std::vector<FriBidiLevel> levels(letters.size());
    std::vector<FriBidiCharType> types(letters.size());
    std::vector<FriBidiArabicProp> joins(letters.size());
    findLevels(letters, levels, FRIBIDI_PAR_RTL);
    fribidi_get_bidi_types(letters.data(), count, types.data());
    fribidi_get_joining_types(letters.data(), count, joins.data());
    // Joining turns the joining types into the form of each letter, which shaping then reads. Both
    // look at neighbours in reading order, so the line is reordered last.
    fribidi_join_arabic(types.data(), count, levels.data(), joins.data());
    const FriBidiFlags flags = FRIBIDI_FLAGS_DEFAULT | FRIBIDI_FLAGS_ARABIC;
    fribidi_shape(flags, levels.data(), count, joins.data(), letters.data());
    if (!fribidi_reorder_line(flags, types.data(), count, 0, FRIBIDI_PAR_RTL, levels.data(), letters.data(), nullptr))
        throw std::bad_alloc();
    std::erase(letters, FRIBIDI_CHAR_FILL);  // where two letters became one
}

}  // namespace

// The second range stops short of 0xfeff, the byte order mark, which is no letter.
bool isJoinedForm(std::uint32_t letter) {
    return (letter >= 0xfb50 && letter <= 0xfdff) || (letter >= 0xfe70 && letter <= 0xfefc);
}

void findReadingLevels(std::span<const std::uint32_t> letters, std::span<signed char> levels) {
    std::fill(levels.begin(), levels.end(), 0);
    // Here the first letter with a clear direction decides for the paragraph, whereas `putInOrder`
    // always takes right to left.
    if (needsOrder(letters)) findLevels(letters, levels, FRIBIDI_PAR_ON);
}

std::string inDisplayOrder(std::string_view text) {
    std::string result;
    std::vector<std::uint32_t> line;
    const auto endLine = [&] {
        if (needsOrder(line)) putInOrder(line);
        for (std::uint32_t letter : line) {
            char bytes[4];
            int length = 0;
            U8_APPEND_UNSAFE(bytes, length, letter);
            result.append(bytes, std::size_t(length));
        }
        line.clear();
    };
    for (int at = 0; at < int(text.size());) {
        UChar32 letter;
        // Bytes that are no valid UTF-8 become U+FFFD, so each letter in `line` can be encoded
        // without a check.
        U8_NEXT_OR_FFFD(text.data(), at, int(text.size()), letter);
        if (letter != '\n') {
            line.push_back(std::uint32_t(letter));
            continue;
        }
        endLine();
        result += '\n';
    }
    // The last line has no line break to end it. After a final one it is empty and adds nothing.
    endLine();
    return result;
}

}  // namespace engine
