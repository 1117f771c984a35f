#pragma once
#include <chrono>
#include <optional>
#include <string>
#include <string_view>

namespace game {

/// What the player's own clock on the wall shows.
using LocalTime = std::chrono::local_seconds;

LocalTime toLocalTime(std::chrono::system_clock::time_point utc);

/// The form in which the player store keeps times, on every device: "yyyy-MM-dd HH:mm:ss".
std::string timeText(LocalTime time);
/// "yyyy-MM-dd"
std::string dateText(LocalTime time);
/// In a pattern of strftime; its names of days and months are English.
std::string formattedTime(LocalTime time, const char* pattern);
/// Also a date alone. Nothing if it is no such time.
std::optional<LocalTime> parseLocalTime(std::string_view text);

}  // namespace game
