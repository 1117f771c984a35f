#pragma once
#include <optional>
#include <string>
#include <string_view>

namespace engine {

std::string toBase64(std::string_view bytes);
/// Nothing unless the whole text is of that form. White space does not count.
std::optional<std::string> fromBase64(std::string_view text);

}  // namespace engine
