#pragma once
#include <optional>
#include <string>
#include <string_view>

#include "foundation/collections/JsonValue.h"

namespace game {

class VJJSONParser {
public:
    /// The first value in the text; what follows it is not looked at. `success` is false when it is no JSON.
    static JsonValue JsonDecode(std::optional<std::string_view> text, bool& success);
    /// None when there is a number in it that JSON cannot write.
    static std::optional<std::string> JsonEncode(const JsonValue& value);
};

}  // namespace game
