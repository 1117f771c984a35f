/*
 * Adds up real time over any number of starts and stops and reports what has come in since the
 * last check.
 */
#include "foundation/debug/QZStopwatch.h"

#include <utility>

#include "engine/core/Log.h"

namespace Tessera {

void QZStopwatch::Start() {
    // Saves the stretch under way before its starting point is overwritten.
    Stop();
    started = Clock::now();
    running = true;
    lastElapsedMilliseconds = 0;
}

void QZStopwatch::Stop() {
    // Must precede clearing the flag, or the current stretch would be lost.
    passed = measured();
    running = false;
}

void QZStopwatch::Reset() { *this = QZStopwatch(false); }

std::int64_t QZStopwatch::ElapsedSinceLastCheck() {
    const std::int64_t now = std::chrono::duration_cast<std::chrono::milliseconds>(measured()).count();
    return now - std::exchange(lastElapsedMilliseconds, now);
}

void QZStopwatch::Mark(const std::string& identifier) {
    const std::string elapsed = std::to_string(ElapsedSinceLastCheck());
    engine::log::info(identifier.empty() ? elapsed : identifier + " = " + elapsed);
}

}  // namespace Tessera
