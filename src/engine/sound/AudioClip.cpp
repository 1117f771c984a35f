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
    if (!file) throw std::runtime_error("cannot read " + path);
    try {
        set(std::move(bytes));
    } catch (const std::exception& error) { throw std::runtime_error(path + " " + error.what()); }
}

void AudioClip::set(std::vector<unsigned char> file) {
    waveform_ = std::make_shared<const Waveform>(Waveform::decode(std::move(file)));
}

const std::shared_ptr<const Waveform>& AudioClip::waveform() const {
    if (!waveform_) try {
            waveform_ = std::make_shared<const Waveform>(make());
        } catch (const std::exception& error) {
            log::error("the sound \"" + name + "\": " + error.what());
            waveform_ = silence();
        }
    return waveform_;
}

Waveform AudioClip::make() const { return *silence(); }

}  // namespace engine
