#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <utility>
#include <vector>

namespace engine {

/// What the command line says about a run of the game.
struct RunOptions {
    bool help = false;
    bool headless = false;
    double seconds = 0;  // of game; 0 goes on until the game ends itself
    int rate = 0;        // frames a second; 0 is as they come
    std::optional<std::uint64_t> seed;
    std::vector<std::pair<std::string, std::string>> settings;
    std::string scene, data, input, record, picture;  // empty when not given

    /// Throws a std::invalid_argument that names the option and says what is wrong.
    static RunOptions parse(const std::vector<std::string>& arguments);
    /// All options, a line each.
    static std::string describe();

    /// Such a run comes out the same each time: on a plain device, with an empty data folder and frames of equal
    /// length.
    bool isRepeatable() const { return headless || !input.empty() || !record.empty(); }
};

}  // namespace engine
