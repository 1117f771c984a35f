#pragma once
#include <cstdint>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Maths.h"

namespace game::StringExtensions {

/// "(1, 2, 3)"; with fewer numbers it throws.
engine::Vector3 ToVector3(std::string_view text);

std::string EscapeXML(std::string_view text);
std::string UnEscapeXML(std::string_view text);

/// The text as 16-bit units, the low byte of each first. An odd number of bytes is no text and throws.
std::vector<std::uint8_t> StringToBytes(std::string_view text);
std::string BytesToString(std::span<const std::uint8_t> bytes);

}  // namespace game::StringExtensions
