/*
 * Takes XDG_DATA_HOME only if it is an absolute path, otherwise .local/share in HOME, or in the
 * working directory without HOME.
 */
#include "engine/data/DataFolder.h"

#include <cstdlib>

namespace engine {

std::filesystem::path usualDataFolder() {
    const char* data = std::getenv("XDG_DATA_HOME");
    if (data && std::filesystem::path(data).is_absolute()) return std::filesystem::path(data) / "skies";
    const char* home = std::getenv("HOME");
    return std::filesystem::path(home ? home : ".") / ".local/share/skies";
}

}  // namespace engine
