#pragma once
#include <cstdint>
#include <memory>
#include <mutex>
#include <vector>

#include "engine/sound/Waveform.h"

namespace engine {

/// Adds up all that plays. The device's thread may mix while the game's thread starts, changes and stops voices.
class Mixer {
public:
    using Voice = uint32_t;  // 0 is none

    struct Sound {
        float left = 1, right = 1;
        float pitch = 1;
        bool loop = false;
    };

    explicit Mixer(int rate = 44100);
    ~Mixer();

    int rate() const { return rate_; }

    /// Throws std::runtime_error when the wave cannot be decoded.
    Voice play(std::shared_ptr<const Waveform> wave, const Sound& sound, int64_t fromFrame = 0);
    /// The voice fades away in a few milliseconds, so that nothing clicks.
    void stop(Voice voice);
    /// Volumes glide to their new value.
    void change(Voice voice, const Sound& sound);
    bool isPlaying(Voice voice) const;
    /// In samples of the clip; 0 when the voice has ended.
    int64_t position(Voice voice) const;

    /// Writes the next `frames` of everything to `stereo`.
    void mix(float* stereo, int frames);
    /// Lets the same time pass unheard.
    void skip(int frames);
    /// What is left of everything because it would have been too loud together; 1 is all.
    float headroom() const;

private:
    struct Slot;

    Slot* find(Voice voice) const;
    void limit(float* stereo, int frames);

    const int rate_;
    mutable std::mutex lock_;
    std::vector<std::unique_ptr<Slot>> slots_;
    uint32_t started_ = 0;
    float headroom_ = 1;
};

}  // namespace engine
