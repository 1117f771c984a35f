#pragma once
#include "engine/core/PerRun.h"

namespace engine {

/// Frames a second while the game is filmed: each lasts as long in the game, however long it really takes. 0 is off.
inline PerRun<int> captureRate;

}  // namespace engine
