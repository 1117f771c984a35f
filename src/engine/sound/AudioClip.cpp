/*
 * Holds a sound's wave and makes it only when it is first asked for. A file or given bytes are
 * decoded at once into `waveform_`; the other kinds go through `made`, which calls a virtual maker
 * and keeps the result in a mutable pointer.
 */
#include "engine/sound/AudioClip.h"

#include <fstream>
#include <iterator>
#include <stdexcept>

#include "engine/core/Log.h"

namespace engine {
namespace {

std::shared_ptr<const Waveform> silence() {
    static const auto shared = [] {
        auto wave = std::make_shared<Waveform>();
        // A tenth of a second of zeros: a rate of 44100 gives 4410 frames.
        wave->samples.resize(size_t(wave->frames = wave->rate / 10));
        return wave;
    }();
    return shared;
}

}  // namespace

ASSET(AudioClip) { FROM_FILES("sounds", ".ogg .wav"); }

void AudioClip::load(const std::string& path) {
    std::ifstream file(path, std::ios::binary);
    std::vector<unsigned char> bytes{std::istreambuf_iterator<char>(file), {}};
    // Reading through stream buffer iterators sets no end or fail flag on `file`, so this tells
    // whether it could be opened.
    if (!file) throw std::runtime_error("cannot read " + path);
    try {
        set(std::move(bytes));
    } catch (const std::exception& error) { throw std::runtime_error(path + " " + error.what()); }
}

void AudioClip::set(std::vector<unsigned char> file) {
    // `decode` may throw; the wave from before then stays in place.
    waveform_ = std::make_shared<const Waveform>(Waveform::decode(std::move(file)));
}

const std::shared_ptr<const Waveform>& AudioClip::waveform() const { return made(waveform_, &AudioClip::make); }

const std::shared_ptr<const Waveform>& AudioClip::outline() const {
    return waveform_ ? waveform_ : made(outline_, &AudioClip::makeOutline);
}

const std::shared_ptr<const Waveform>& AudioClip::made(std::shared_ptr<const Waveform>& kept,
                                                       Waveform (AudioClip::*make)() const) const {
    if (!kept) try {
            kept = std::make_shared<const Waveform>((this->*make)());
        } catch (const std::exception& error) {
            log::error("the sound \"" + name + "\": " + error.what());
            // Silence is kept like a real wave, so a failing clip logs once and is not tried at
            // each call.
            kept = silence();
        }
    return kept;
}

Waveform AudioClip::make() const { return *silence(); }

}  // namespace engine
