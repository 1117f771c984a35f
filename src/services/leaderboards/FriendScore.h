#pragma once
#include <string>

namespace game {

/// Somebody to beat.
struct FriendScore {
    std::string name;
    int score = 0;
};

}  // namespace game
