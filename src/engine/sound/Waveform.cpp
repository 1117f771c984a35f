/*
 * Tells WAV from OGG by the first four bytes, unpacks WAV files and short OGG ones at once, and
 * leaves longer OGG ones packed with their rate, channels and frames filled in.
 */
#include "engine/sound/Waveform.h"

#include <stdexcept>
#include <string_view>

#include "engine/sound/OggReader.h"
#include "engine/sound/WavFile.h"

namespace engine {
namespace {
constexpr double kLongestInMemory = 10;  // seconds
}

Waveform Waveform::decode(std::vector<unsigned char> file) {
    // With fewer than four bytes this is empty and matches neither name.
    const std::string_view start(reinterpret_cast<const char*>(file.data()), file.size() < 4 ? 0 : 4);
    if (start == "RIFF") return readWav(file);
    if (start != "OggS") throw std::runtime_error("is neither an OGG nor a WAV file");

    OggReader reader(file);
    Waveform result;
    result.rate = reader.rate();
    result.channels = reader.channels();
    result.frames = reader.frames();
    if (result.seconds() > kLongestInMemory) {
        result.packed = std::move(file);
    } else {
        result.samples.resize(size_t(result.frames * result.channels));
        reader.read(result.samples.data(), int(result.frames));
    }
    return result;
}

}  // namespace engine
