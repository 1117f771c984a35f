#pragma once
#include <string>
#include <string_view>

namespace game {

/// When a wait began, by that key of the player store. A start that lies in the future was written by a clock that was
/// ahead: it counts as now.
std::string startTimeForKey(std::string_view key);

}  // namespace game
