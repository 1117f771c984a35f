#pragma once
#include "engine/core/Component.h"

namespace game {

/// Stands in for the calendar of daily missions: so far only what the menu tells it.
class DailyMissionsPanel : public Component {
public:
    bool openOnLastDisplayedMission = false;
};

}  // namespace game
