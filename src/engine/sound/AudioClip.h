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
    float length() const { return float(outline()->seconds()); }  // seconds, at its own pitch
    int64_t samples() const { return outline()->frames; }         // of one channel
    int sampleRate() const { return outline()->rate; }

    void load(const std::string& path) override;
    /// For sounds that come from elsewhere: what an OGG or WAV file holds. Throws std::runtime_error.
    void set(std::vector<unsigned char> file);

    /// Whether it can play at once; `prepare` lets the others be made in the background.
    virtual bool isReady() const { return true; }
    virtual void prepare() {}

    /// Never null: what cannot be played is a short silence, after a message.
    const std::shared_ptr<const Waveform>& waveform() const;
    /// As long, but perhaps without a sound: enough where nobody listens.
    const std::shared_ptr<const Waveform>& outline() const;

protected:
    bool isMade() const { return waveform_ != nullptr; }
    /// The wave is made again when it is needed. What plays goes on.
    void dropWaveform() { waveform_.reset(); }
    /// Called when it is first needed.
    virtual Waveform make() const;
    /// A wave without samples, if that is quicker to make.
    virtual Waveform makeOutline() const { return make(); }

private:
    const std::shared_ptr<const Waveform>& made(std::shared_ptr<const Waveform>& kept,
                                                Waveform (AudioClip::*make)() const) const;

    mutable std::shared_ptr<const Waveform> waveform_, outline_;
};

}  // namespace engine
