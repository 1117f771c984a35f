#pragma once
#include <cstdint>
#include <memory>
#include <vector>

namespace engine {

/// Decodes an OGG Vorbis file that lies in memory, piece by piece.
class OggReader {
public:
    /// `file` must outlive the reader. Throws std::runtime_error when it cannot be decoded.
    explicit OggReader(const std::vector<unsigned char>& file);
    ~OggReader();

    int rate() const;
    int channels() const;
    int64_t frames() const;

    void seek(int64_t frame);
    /// Fills `samples` with the next `frames` frames; what lies past the end or is damaged is silent.
    void read(int16_t* samples, int frames);

private:
    struct State;
    std::unique_ptr<State> state_;
};

}  // namespace engine
