#pragma once
#include "engine/core/PerRun.h"

namespace game {

/// Sorts players into groups by how they play.
struct SegmentController {
    static inline engine::PerRun<int> highscore;

    static void achievedNewHighscore(int score) { highscore = score; }
};

}  // namespace game
