/*
 * Feeds the decoder with files built in memory or read from disk and checks the frames, rates and
 * samples that come out. The helper wav assembles a small RIFF file piece by piece, and
 * withDamagedCodeBook spoils a real OGG file while keeping its page checksum right. Short sounds
 * are expected as plain samples, whereas a long piece keeps its samples empty and reports its
 * length all the same. The last test sends sound through the writer and back through the decoder.
 */
#include "engine/sound/Waveform.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <cstring>
#include <fstream>
#include <iterator>
#include <string>

#include "engine/sound/WavFile.h"

namespace engine {
namespace {

using Bytes = std::vector<unsigned char>;

Bytes fileBytes(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    return {std::istreambuf_iterator<char>(file), {}};
}

/// Under a checksum that fits, so that only the decoder can notice.
Bytes withDamagedCodeBook() {
    constexpr size_t page = 58, pageEnd = 3738, checksum = page + 22;
    Bytes file = fileBytes("tests/engine/sound/long.ogg");
    // Flips one bit inside the page that is summed up again below.
    file[938] ^= 64;
    // Ogg defines the checksum of a page with its own four bytes set to zero, so they are cleared
    // before the sum is taken.
    std::fill_n(&file[checksum], 4, 0);
    uint32_t sum = 0;
    for (size_t at = page; at < pageEnd; ++at) {
        sum ^= uint32_t(file[at]) << 24;
        for (int bit = 0; bit < 8; ++bit) sum = sum << 1 ^ (sum >> 31 ? 0x04c11db7 : 0);
    }
    // Stored with the lowest byte first, as Ogg asks.
    for (size_t i = 0; i < 4; ++i) file[checksum + i] = uint8_t(sum >> 8 * i);
    return file;
}

// Builds a WAV file at 8000 Hz around the given data. The total size, the byte rate and the block
// size are left at 0, so a reader has to manage with the chunk sizes, the format, the channels and
// the bits.
Bytes wav(int kind, int channels, int bits, const Bytes& data) {
    Bytes file;
    const auto number = [&](uint32_t value, int bytes) {
        for (int i = 0; i < bytes; ++i) file.push_back(static_cast<unsigned char>(value >> (8 * i)));
    };
    const auto text = [&](std::string_view word) { std::copy(word.begin(), word.end(), std::back_inserter(file)); };
    // The chunk claims three bytes but four follow, as RIFF fills odd chunks up to an even length.
    // A reader that skips just three would miss the format chunk.
    text("RIFF"), number(0, 4), text("WAVE"), text("LIST"), number(3, 4), number(0, 4);  // an odd chunk is padded
    text("fmt "), number(16, 4), number(uint32_t(kind), 2), number(uint32_t(channels), 2), number(8000, 4);
    number(0, 4), number(0, 2), number(uint32_t(bits), 2), text("data"), number(uint32_t(data.size()), 4);
    file.insert(file.end(), data.begin(), data.end());
    return file;
}

TEST(Waveform, ReadsWavOfEveryWidth) {
    Bytes half(4);
    const float value = 0.5f;
    std::memcpy(half.data(), &value, 4);
    // Each row stands for half of the full range. Eight bits are unsigned around 128, so 192 gives
    // 64 * 256 = 16384; in the wider rows the low bytes of 9 fall away when the value is cut to 16
    // bits.
    const struct {
        const char* name;
        int kind, bits;
        Bytes data;
        int expected;
    } rows[] = {
        {"8 bits", 1, 8, {192}, 16384},           {"16 bits", 1, 16, {0, 0xC0}, -16384},
        {"24 bits", 1, 24, {9, 0, 0xC0}, -16384}, {"32 bits", 1, 32, {9, 9, 0, 0x40}, 16384},
        {"floats", 3, 32, half, 16384},
    };
    for (const auto& row : rows) {
        SCOPED_TRACE(row.name);
        const Waveform wave = Waveform::decode(wav(row.kind, 1, row.bits, row.data));
        ASSERT_EQ(wave.frames, 1);
        EXPECT_EQ(wave.rate, 8000);
        EXPECT_NEAR(wave.samples[0], row.expected, 1);
    }
}

TEST(Waveform, RefusesWhatItCannotPlay) {
    Bytes torn = fileBytes("tests/engine/sound/short.ogg");
    torn.resize(300);
    const struct {
        const char* name;
        Bytes file;
    } rows[] = {
        {"nothing", {}},
        {"a text", {'h', 'e', 'l', 'l', 'o'}},
        {"WAV without samples", wav(1, 1, 16, {})},
        {"WAV with six channels", wav(1, 6, 16, Bytes(24))},
        {"WAV with packed samples", wav(2, 1, 4, Bytes(24))},
        {"WAV that breaks off in its head",
         {'R', 'I', 'F', 'F', 0, 0, 0, 0, 'W', 'A', 'V', 'E', 'f', 'm', 't', ' ', 16, 0, 0, 0}},
        {"OGG that breaks off in its head", torn},
        {"long OGG with a damaged code book", withDamagedCodeBook()},
    };
    // Any other kind of exception, or none, fails the row.
    for (const auto& row : rows) EXPECT_THROW(Waveform::decode(row.file), std::runtime_error) << row.name;
}

TEST(Waveform, LongPiecesStayPacked) {
    const Waveform brief = Waveform::decode(fileBytes("tests/engine/sound/short.ogg"));
    EXPECT_EQ(brief.frames, 11025);
    ASSERT_EQ(brief.samples.size(), 11025u);
    // The file holds a 440 Hz sine at half volume. OGG does not keep samples exactly, hence the
    // wide tolerance.
    EXPECT_NEAR(brief.samples[5000] / 32768.0, 0.5 * std::sin(2 * M_PI * 440 * 5000 / 22050), 0.05);

    const Waveform piece = Waveform::decode(fileBytes("tests/engine/sound/long.ogg"));
    EXPECT_EQ(piece.frames, 12 * 22050);
    EXPECT_EQ(piece.channels, 2);
    EXPECT_TRUE(piece.samples.empty());
}

TEST(WavWriter, WritesWhatReadWavReads) {
    const std::string path = testing::TempDir() + "written.wav";
    // The braces end the writer before the file is read back.
    const float sound[] = {0.5f, -0.5f, 2, -2};
    { WavWriter(path, 48000).write(sound, 2); }
    const Waveform wave = Waveform::decode(fileBytes(path));
    EXPECT_EQ(wave.rate, 48000);
    // Values outside -1 to 1 are cut off at the ends. The scale is 32767 on both sides, so 0.5
    // becomes 16383.5 and is rounded to 16384, and -2 ends at -32767.
    EXPECT_EQ(wave.samples, (std::vector<int16_t>{16384, -16384, 32767, -32767}));
}

}  // namespace
}  // namespace engine
