#pragma once
#include "engine/core/Maths.h"

namespace game::ColorUtilities {

/// Each from 0 to 255.
inline engine::Color FromRGBCode(int r, int g, int b, int a) {
    return {float(r) / 255, float(g) / 255, float(b) / 255, float(a) / 255};
}

}  // namespace game::ColorUtilities
