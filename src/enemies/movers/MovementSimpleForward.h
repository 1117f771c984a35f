#pragma once
#include "enemies/movers/Movement.h"

namespace game {

/// Straight on.
class MovementSimpleForward : public Movement {};

}  // namespace game
