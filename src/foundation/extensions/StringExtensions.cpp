/*
 * Turns texts into vectors, XML-escaped texts and bytes, and back from the last two. The functions
 * share no state beyond the constant entity table, which serves both directions of the XML
 * conversion. Malformed vectors and byte runs of odd length throw, while unknown entities pass
 * through unchanged.
 */
#include "foundation/extensions/StringExtensions.h"

#include <algorithm>
#include <stdexcept>
#include <utility>

#include "engine/core/Text.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game::StringExtensions {
namespace {

constexpr std::pair<char, std::string_view> kEntities[] = {
    {'\'', "&apos;"}, {'"', "&quot;"}, {'>', "&gt;"}, {'<', "&lt;"}, {'&', "&amp;"}};

}  // namespace

engine::Vector3 ToVector3(std::string_view text) {
    std::string plain = engine::trimmed(text);
    // With brackets as commas, "(1, 2, 3)" becomes ",1, 2, 3,". The numbers are then pieces 1 to
    // 3, behind the empty piece 0, which is why at least four pieces are needed. A piece that is
    // no number reads as 0 and does not throw.
    std::ranges::replace_if(
        plain, [](char c) { return c == '(' || c == ')'; }, ',');
    const std::vector<std::string> pieces = engine::split(plain, ',');
    if (pieces.size() < 4) throw std::invalid_argument("not a vector: " + std::string(text));
    return {MathfExtensions::parseFloat(pieces[1]), MathfExtensions::parseFloat(pieces[2]),
            MathfExtensions::parseFloat(pieces[3])};
}

std::string EscapeXML(std::string_view text) {
    std::string escaped;
    for (char c : text) {
        const auto entity = std::ranges::find(kEntities, c, &std::pair<char, std::string_view>::first);
        if (entity == std::end(kEntities))
            escaped += c;
        else
            escaped += entity->second;
    }
    return escaped;
}

// One pass from left to right that never reads its own output again: "&amp;lt;" becomes "&lt;" and
// not "<".
std::string UnEscapeXML(std::string_view text) {
    std::string plain;
    while (!text.empty()) {
        const auto entity = std::ranges::find_if(kEntities, [&](const auto& e) { return text.starts_with(e.second); });
        const bool found = entity != std::end(kEntities);
        plain += found ? entity->first : text[0];
        text.remove_prefix(found ? entity->second.size() : 1);
    }
    return plain;
}

std::vector<std::uint8_t> StringToBytes(std::string_view text) {
    std::vector<std::uint8_t> bytes;
    for (char16_t unit : engine::toUtf16(text)) {
        // The cast keeps the low eight bits, so the unit 0x20AC is stored as AC 20.
        bytes.push_back(std::uint8_t(unit));
        bytes.push_back(std::uint8_t(unit >> 8));
    }
    return bytes;
}

std::string BytesToString(std::span<const std::uint8_t> bytes) {
    // This check also keeps bytes[i + 1] below within range.
    if (bytes.size() % 2) throw std::invalid_argument("half a letter at the end of a text of 16-bit units");
    std::u16string units;
    for (size_t i = 0; i < bytes.size(); i += 2) units += char16_t(bytes[i] | bytes[i + 1] << 8);
    return engine::toUtf8(units);
}

}  // namespace game::StringExtensions
