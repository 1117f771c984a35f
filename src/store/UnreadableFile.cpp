#include "store/UnreadableFile.h"

#include <filesystem>

#include "engine/data/Files.h"

namespace game {

namespace {
std::string unreadableName(const std::string& file, int number) {
    return file + ".unreadable" + (number > 1 ? std::to_string(number) : "");
}
}  // namespace

std::string nameForUnreadable(const std::string& file) {
    int number = 1;
    while (std::filesystem::exists(unreadableName(file, number))) ++number;
    return unreadableName(file, number);
}

bool isKeptAsUnreadable(const std::string& file, const std::string& text) {
    for (int number = 1; const auto kept = engine::files::read(unreadableName(file, number)); ++number)
        if (*kept == text) return true;
    return false;
}

}  // namespace game
