#pragma once
#include <cstdint>
#include <vector>

namespace engine {

/// What a clip sounds like: samples in memory, or a long piece that stays packed and is decoded while it plays.
struct Waveform {
    int rate = 44100;
    int channels = 1;                   // 1 or 2
    int64_t frames = 0;                 // samples of one channel
    std::vector<int16_t> samples;       // left, right, left, ...; without them and `packed` it is silent
    std::vector<unsigned char> packed;  // the OGG file

    double seconds() const { return double(frames) / rate; }

    /// From what an OGG or WAV file holds. Throws std::runtime_error that says what is wrong with it.
    static Waveform decode(std::vector<unsigned char> file);
};

}  // namespace engine
