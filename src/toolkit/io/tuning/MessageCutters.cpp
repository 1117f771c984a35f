/*
 * Puts the reads of a byte stream together into whole messages, either by a length in front or by
 * the braces of JSON. Both cutters keep an unfinished rest in gathered_ between calls, and once
 * isLost_ is set they ignore all further bytes.
 */
#include "toolkit/io/tuning/MessageCutters.h"

#include <cctype>
#include <cstdint>
#include <utility>

#include "toolkit/io/net/LittleEndian.h"

namespace Tessera {

std::string LengthCutter::withLength(const std::string& message) {
    std::string bytes;
    appendBytes(bytes, std::uint32_t(message.size()));
    return bytes + message;
}

std::vector<std::string> LengthCutter::cut(std::string_view bytes) {
    std::vector<std::string> messages;
    if (isLost_) return messages;
    gathered_ += bytes;
    std::string_view rest = gathered_;
    while (rest.size() >= sizeof(std::uint32_t)) {
        // The length is taken from a copy, so that it stays in rest while its body is incomplete.
        // With 3, 0, 0, 0, a, b, c, 5, 0 gathered, "abc" comes out and two bytes remain.
        std::string_view body = rest;
        const auto length = takeValue<std::uint32_t>(body);
        isLost_ = length > kLongestTuningMessage;
        if (isLost_) messages.emplace_back();
        if (isLost_ || body.size() < length) break;
        messages.emplace_back(takeBytes(body, length));
        rest = body;
    }
    gathered_.erase(0, gathered_.size() - rest.size());
    return messages;
}

std::vector<std::string> JsonCutter::cut(std::string_view bytes) {
    std::vector<std::string> messages;
    for (const char sign : bytes) {
        if (isLost_) break;
        if (depth_ == 0 && std::isspace(static_cast<unsigned char>(sign))) continue;
        gathered_ += sign;
        // follow() stands first, as it must see each sign to keep its state.
        const bool isWhole = follow(sign) || gathered_ == kRequest;
        isLost_ = gathered_.size() > kLongestTuningMessage ||
                  !(gathered_.starts_with('{') || kRequest.starts_with(gathered_));
        if (isWhole || isLost_) messages.push_back(std::exchange(gathered_, {}));
    }
    return messages;
}

bool JsonCutter::follow(char sign) {
    if (depth_ == 0 && sign != '{') return false;
    // A sign after a backslash is passed over, so an escaped quote does not end the text. Braces
    // in text do not count either: {"a":"}"} closes at its last sign.
    if (std::exchange(isEscaped_, false)) return false;
    if (sign == '"') inText_ = !inText_;
    isEscaped_ = inText_ && sign == '\\';
    if (inText_) return false;
    if (sign == '{') ++depth_;
    return sign == '}' && --depth_ == 0;
}

}  // namespace Tessera
