/*
 * Reads WAV files into 16-bit samples and writes 16-bit stereo ones. Reading walks from chunk to
 * chunk, remembers the format and returns at the first data chunk, so the format has to come
 * before it. Writing puts down a header with a size of 0, appends samples while it counts their
 * bytes, and fills in the real sizes when the writer is destroyed; until then the file claims to
 * be empty.
 */
#include "engine/sound/WavFile.h"

#include <algorithm>
#include <bit>
#include <cmath>
#include <stdexcept>
#include <string_view>

#include "engine/core/Log.h"

namespace engine {
namespace {

uint32_t littleEndian(const unsigned char* from, int bytes) {
    uint32_t value = 0;
    for (int i = 0; i < bytes; ++i) value |= uint32_t(from[i]) << (8 * i);
    return value;
}

struct WavFormat {
    uint32_t kind = 0, channels = 0, rate = 0, bits = 0;
};

// Needs a format that readWav has let through, and as many bytes at `from` as one sample takes.
int16_t wavSample(const unsigned char* from, const WavFormat& format) {
    if (format.kind == 3) {
        const float value = std::bit_cast<float>(littleEndian(from, 4));
        // A value that is no number passes through clamp unchanged and has no whole number to
        // become, so it turns into silence.
        return std::isnan(value) ? 0 : int16_t(std::lrint(std::clamp(value, -1.0f, 1.0f) * 32767));
    }
    // Samples of 8 bits have no sign and rest at 128: 0 becomes -32768, 128 becomes 0 and 255
    // becomes 32512.
    if (format.bits == 8) return int16_t((int(*from) - 128) * 256);
    const int bytes = int(format.bits / 8);
    return int16_t(littleEndian(from + bytes - 2, 2));  // the upper two bytes carry all that is kept
}

}  // namespace

Waveform readWav(const std::vector<unsigned char>& file) {
    const std::string_view text(reinterpret_cast<const char*>(file.data()), file.size());
    if (text.size() < 12 || text.substr(0, 4) != "RIFF" || text.substr(8, 4) != "WAVE")
        throw std::runtime_error("is not a WAV file");
    WavFormat format;
    for (size_t at = 12; at + 8 <= file.size();) {
        const std::string_view name = text.substr(at, 4);
        // A chunk that claims more than the file holds is cut to what is left, so a file that
        // breaks off still gives the sound it has, and no read goes past the end.
        const size_t size = std::min<size_t>(littleEndian(&file[at + 4], 4), file.size() - at - 8);
        const unsigned char* body = file.data() + at + 8;
        if (name == "fmt " && size >= 16) {
            format = {littleEndian(body, 2), littleEndian(body + 2, 2), littleEndian(body + 4, 4),
                      littleEndian(body + 14, 2)};
            // 0xFFFE marks the extensible format, whose real kind stands in the first two bytes of
            // the longer block, at 24.
            if (format.kind == 0xFFFE && size >= 26) format.kind = littleEndian(body + 24, 2);
        } else if (name == "data") {
            // Without a format chunk before it the kind is still 0, so the data is refused here as
            // well.
            const bool whole = format.kind == 1 && format.bits >= 8 && format.bits <= 32 && format.bits % 8 == 0;
            if (!whole && !(format.kind == 3 && format.bits == 32))
                throw std::runtime_error("is a WAV file of a kind that is not read here; save it with 16 bits");
            if (format.channels < 1 || format.channels > 2) throw std::runtime_error("has more than two channels");
            if (format.rate < 1000 || format.rate > 400000) throw std::runtime_error("has an impossible sample rate");
            const size_t step = format.bits / 8;
            Waveform result;
            result.rate = int(format.rate);
            result.channels = int(format.channels);
            // Whole frames only: 10 bytes of 16-bit stereo give 2 frames, and the last 2 bytes are
            // left out.
            result.frames = int64_t(size / step / format.channels);
            if (result.frames == 0) throw std::runtime_error("holds no sound");
            result.samples.resize(size_t(result.frames * result.channels));
            for (size_t i = 0; i < result.samples.size(); ++i) result.samples[i] = wavSample(body + i * step, format);
            return result;
        }
        // Chunks begin at even places: one of 5 bytes takes 8 + 5 + 1 = 14.
        at += 8 + size + size % 2;
    }
    throw std::runtime_error("holds no sound");
}

WavWriter::WavWriter(const std::string& path, int rate) : file_(std::fopen(path.c_str(), "wb")), rate_(rate) {
    if (!file_) throw std::runtime_error("cannot write the sound to " + path);
    writeHeader();
}

// Writes the header again over the first one, now that the number of bytes is known. Both have the
// same 44 bytes, so no sample is touched.
WavWriter::~WavWriter() {
    std::rewind(file_);
    writeHeader();
    const bool failed = std::ferror(file_) != 0;
    if (std::fclose(file_) != 0 || failed) log::error("the sound of this run could not be written whole");
}

// The size after RIFF counts all that follows it, 36 bytes of header and the samples: 1000 frames
// give 4000 and 4036.
void WavWriter::writeHeader() {
    const auto number = [&](uint32_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) std::fputc(int(value >> (8 * i) & 255), file_);
    };
    std::fputs("RIFF", file_), number(36 + bytes_, 4), std::fputs("WAVEfmt ", file_);
    number(16, 4), number(1, 2), number(2, 2), number(uint32_t(rate_), 4), number(uint32_t(rate_) * 4, 4);
    number(4, 2), number(16, 2), std::fputs("data", file_), number(bytes_, 4);
}

void WavWriter::write(const float* stereo, int frames) {
    for (int i = 0; i < frames * 2; ++i) {
        // As an unsigned number a negative sample keeps its two's complement: -1.0 becomes -32767,
        // or 0x8001, and goes out as 01 80.
        const auto value = uint16_t(std::lrint(std::clamp(stereo[i], -1.0f, 1.0f) * 32767));
        std::fputc(value & 255, file_), std::fputc(value >> 8, file_);
    }
    bytes_ += uint32_t(frames) * 4;
}

}  // namespace engine
