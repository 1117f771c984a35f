#pragma once
#include <string>

#include "config/EnvironmentController.h"

namespace game {

/// What the makers can switch from afar. Nothing is fetched: every question gets its default, unless a setting of the
/// same name is given to try it out.
struct GameOnlineParameter {
    static int GetInt(const std::string& key, int standard) {
        return EnvironmentController::stringForKey(key).empty() ? standard : EnvironmentController::intForKey(key);
    }
    static bool GetBool(const std::string& key, bool standard) {
        return EnvironmentController::stringForKey(key).empty() ? standard : EnvironmentController::boolForKey(key);
    }
};

}  // namespace game
