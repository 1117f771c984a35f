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
/// As in a dictionary: below 0 when `a` comes first.
int compareTexts(std::string_view a, std::string_view b);
/// With every `part` turned into `other`.
std::string replaced(std::string_view text, std::string_view part, std::string_view other);

/// The fewest digits that read back as the same number.
std::string toText(float value);
std::string toText(double value);

/// The text as 16-bit units, and back again unchanged: half of a pair that stands alone comes through, too.
/// Bytes that are no text become U+FFFD.
std::u16string toUtf16(std::string_view text);
std::string toUtf8(std::u16string_view units);

}  // namespace engine
