#pragma once
#include <string>

#include "engine/services/Adverts.h"

namespace game {

/// Counts adverts.
struct GameAdTracker {
    static void TrackAdShow(engine::AdvertFormat format, bool success, const std::string& placement);
};

}  // namespace game
