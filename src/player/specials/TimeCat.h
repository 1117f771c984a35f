#pragma once
#include "engine/core/PerRun.h"

namespace game {

/// The wingman that slows time down. Without it the factor is 1.
class TimeCat {
public:
    static inline engine::PerRun<float> currentTimeFactor{1.0f};
};

}  // namespace game
