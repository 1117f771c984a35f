#include "engine/core/Text.h"

#include <unicode/uchar.h>
#include <unicode/unistr.h>

#include <algorithm>

namespace engine {

std::string lowered(std::string_view text) {
    std::string result(text);
    const bool plain = std::all_of(text.begin(), text.end(), [](char c) { return static_cast<signed char>(c) >= 0; });
    if (plain) {
        for (char& c : result) c += c >= 'A' && c <= 'Z' ? 'a' - 'A' : 0;
        return result;
    }
    icu::UnicodeString letters;
    const auto source = icu::UnicodeString::fromUTF8(result);
    for (int at = 0; at < source.length(); at = source.moveIndex32(at, 1)) letters.append(u_tolower(source.char32At(at)));
    result.clear();
    return letters.toUTF8String(result);
}

std::string trimmed(std::string_view text) {
    static constexpr const char* blanks = " \t\r\n\v\f";
    const size_t first = text.find_first_not_of(blanks);
    if (first == std::string_view::npos) return {};
    return std::string(text.substr(first, text.find_last_not_of(blanks) - first + 1));
}

std::vector<std::string> split(std::string_view text, char separator) {
    std::vector<std::string> pieces;
    for (;;) {
        const size_t end = text.find(separator);
        pieces.emplace_back(text.substr(0, end));
        if (end == std::string_view::npos) return pieces;
        text.remove_prefix(end + 1);
    }
}

}  // namespace engine
