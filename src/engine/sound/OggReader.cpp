/*
 * Lets vorbisfile decode from a byte vector as though it were a file on disk. The constructor
 * opens it through the callbacks of `State`, and turns away what the mixer could not use. After
 * that `seek` and `read` move one shared position, so each read goes on where the last one ended.
 */
#include "engine/sound/OggReader.h"

#include <vorbis/vorbisfile.h>

#include <algorithm>
#include <bit>
#include <cstring>
#include <stdexcept>

namespace engine {

struct OggReader::State {
    // Only a reference: the owner of the bytes has to keep them as long as the reader.
    const std::vector<unsigned char>& file;
    size_t at = 0;
    OggVorbis_File vorbis{};
    int channels = 0;
    int rate = 0;
    int64_t frames = 0;

    static size_t readBytes(void* to, size_t size, size_t count, void* self) {
        auto& state = *static_cast<State*>(self);
        // At the end nothing is left to copy, and the 0 that is returned tells the library so.
        const size_t wanted = std::min(size * count, state.file.size() - state.at);
        std::memcpy(to, state.file.data() + state.at, wanted);
        state.at += wanted;
        return size ? wanted / size : 0;
    }

    static int seekBytes(void* self, ogg_int64_t offset, int from) {
        auto& state = *static_cast<State*>(self);
        const int64_t base = from == SEEK_SET ? 0 : from == SEEK_CUR ? int64_t(state.at) : int64_t(state.file.size());
        // The very end is a valid place; the library goes there to learn the size.
        if (base + offset < 0 || base + offset > int64_t(state.file.size())) return -1;
        state.at = size_t(base + offset);
        return 0;
    }

    static long tellBytes(void* self) { return long(static_cast<State*>(self)->at); }
};

OggReader::OggReader(const std::vector<unsigned char>& file) : state_(new State{file}) {
    OggVorbis_File& vorbis = state_->vorbis;
    // The library keeps the address of the `State`, which therefore lives on the heap. There is no
    // close callback, as the bytes belong to the caller.
    if (ov_open_callbacks(state_.get(), &vorbis, nullptr, 0,
                          {State::readBytes, State::seekBytes, nullptr, State::tellBytes}) != 0)
        throw std::runtime_error("is not an OGG Vorbis file, or is damaged");
    const vorbis_info* info = ov_info(&vorbis, 0);
    state_->channels = info->channels;
    state_->rate = int(info->rate);
    state_->frames = ov_pcm_total(&vorbis, -1);
    // The first seek builds the decoder. If its tables are damaged that fails, and a second try would crash the
    // library.
    const char* fault = state_->channels > 2                       ? "has more than two channels"
                        : ov_streams(&vorbis) != 1                 ? "holds several pieces in a row"
                        : state_->frames <= 0 || state_->rate <= 0 ? "holds no sound"
                        : ov_pcm_seek(&vorbis, 0) != 0             ? "is damaged"
                                                                   : nullptr;
    if (!fault) return;
    // The destructor does not run when a constructor throws, so the library's memory is released
    // here.
    ov_clear(&vorbis);
    throw std::runtime_error(fault);
}

OggReader::~OggReader() { ov_clear(&state_->vorbis); }

int OggReader::rate() const { return state_->rate; }
int OggReader::channels() const { return state_->channels; }
int64_t OggReader::frames() const { return state_->frames; }

void OggReader::seek(int64_t frame) { ov_pcm_seek(&state_->vorbis, frame); }

void OggReader::read(int16_t* samples, int frames) {
    const int frameSize = state_->channels * int(sizeof(int16_t));
    char* to = reinterpret_cast<char*>(samples);
    // In 64 bits, because the byte count of many frames may not fit an int.
    char* const end = to + int64_t(frames) * frameSize;
    while (to < end) {
        const int wanted = int(std::min<int64_t>(end - to, 1 << 20));
        // Asks for signed 16-bit samples in the machine's own byte order. One call often gives
        // less than was wanted, hence the loop.
        const long got = ov_read(&state_->vorbis, to, wanted, std::endian::native == std::endian::big, 2, 1, nullptr);
        if (got == OV_HOLE) continue;  // a damaged page: the next one may be whole
        // Both the end, 0, and errors that cannot be passed over stop here; the rest is filled
        // with silence.
        if (got <= 0) break;
        to += got;
    }
    std::fill(to, end, 0);
}

}  // namespace engine
