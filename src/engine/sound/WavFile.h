#pragma once
#include <cstdio>
#include <string>
#include <vector>

#include "engine/sound/Waveform.h"

namespace engine {

/// Whole numbers of 8, 16, 24 or 32 bits, or floats of 32. Throws std::runtime_error.
Waveform readWav(const std::vector<unsigned char>& file);

/// Writes stereo sound of 16 bits as it comes in.
class WavWriter {
public:
    /// Throws std::runtime_error when the file cannot be made.
    WavWriter(const std::string& path, int rate);
    ~WavWriter();
    WavWriter(const WavWriter&) = delete;
    WavWriter& operator=(const WavWriter&) = delete;

    void write(const float* stereo, int frames);

private:
    void writeHeader();

    std::FILE* file_;
    int rate_;
    uint32_t bytes_ = 0;
};

}  // namespace engine
