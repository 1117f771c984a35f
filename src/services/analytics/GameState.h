#pragma once
#include <string>

namespace game {

/// How the run stands, for the log.
struct GameState {
    static std::string ToString();
};

}  // namespace game
