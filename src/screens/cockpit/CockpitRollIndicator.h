#pragma once
#include "engine/core/Component.h"

namespace game {

/// Marks the small plane of the cockpit that banks with the ship.
class CockpitRollIndicator : public Component {};

}  // namespace game
