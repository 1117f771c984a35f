#pragma once
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/sound/Waveform.h"

namespace engine {

/// A sound: `content/sounds/NAME.ogg` or `.wav`, or one that is described in a content file (see SoundRecipe).
class AudioClip : public Asset {
public:
    float length() const { return float(waveform()->seconds()); }  // seconds, at its own pitch
    int64_t samples() const { return waveform()->frames; }         // of one channel
    int sampleRate() const { return waveform()->rate; }

    void load(const std::string& path) override;
    /// For sounds that come from elsewhere: what an OGG or WAV file holds. Throws std::runtime_error.
    void set(std::vector<unsigned char> file);

    /// Never null: what cannot be played is a short silence, after a message.
    const std::shared_ptr<const Waveform>& waveform() const;

protected:
    bool isMade() const { return waveform_ != nullptr; }
    /// Called when it is first needed.
    virtual Waveform make() const;

private:
    mutable std::shared_ptr<const Waveform> waveform_;
};

}  // namespace engine
