/*
 * Turns bytes into Base64 text and back. Both ways push their input into the low end of a buffer
 * and take groups out from above, with count telling how many bits still wait.
 */
#include "engine/core/Base64.h"

#include <cstdint>

namespace engine {
namespace {
constexpr std::string_view base64Letters = "ABCDEFGHIJKLMNOPQRSTUVWXYZabcdefghijklmnopqrstuvwxyz0123456789+/";
}

std::string toBase64(std::string_view bytes) {
    std::string text;
    uint32_t bits = 0;
    int count = 0;  // of the bits that are not written yet
    for (const unsigned char byte : bytes) {
        bits = bits << 8 | byte;
        // "M" is 77: its upper six bits give 19, "T", and the two left over are filled up to 16,
        // "Q", so the text is "TQ==".
        for (count += 8; count >= 6; count -= 6) text += base64Letters[bits >> (count - 6) & 63];
    }
    if (count) text += base64Letters[bits << (6 - count) & 63];
    text.append((4 - text.size() % 4) % 4, '=');
    return text;
}

std::optional<std::string> fromBase64(std::string_view text) {
    std::string bytes;
    uint32_t bits = 0;
    int count = 0, letters = 0, padding = 0;
    for (const char letter : text) {
        if (std::string_view(" \t\r\n").find(letter) != std::string_view::npos) continue;
        ++letters;
        if (letter == '=') {
            ++padding;
            continue;
        }
        const size_t value = base64Letters.find(letter);
        if (value == std::string_view::npos || padding) return {};
        bits = bits << 6 | uint32_t(value);
        if ((count += 6) >= 8) bytes += static_cast<char>(bits >> (count -= 8));
    }
    // Bits left over must be zero, so "TR==" is refused although its first eight bits also make
    // "M".
    const bool whole = letters % 4 == 0 && padding <= 2 && (bits & ((1u << count) - 1)) == 0;
    return whole ? std::optional(bytes) : std::nullopt;
}

}  // namespace engine
