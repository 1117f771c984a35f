#pragma once
#include "engine/core/Component.h"

namespace game {

/// A wait of at least one frame that stands still while the game is paused. The engine's clock runs on in a pause, so
/// whatever becomes dangerous after a while waits with this.
Routine secondsOfPlay(float time);

}  // namespace game
