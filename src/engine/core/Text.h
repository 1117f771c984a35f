#pragma once
#include <string>
#include <string_view>
#include <vector>

/// Texts are UTF-8. Nothing here depends on the machine's language.
namespace engine {

std::string lowered(std::string_view text);
/// Without the white space around it.
std::string trimmed(std::string_view text);
/// Empty pieces are kept: a text without the separator is one piece.
std::vector<std::string> split(std::string_view text, char separator);

}  // namespace engine
