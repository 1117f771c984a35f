#pragma once
#include "engine/data/Enum.h"

namespace game {

ENUM(PilotVariant, Normal, Gold);

}  // namespace game
