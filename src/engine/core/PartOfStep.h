#pragma once

namespace engine {

/// How much of the next physics step has passed by the time a frame is drawn, from 0 to 1.
inline float partOfStep = 0;

}  // namespace engine
