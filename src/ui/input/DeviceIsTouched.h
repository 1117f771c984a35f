#pragma once
#include "engine/data/PlatformFacts.h"

namespace game {

/// A phone or a tablet. A television may run the same system, and has only controllers.
inline bool deviceIsTouched() { return platformFacts().isMobile() && !platformFacts().television; }

}  // namespace game
