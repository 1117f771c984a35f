#pragma once
#include <future>
#include <string>
#include <vector>

#include "engine/data/Enum.h"
#include "engine/sound/AudioClip.h"

namespace engine {

ENUM(Tone, sine, triangle, square, saw, noise);

/// One voice of a sound: a tone that swells, fades and slides.
struct SoundLayer {
    Tone tone = Tone::sine;
    float volume = 1;
    float start = 0;        // seconds after the sound begins
    float pitch = 440;      // Hz; in an instrument: of the note A4
    float slideTo = 0;      // Hz, reached when `decay` is over; 0 stays
    float vibrato = 0;      // half tones up and down, six times a second
    float detune = 0;       // hundredths of a half tone between two voices; 0 is one voice
    float width = 0.5f;     // of a square wave's upper half
    float attack = 0.002f;  // seconds
    float decay = 0.2f;     // seconds down to `sustain`
    float sustain = 0;      // 0 to 1
    float hold = 0;         // seconds before the release begins, at least attack and decay; notes bring their own
    float release = 0.03f;  // seconds
    float lowPass = 0;      // Hz; 0 lets all through
    float lowPassTo = 0;    // Hz, reached when `decay` is over; 0 stays
    float resonance = 0;    // 0 to 1, at the edge of the low pass
    float highPass = 0;     // Hz
    float drive = 0;        // 0 clean, 1 warm, 5 torn
};

/// What several sounds are played on.
class SoundInstrument : public Asset {
public:
    std::vector<SoundLayer> layers;
};

/// What one instrument plays, or the track's own layers. Each word is one step: a note (C4, F#3, Bb5), "x" for a drum,
/// several at once (C4+E4+G4), "-" to hold the last one or "." for silence; "|" is only for the eye. A track shorter
/// than the longest begins again.
struct SoundTrack {
    Ref<SoundInstrument> instrument;
    std::vector<SoundLayer> layers;
    std::vector<std::string> notes;
    float volume = 1;
    float side = 0;  // -1 left to 1 right
};

struct SoundDescription {
    float volume = 1;      // it comes out this loud, whatever its layers add up to
    bool loop = false;     // what rings on after the end is laid under the beginning
    float seconds = 0;     // 0: as long as it sounds, or as its notes take
    float echo = 0;        // seconds
    float echoVolume = 0;  // 0 to 0.9
    std::vector<SoundLayer> layers;
    float stepsPerMinute = 480;
    std::vector<SoundTrack> tracks;

    /// Throws std::runtime_error that names what is wrong. Comes out the same each time. With a scale it is not brought
    /// to `volume` but keeps its own loudness, times that.
    Waveform render(float scale = 0) const;
    /// As long as that, but without samples.
    Waveform renderOutline() const;
};

/// A clip described in a content file:
///
///     SoundRecipe coin
///         volume 0.5
///         layers
///             - bell
///                 tone triangle
///                 pitch 988
class SoundRecipe : public AudioClip, public SoundDescription {
public:
    /// Only tunes are worth waiting for.
    bool isReady() const override;
    void prepare() override;
    bool isTune() const { return !tracks.empty(); }
    void forget() { dropWaveform(); }

protected:
    Waveform make() const override { return coming_.valid() ? coming_.get() : complete().render(); }
    Waveform makeOutline() const override { return complete().renderOutline(); }

private:
    /// With the layers of its instruments, so that another thread needs nothing else.
    SoundDescription complete() const;

    mutable std::future<Waveform> coming_;
};

}  // namespace engine
