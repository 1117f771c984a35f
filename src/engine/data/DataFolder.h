#pragma once
#include <filesystem>

namespace engine {

/// Where the running game keeps its own files. A developer action empties it, but for names that begin with a dot.
const std::filesystem::path& dataFolder();

/// The folder of this player, if the run names no other: the desktop's place for such data.
std::filesystem::path usualDataFolder();

}  // namespace engine
