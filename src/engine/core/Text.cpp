/*
 * Helpers for UTF-8 text: changing case, trimming, splitting, replacing, ordering, writing numbers
 * and converting to and from UTF-16. The functions stand alone and return new strings; ICU serves
 * where letters beyond ASCII matter.
 */
#include "engine/core/Text.h"

#include <unicode/coll.h>
#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <algorithm>
#include <charconv>
#include <cmath>
#include <memory>

namespace engine {
namespace {

template <class T>
std::string shortestText(T value) {
    if (std::isnan(value)) return "NaN";
    if (std::isinf(value)) return value > 0 ? "Infinity" : "-Infinity";
    const T size = std::fabs(value);
    // Without a precision, to_chars writes the fewest digits that read back as the same value.
    // Sizes from 1e-5 up to 1e15 are written out, which keeps them within the buffer: 1500 gives
    // "1500", 1e15 gives "1e+15".
    const bool plain = size == 0 || (size >= T(1e-5) && size < T(1e15));
    char text[32];
    return {text,
            std::to_chars(text, std::end(text), value, plain ? std::chars_format::fixed : std::chars_format::scientific)
                .ptr};
}

}  // namespace

std::string lowered(std::string_view text) {
    std::string result(text);
    // Bytes of letters beyond ASCII have the top bit set and are negative as signed chars; without
    // them ICU is not needed.
    const bool plain = std::all_of(text.begin(), text.end(), [](char c) { return static_cast<signed char>(c) >= 0; });
    if (plain) {
        for (char& c : result) c += c >= 'A' && c <= 'Z' ? 'a' - 'A' : 0;
        return result;
    }
    icu::UnicodeString letters;
    const auto source = icu::UnicodeString::fromUTF8(result);
    // Steps by code points, so that a surrogate pair is not split.
    for (int at = 0; at < source.length(); at = source.moveIndex32(at, 1))
        letters.append(u_tolower(source.char32At(at)));
    // toUTF8String appends, so the old text has to go first.
    result.clear();
    return letters.toUTF8String(result);
}

std::string trimmed(std::string_view text) {
    static constexpr const char* blanks = " \t\r\n\v\f";
    const size_t first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos) return {};
    // For "  a b " the first is 2 and the last 4, which gives 3 characters, "a b".
    return std::string(text.substr(first, text.find_last_not_of(blanks) - first + 1));
}

std::vector<std::string> split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    for (;;) {
        const size_t end = text.find(separator);
        // Always one piece more than there are separators: "a,,b" gives "a", "" and "b", and an
        // empty text gives one empty piece.
        pieces.emplace_back(text.substr(0, end));
        if (end == std::string_view::npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

std::string replaced(std::string_view text, std::string_view part, std::string_view other) {
    std::string result;
    // An empty part would be found at 0 for ever, so it changes nothing. What was put in is not
    // searched again: "aa" to "b" turns "aaa" into "ba".
    for (size_t at; !part.empty() && (at = text.find(part)) != std::string_view::npos;) {
        result.append(text.substr(0, at)).append(other);
        text.remove_prefix(at + part.size());
    }
    return result.append(text);
}

int compareTexts(std::string_view a, std::string_view b) {
    UErrorCode error = U_ZERO_ERROR;
    // Made once per thread, on its first call. Without a collator the bytes decide; in both cases
    // only the sign of the result counts.
    thread_local const std::unique_ptr<icu::Collator> order(
        icu::Collator::createInstance(icu::Locale::getRoot(), error));
    return order ? order->compareUTF8(a, b, error) : a.compare(b);
}

// Kept apart from double: widened first, 0.1f would come out as 0.10000000149011612.
std::string toText(float value) { return shortestText(value); }
std::string toText(double value) { return shortestText(value); }

std::u16string toUtf16(std::string_view text) {
    std::u16string units;
    units.reserve(text.size());
    for (size_t at = 0; at < text.size();) {
        const unsigned char first = text[at++];
        if (first < 0x80) {
            units += first;
            continue;
        }
        const int more = first >= 0xF0 ? 3 : first >= 0xE0 ? 2 : 1;
        char32_t letter = first & (0x3F >> more);
        int seen = 0;
        // Stops at the first byte that does not continue the letter, so a letter cut short does
        // not swallow the next one. E2 82 AC gives 2, then 0x82, then 0x20AC.
        for (; seen < more && at < text.size() && (text[at] & 0xC0) == 0x80; ++seen)
            letter = letter << 6 | (text[at++] & 0x3F);
        static constexpr char32_t least[] = {0, 0x80, 0x800, 0x10000};
        // Besides stray and cut bytes this turns down letters written longer than needed: C0 80
        // decodes to 0, below the 0x80 that two bytes must reach.
        if (first < 0xC0 || first >= 0xF8 || seen < more || letter < least[more] || letter > 0x10FFFF) {
            units += u'\uFFFD';
        } else if (letter < 0x10000) {
            units += static_cast<char16_t>(letter);
        } else {
            // 0xD7C0 is 0xD800 less 0x10000 >> 10, which saves a subtraction: 0x1F600 becomes D83D
            // DE00.
            units += static_cast<char16_t>(0xD7C0 + (letter >> 10));
            units += static_cast<char16_t>(0xDC00 + (letter & 0x3FF));
        }
    }
    return units;
}

std::string toUtf8(std::u16string_view units) {
    std::string text;
    text.reserve(units.size() * 2);
    for (size_t at = 0; at < units.size(); ++at) {
        char32_t letter = units[at];
        const bool pair = letter >> 10 == 0xD800 >> 10 && at + 1 < units.size() && units[at + 1] >> 10 == 0xDC00 >> 10;
        if (pair) letter = ((letter - 0xD7C0) << 10) + (units[++at] & 0x3FF);
        int more = letter < 0x80 ? 0 : letter < 0x800 ? 1 : letter < 0x10000 ? 2 : 3;
        static constexpr unsigned char marks[] = {0, 0xC0, 0xE0, 0xF0};
        // The first byte takes the mark and the top bits, the rest six bits each: 0x20AC gives E2,
        // 82, AC.
        text += static_cast<char>(marks[more] | letter >> 6 * more);
        while (more-- > 0) text += static_cast<char>(0x80 | (letter >> 6 * more & 0x3F));
    }
    return text;
}

}  // namespace engine
