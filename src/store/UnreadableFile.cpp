#include "store/UnreadableFile.h"

#include <filesystem>

namespace game {

std::string nameForUnreadable(const std::string& file) {
    std::string aside = file + ".unreadable";
    for (int number = 2; std::filesystem::exists(aside); ++number)
        aside = file + ".unreadable" + std::to_string(number);
    return aside;
}

}  // namespace game
