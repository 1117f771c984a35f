#pragma once
#include <string_view>

namespace game {

/// Puts "item2" before "item10". Blanks do not count.
struct NaturalStringComparer {
    /// Below 0 when `x` comes first.
    static int Compare(std::string_view x, std::string_view y);
    bool operator()(std::string_view x, std::string_view y) const { return Compare(x, y) < 0; }
};

}  // namespace game
