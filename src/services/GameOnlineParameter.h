#pragma once
#include <string_view>

namespace game {

/// What the makers can switch from afar. Nothing is fetched: every question gets its default.
struct GameOnlineParameter {
    static bool GetBool(std::string_view, bool standard) { return standard; }
};

}  // namespace game
