#pragma once
#include "engine/core/Component.h"

namespace engine {

/// Where the ears are. Only sources that are `positional` care.
class AudioListener : public Component {};

}  // namespace engine
