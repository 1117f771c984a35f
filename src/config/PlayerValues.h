#pragma once
#include <string>
#include <string_view>

namespace game {

/// What the player's store keeps by key, for those who stand below it. Without a store in the scene nothing is kept.
struct PlayerValues {
    std::string (*stringForKey)(std::string_view key, std::string_view standard);
    void (*setStringForKey)(std::string_view key, std::string_view text);
    float (*floatForKey)(std::string_view key, float standard);
    void (*setFloatForKey)(std::string_view key, float value);
};

/// The store fills it in before `main` begins.
inline constinit PlayerValues playerValues{};

}  // namespace game
