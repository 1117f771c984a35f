#pragma once
#include <string>

namespace game {

/// Where a file goes that cannot be read and yet must not be lost: "save.unreadable", with a number if that is taken.
std::string nameForUnreadable(const std::string& file);
/// Whether that text was put there before, under any of those names.
bool isKeptAsUnreadable(const std::string& file, const std::string& text);

}  // namespace game
