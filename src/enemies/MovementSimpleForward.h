#pragma once
#include "enemies/Movement.h"

namespace game {

/// Straight on.
class MovementSimpleForward : public Movement {};

}  // namespace game
