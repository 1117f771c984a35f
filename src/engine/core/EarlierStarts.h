#pragma once

namespace engine {

/// Seconds of game before this start, in a run whose player quits and comes back: the log's clock goes on.
inline double secondsOfEarlierStarts = 0;

}  // namespace engine
