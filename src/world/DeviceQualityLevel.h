#pragma once
#include "engine/data/Enum.h"

namespace game {

/// How much a device can show. `Off` is for explosions only.
ENUM(DeviceQualityLevel, Low, Medium, High, Off);

}  // namespace game
