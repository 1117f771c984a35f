/*
 * Compares texts piece by piece, with runs of digits taken as numbers. Both texts are split into
 * parts, and the first pair that differs decides, by value if both are whole numbers and otherwise
 * as text.
 */
#include "foundation/collections/NaturalStringComparer.h"

#include <algorithm>
#include <charconv>
#include <optional>
#include <string>
#include <vector>

#include "engine/core/Text.h"

namespace game {
namespace {

/// "file10b" is "file", "10" and "b".
std::vector<std::string> naturalParts(std::string_view text) {
    // Starting with a text part, even an empty one, keeps numbers at odd places: "10a" gives "",
    // "10" and "a".
    std::vector<std::string> parts(1);
    bool inNumber = false;
    for (const char c : text) {
        if (c == ' ') continue;
        if ((c >= '0' && c <= '9') != inNumber) {
            inNumber = !inNumber;
            parts.emplace_back();
        }
        parts.back() += c;
    }
    // Lets "file10" meet "file10b" with "" against "b".
    if (inNumber) parts.emplace_back();
    return parts;
}

// Gives nothing for an empty part or a number too large for int, which are then compared as text.
std::optional<int> wholeValue(const std::string& text) {
    int number = 0;
    const char* end = text.data() + text.size();
    const auto [stop, error] = std::from_chars(text.data(), end, number);
    return error == std::errc() && stop == end ? std::optional(number) : std::nullopt;
}

}  // namespace

int NaturalStringComparer::Compare(std::string_view x, std::string_view y) {
    const std::vector<std::string> xs = naturalParts(x), ys = naturalParts(y);
    const auto [a, b] = std::ranges::mismatch(xs, ys);
    if (a == xs.end() || b == ys.end()) return (ys.size() > xs.size()) - (ys.size() < xs.size());
    const auto m = wholeValue(*a), n = wholeValue(*b);
    return m && n ? (*m > *n) - (*m < *n) : engine::compareTexts(*a, *b);
}

}  // namespace game
