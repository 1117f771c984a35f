#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

namespace engine {

/// Text of a right-to-left language with the letters as they stand from left to right, the Arabic ones joined, line by
/// line. Text that is so already comes back as it is.
std::string inDisplayOrder(std::string_view text);

/// For each letter of a paragraph an even number where it reads from the left, an odd one where it reads from the
/// right. Its first word says which way the whole reads. What is in display order reads from the left.
void findReadingLevels(std::span<const std::uint32_t> letters, std::span<signed char> levels);

/// Arabic in its joined forms only occurs in text that is in display order.
bool isJoinedForm(std::uint32_t letter);

}  // namespace engine
