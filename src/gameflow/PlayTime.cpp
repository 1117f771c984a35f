/*
 * Keeps a clock that leaves out pauses, by adding up their length and taking it off the engine's
 * time. The waits and changes below build on it and make up for whatever a pause took from them.
 */
#include "gameflow/PlayTime.h"

#include <algorithm>

#include "engine/core/PerRun.h"

namespace game {

namespace {

PerRun<double> paused{0.0};  // seconds of all pauses
// The last frame that was a pause, -1 before the first.
PerRun<std::int64_t> pausedFrame{-1};

Routine doAfterPlay(float time, std::function<void()> step) {
    co_await secondsOfPlay(time);
    step();
}

Routine change(float time, std::function<void(float)> action, std::function<void()> completion) {
    const double start = playTime();
    for (float part = 0; part < 1;) {
        // A time of 0 or less goes straight to 1, which also avoids dividing by it.
        part = time > 0 ? std::min(float(playTime() - start) / time, 1.0f) : 1;
        action(part);
        co_await secondsOfPlay(0);
    }
    if (completion) completion();
}

}  // namespace

double playTime() { return Time::now - *paused; }

// The frame before counts too, as the asker may run before this frame's pause is counted.
bool playStandsStill() { return *pausedFrame >= Time::frame - 1; }

// Must run once in each frame of a pause; a second call would take its time off twice.
void countPause() {
    *paused += double(Time::delta);
    pausedFrame = Time::frame;
}

Routine secondsOfPlay(float time) {
    constexpr double kHair = 1e-4;
    double rest = time;
    do {
        const double before = *paused;
        co_await seconds(rest);
        // If half a second of a wait of 2 falls into a pause, another half second is waited.
        rest = *paused - before;  // what a pause has taken away is still to come
    } while (rest > kHair || *pausedFrame == Time::frame);
}

RoutineHandle afterPlay(Component& host, float time, std::function<void()> step) {
    if (time > 0.001f) return host.run(doAfterPlay(time, std::move(step)));
    step();
    return {};
}

RoutineHandle changeInPlay(Component& host, float time, std::function<void(float)> action,
                           std::function<void()> completion) {
    return host.run(change(time, std::move(action), std::move(completion)));
}

}  // namespace game
