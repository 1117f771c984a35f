#pragma once
#include <string>

namespace game {

/// Where a file goes that cannot be read and yet must not be lost: "save.unreadable", with a number if that is taken.
std::string nameForUnreadable(const std::string& file);

}  // namespace game
