#pragma once
#include <string>
#include <string_view>

namespace game {

/// Where a wait keeps when it began.
struct StartTimeStore {
    std::string (*read)(std::string_view key);
    void (*write)(std::string_view key, std::string_view text);
};
extern const StartTimeStore kPlayerStore, kPreferences;

/// A wait begins now. It is kept as the player's local time, and beside it as UTC, which doesn't jump when he travels
/// or summer ends.
void storeStartTime(std::string_view key, const StartTimeStore& store = kPlayerStore);

/// When a wait began, by the clock that now hangs on the player's wall. UTC counts only beside the local time that it
/// was stored with: some store that alone. A start that lies in the future was written by a clock that was ahead: it
/// counts as now.
std::string startTimeForKey(std::string_view key, const StartTimeStore& store = kPlayerStore);

}  // namespace game
