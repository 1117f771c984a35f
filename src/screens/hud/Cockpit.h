#pragma once
#include "engine/core/PerRun.h"

namespace game {

/// The instruments beside the play area on screens that are wider than tall.
class Cockpit {
public:
    static inline engine::PerRun<bool> visible;
};

}  // namespace game
