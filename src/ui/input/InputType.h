#pragma once
#include "engine/data/Enum.h"

namespace game {

/// The family of device that the player used last.
ENUM(InputType, MouseOrTouch, Keyboard, Controller);

}  // namespace game
