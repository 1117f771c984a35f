#pragma once
#include <cstdint>

#include "engine/core/Maths.h"

namespace engine {

/// The one source of chance for looks. What must come out the same for every player draws from a keyed stream instead.
struct Random {
    static void seed(std::uint64_t seed);
    static std::uint32_t bits();
    /// 0 to 1, both included.
    static float value();
    static float range(float least, float most);
    /// `end` is not included; an empty range gives `least`.
    static int range(int least, int end);
    static Vector3 insideUnitSphere();
    static Vector3 onUnitSphere();
    static Vector2 insideUnitCircle();
};

}  // namespace engine
