#pragma once
#include "engine/core/Component.h"

namespace game {

/// Marks a pilot's head on the ship.
class CharacterHead : public Component {};

}  // namespace game
