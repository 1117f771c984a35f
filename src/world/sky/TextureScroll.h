#pragma once
#include <cmath>

#include "engine/core/Maths.h"
#include "engine/core/Time.h"

namespace game {

/// Where a repeating picture lies one frame later. It stays between -1 and 1, where numbers are fine enough.
inline engine::Vector2 scrolled(engine::Vector2 offset, float xSpeed, float ySpeed) {
    return {std::fmod(offset.x + xSpeed * engine::Time::delta, 1.0f),
            std::fmod(offset.y + ySpeed * engine::Time::delta, 1.0f)};
}

}  // namespace game
