#pragma once
#include <cstdint>

namespace engine {

/// The clocks of the running world. Game time stands still while `scale` is 0; real time goes on.
struct Time {
    static inline double now = 0;         // game seconds since the start
    static inline double real = 0;        // seconds since the start, whatever the scale
    static inline double sceneStart = 0;  // game time at which the scene was loaded
    static inline float delta = 0;        // game seconds since the last frame; in a physics step, the step
    static inline float realDelta = 0;
    static inline float scale = 1;
    static inline std::int64_t frame = 0;

    static double sinceSceneLoaded() { return now - sceneStart; }
    static constexpr float kStep = 0.02f;  // game seconds between physics steps
};

}  // namespace engine
