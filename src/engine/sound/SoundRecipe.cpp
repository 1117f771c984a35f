/*
 * Turns a written description of tones and notes into 16-bit samples. Each layer runs an
 * oscillator through filters, drive and an envelope into a float buffer, and the notes of the
 * tracks do the same through playTracks, which lengthOf has run before to learn how long it all
 * takes. Then come the echo, the tail of a loop and last the level, because that depends on the
 * loudest sample. SoundRecipe can do this ahead of time on another thread, which works on a copy
 * with the instruments' layers filled in.
 */
#include "engine/sound/SoundRecipe.h"

#include <algorithm>
#include <chrono>
#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>
#include <utility>

#include "engine/core/Maths.h"

namespace engine {
namespace {

constexpr int kRecipeRate = 44100;
constexpr float kLongest = 600;   // seconds
constexpr int kControlStep = 16;  // samples between two looks at slides and filters

/// A tone without the harsh overtones that steep edges would fold back.
class Oscillator {
public:
    Oscillator(const SoundLayer& layer, uint32_t seed) : layer_(layer), random_(seed) {}

    // `step` is the part of a wave that one sample covers: 441 Hz at 44100 gives 0.01. It has to
    // stay below 1, as a single subtraction brings the phase back. Noise has no phase, so pitch
    // does not touch it.
    float next(float step) {
        if (layer_.tone == Tone::noise) return noise();
        phase_ += step;
        if (phase_ >= 1) phase_ -= 1;
        switch (layer_.tone) {
            case Tone::triangle:
                return 4 * std::fabs(phase_ - 0.5f) - 1;
            case Tone::saw:
                return 2 * phase_ - 1 - corner(phase_, step);
            case Tone::square: {
                const float fall = phase_ < layer_.width ? phase_ + 1 - layer_.width : phase_ - layer_.width;
                // Taking off the width keeps the mean at 0: at width 0.25 the wave stands at 1.5
                // for a quarter and at -0.5 for the rest. `fall` is the phase counted from the
                // falling edge, so that corner can round that one too.
                return 2 * ((phase_ < layer_.width) - layer_.width) + corner(phase_, step) - corner(fall, step);
            }
            default:
                return std::sin(phase_ * 2 * kPi);
        }
    }

private:
    /// Rounds off a step of 2 that lies at phase 0.
    static float corner(float phase, float step) {
        // Just after the jump the value runs from -1 to 0, just before it from 0 to 1. The saw
        // jumps from 1 to -1, and with this taken off both sides meet at 0.
        if (phase < step) {
            const float t = phase / step;
            return t + t - t * t - 1;
        }
        if (phase > 1 - step) {
            const float t = (phase - 1) / step;
            return t * t + t + t + 1;
        }
        return 0;
    }

    float noise() {
        // Xorshift: a state of 0 would stay 0 and give silence, so the seed must not be 0.
        random_ ^= random_ << 13, random_ ^= random_ >> 17, random_ ^= random_ << 5;
        return float(int32_t(random_)) * (1 / 2147483648.0f);
    }

    const SoundLayer& layer_;
    uint32_t random_;
    float phase_ = 0;
};

/// Lets through what lies below (or above) an edge that may move.
class Filter {
public:
    // A state variable filter. The edge stays below 0.45 of the rate because tan runs to infinity
    // at half of it. Resonance lowers the damping from 1.414 to 0.114, still above 0, so that
    // ringing dies away. The two states are left alone, which lets the edge move while sound runs
    // through.
    void set(float edge, float resonance) {
        const float g = std::tan(kPi * std::clamp(edge, 10.0f, kRecipeRate * 0.45f) / kRecipeRate);
        damping_ = 1.414f - 1.3f * clamp01(resonance);
        a_ = 1 / (1 + g * (g + damping_));
        b_ = g * a_;
        c_ = g * b_;
    }
    float low(float in) { return run(in), low_; }
    float high(float in) { return run(in), in - damping_ * band_ - low_; }

private:
    // Moves the two states on by one sample, so a filter must be asked for low or high once per
    // sample, not both.
    void run(float in) {
        const float v = in - second_;
        band_ = a_ * first_ + b_ * v;
        low_ = second_ + b_ * first_ + c_ * v;
        first_ = 2 * band_ - first_;
        second_ = 2 * low_ - second_;
    }

    float damping_ = 1, a_ = 0, b_ = 0, c_ = 0, first_ = 0, second_ = 0, band_ = 0, low_ = 0;
};

// Equal times give equal ratios, as the ear hears pitch: half way from 880 to 220 is 440, not 550.
// A target of 0 stays at `from`.
float slid(float from, float to, float part) { return to > 0 && from > 0 ? from * std::pow(to / from, part) : from; }

// Rises in a straight line and falls along a square curve: half way through the decay to a sustain
// of 0 it is at 0.25. The release starts from the level reached at `held`, so a note let go during
// its attack does not jump.
float envelope(const SoundLayer& layer, float held, float time) {
    const auto upTo = [&](float t) {
        if (t < layer.attack) return t / layer.attack;
        const float fall = layer.decay > 0 ? std::min((t - layer.attack) / layer.decay, 1.0f) : 1.0f;
        return layer.sustain + (1 - layer.sustain) * (1 - fall) * (1 - fall);
    };
    if (time < held) return upTo(time);
    return layer.release > 0 ? upTo(held) * std::max(0.0f, 1 - (time - held) / layer.release) : 0;
}

struct Span {
    size_t first, count;
    size_t end() const { return first + count; }
};

/// When a layer sounds, in samples. `held` is the time until the release.
Span spanOf(const SoundLayer& layer, float held) {
    const float total = std::min(held + std::max(layer.release, 0.0f), kLongest);
    return {size_t(std::clamp(layer.start, 0.0f, kLongest) * kRecipeRate), size_t(total * kRecipeRate)};
}

float heldOf(const SoundLayer& layer) { return std::max(layer.hold, layer.attack + layer.decay); }

/// Adds the layer to `out`, which grows as needed.
void addLayer(std::vector<float>& out, const SoundLayer& layer, float pitchFactor, float held, uint32_t seed) {
    const Span span = spanOf(layer, held);
    out.resize(std::max(out.size(), span.end()));

    Oscillator one(layer, seed), other(layer, seed + 1);
    // Half of the detune goes up and half down, so the middle stays in tune: at 20 hundredths each
    // voice is 10 away.
    const float apart = std::pow(2.0f, layer.detune / 2400);
    const float push = 1 + std::max(layer.drive, 0.0f), slideTime = std::max(layer.attack + layer.decay, 0.001f);
    Filter low, high;
    high.set(layer.highPass, 0);
    float step = 0, loudness = 0, gain = 0;
    for (size_t i = 0; i < span.count; ++i) {
        // True for the first sample too, so step, gain and the low pass are set before they are
        // used.
        if (i % kControlStep == 0) {
            const float time = float(i) / kRecipeRate, part = std::min(time / slideTime, 1.0f);
            const float bend = layer.vibrato != 0 ? std::pow(2.0f, layer.vibrato / 12 * std::sin(time * 12 * kPi)) : 1;
            step = std::clamp(slid(layer.pitch, layer.slideTo, part) * pitchFactor * bend / kRecipeRate, 0.0f, 0.45f);
            if (layer.lowPass > 0) low.set(slid(layer.lowPass, layer.lowPassTo, part), layer.resonance);
            gain = envelope(layer, held, time);
            // What the gain gains per sample on the way to its value 16 samples ahead; going there
            // in one jump would crackle.
            loudness = (envelope(layer, held, time + float(kControlStep) / kRecipeRate) - gain) / kControlStep;
        }
        float value = one.next(step * apart);
        if (layer.detune > 0) value = (value + other.next(step / apart)) * 0.7f;
        if (layer.lowPass > 0) value = low.low(value);
        if (layer.highPass > 0) value = high.high(value);
        if (push > 1) value = std::tanh(value * push);
        out[span.first + i] += value * gain * layer.volume;
        gain += loudness;
    }
}

/// Half tones above A4 of a note like C#4 or Bb3.
int halfTones(const std::string& note) {
    if (note == "x") return 0;                                  // a drum has no other pitch than its own
    static constexpr int white[] = {0, 2, -9, -7, -5, -4, -2};  // A to G, within the octave that begins with C
    const bool marked = note.size() == 3 && (note[1] == '#' || note[1] == 'b');
    const char octave = note.empty() ? '?' : note.back();
    if ((note.size() != 2 && !marked) || note[0] < 'A' || note[0] > 'G' || octave < '0' || octave > '9')
        throw std::runtime_error("\"" + note + "\" is no note; write them like C4, F#3 or Bb5");
    // C#4 gives -9 + 1 = -8, Bb5 gives 2 - 1 + 12 = 13.
    return white[note[0] - 'A'] + (marked ? (note[1] == '#' ? 1 : -1) : 0) + 12 * (octave - '4');
}

struct Note {
    std::string keys;
    int step, steps;

    /// Calls `take` with the half tones above A4 of each of its keys.
    template <class Take>
    void forEachKey(Take&& take) const {
        std::istringstream all(keys);
        for (std::string key; std::getline(all, key, '+');) take(halfTones(key));
    }
};

// Joins the lines of a track into one row; `steps` returns its length with the silences. "C4 - .
// -" makes one note of 2 steps in a row of 4, since the last "-" follows a silence and holds
// nothing. Bad notes throw here, before any sound is made.
std::vector<Note> notesOf(const SoundTrack& track, int& steps) {
    std::vector<Note> notes;
    steps = 0;
    for (const std::string& line : track.notes) {
        std::istringstream words(line);
        for (std::string word; words >> word;) {
            if (word == "|") continue;
            const bool ringing = !notes.empty() && notes.back().step + notes.back().steps == steps;
            if (word == "-" && ringing)
                ++notes.back().steps;
            else if (word != "-" && word != ".")
                notes.push_back({word, steps, 1}), notes.back().forEachKey([](int) {});  // says which one is none
            ++steps;
        }
    }
    return notes;
}

// The length counts repeats until 1 percent is left: with `back` at 0.5 that is 6.64, rounded up
// to 7. The limit of 0.9 makes 44; at 1 the echo would not die away.
struct Echo {
    size_t delay;
    float back;  // what is left of a sound each time

    explicit Echo(const SoundDescription& recipe)
        : delay(size_t(std::clamp(recipe.echo, 0.0f, 5.0f) * kRecipeRate)),
          back(std::clamp(recipe.echoVolume, 0.0f, 0.9f)) {}
    /// Samples until the echo has died away.
    size_t length() const { return back == 0 ? 0 : delay * size_t(std::ceil(std::log(0.01f) / std::log(back))); }
};

struct Stereo {
    std::vector<float> left, right;

    void reserve(size_t frames) { left.reserve(frames), right.reserve(frames); }
    void resize(size_t frames) { left.resize(frames), right.resize(frames); }

    void add(const std::vector<float>& sound, size_t from, float toLeft, float toRight) {
        if (left.size() < from + sound.size()) resize(from + sound.size());
        for (size_t i = 0; i < sound.size(); ++i)
            left[from + i] += sound[i] * toLeft, right[from + i] += sound[i] * toRight;
    }

    /// Repeats swing from side to side and grow softer.
    void add(const Echo& echo) {
        if (echo.length() == 0) return;
        resize(left.size() + echo.length());
        // Going forwards, it reads places that already hold their own repeats, so one pass makes
        // the whole row of them.
        for (size_t i = echo.delay; i < left.size(); ++i) {
            left[i] += right[i - echo.delay] * echo.back;
            right[i] += left[i - echo.delay] * echo.back;
        }
    }

    // `length` must not be 0. A tail longer than the loop wraps round several times: with a length
    // of 100, sample 250 lands on 50.
    void layTailUnderStart(size_t length) {
        for (size_t i = length; i < left.size(); ++i) left[i % length] += left[i], right[i % length] += right[i];
    }
};

/// Calls `play` with the number of its track, each note, its first sample and the seconds for which it is held. Returns
/// the time that the longest track takes, in seconds.
template <class Play>
float playTracks(const SoundDescription& recipe, Play&& play) {
    struct Part {
        std::vector<Note> notes;
        int steps;
    };
    std::vector<Part> parts;
    int longest = 0;
    for (const SoundTrack& track : recipe.tracks) {
        Part& part = parts.emplace_back();
        part.notes = notesOf(track, part.steps);
        longest = std::max(longest, part.steps);
        if (track.layers.empty()) throw std::runtime_error("a track has neither an instrument nor layers");
    }
    // At 480 steps a minute a step takes 0.125 s: a note at step 6 begins at sample 33075, and one
    // of 2 steps is held for 0.2375 s. The missing 5 percent set it off from the next.
    const float step = 60 / std::max(recipe.stepsPerMinute, 1.0f);
    if (float(longest) * step > kLongest) throw std::runtime_error("the notes take longer than ten minutes");
    for (size_t i = 0; i < parts.size(); ++i)
        for (int round = 0; round < longest; round += std::max(parts[i].steps, 1))
            for (const Note& note : parts[i].notes) {
                // Notes are in order of step, so the rest of this round lies past the end too.
                // With 16 steps and a track of 6, rounds begin at 0, 6 and 12, and the last one
                // stops before its step 4.
                if (round + note.step >= longest) break;
                play(i, note, size_t(float(round + note.step) * step * kRecipeRate), float(note.steps) * step * 0.95f);
            }
    return float(longest) * step;
}

struct Length {
    size_t sounding;  // with all that rings on
    size_t frames;    // of the finished sound
};

Length lengthOf(const SoundDescription& recipe) {
    size_t sounding = 0;
    for (const SoundLayer& layer : recipe.layers) sounding = std::max(sounding, spanOf(layer, heldOf(layer)).end());
    const float music = playTracks(recipe, [&](size_t track, const Note&, size_t first, float held) {
        for (const SoundLayer& layer : recipe.tracks[track].layers)
            sounding = std::max(sounding, first + spanOf(layer, held).end());
    });
    sounding += Echo(recipe).length();
    // `seconds` comes first. Otherwise a loop lasts as long as its notes, so that it comes round
    // in time, and all else, a loop without notes too, lasts until it has rung out.
    const float wanted = std::min(recipe.seconds > 0 ? recipe.seconds : recipe.loop ? music : 0, kLongest);
    const size_t frames = wanted > 0 ? size_t(wanted * kRecipeRate) : sounding;
    if (frames == 0) throw std::runtime_error("has neither layers nor notes to sound");
    return {sounding, frames};
}

void addTracks(Stereo& out, const SoundDescription& recipe) {
    std::map<std::pair<std::string, int>, std::vector<float>> played;  // most notes of a track come again and again
    size_t current = 0;
    playTracks(recipe, [&](size_t number, const Note& note, size_t first, float held) {
        const SoundTrack& track = recipe.tracks[number];
        // The same keys sound different with another track's layers, so the store is emptied when
        // the track changes. Steps belong to the key because the held time follows from them.
        if (std::exchange(current, number) != number) played.clear();
        std::vector<float>& sound = played[{note.keys, note.steps}];
        if (sound.empty())
            note.forEachKey([&](int key) {
                for (const SoundLayer& layer : track.layers)
                    addLayer(sound, layer, std::pow(2.0f, float(key) / 12), held, uint32_t(number * 100 + 7));
            });
        // One side is turned down while the other stays: a `side` of 0.5 gives 0.5 left and 1
        // right.
        out.add(sound, first, track.volume * std::min(1 - track.side, 1.0f),
                track.volume * std::min(1 + track.side, 1.0f));
    });
}

}  // namespace

RECORD(SoundLayer) {
    FIELD(tone);
    FIELD(volume);
    FIELD(start);
    FIELD(pitch);
    FIELD(slideTo);
    FIELD(vibrato);
    FIELD(detune);
    FIELD(width);
    FIELD(attack);
    FIELD(decay);
    FIELD(sustain);
    FIELD(hold);
    FIELD(release);
    FIELD(lowPass);
    FIELD(lowPassTo);
    FIELD(resonance);
    FIELD(highPass);
    FIELD(drive);
}

ASSET(SoundInstrument) { FIELD(layers); }

RECORD(SoundTrack) {
    FIELD(instrument);
    FIELD(layers);
    FIELD(notes);
    FIELD(volume);
    FIELD(side);
}

ASSET(SoundRecipe) {
    BASE(AudioClip);
    FIELD(volume);
    FIELD(loop);
    FIELD(seconds);
    FIELD(echo);
    FIELD(echoVolume);
    FIELD(layers);
    FIELD(stepsPerMinute);
    FIELD(tracks);
}

// Without a render under way, a plain sound counts as ready, since make can render it on the spot,
// but a tune does not. With one, the future is asked without waiting.
bool SoundRecipe::isReady() const {
    if (isMade() || !coming_.valid()) return isMade() || !isTune();
    return coming_.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
}

// complete runs on the calling thread, before the other one starts. What render throws stays in
// the future and comes out when make fetches the result.
void SoundRecipe::prepare() {
    if (isMade() || coming_.valid()) return;
    coming_ = std::async(std::launch::async, [whole = complete()] { return whole.render(); });
}

// An instrument replaces the layers written in the track itself. Without this step playTracks
// would throw for a track that has only an instrument.
SoundDescription SoundRecipe::complete() const {
    SoundDescription whole = *this;
    for (SoundTrack& track : whole.tracks)
        if (track.instrument) track.layers = track.instrument->layers;
    return whole;
}

Waveform SoundDescription::renderOutline() const {
    Waveform result;
    result.rate = kRecipeRate;
    result.channels = tracks.empty() ? 1 : 2;
    result.frames = int64_t(lengthOf(*this).frames);
    return result;
}

Waveform SoundDescription::render(float scale) const {
    const auto [sounding, frames] = lengthOf(*this);
    Stereo out;
    out.reserve(std::max(sounding, frames));
    std::vector<float> effect;
    // Odd seeds, because a detuned layer uses the next number as well; so no two layers share
    // their noise.
    for (size_t i = 0; i < layers.size(); ++i) addLayer(effect, layers[i], 1, heldOf(layers[i]), uint32_t(i * 2 + 1));
    out.add(effect, 0, 1, 1);
    addTracks(out, *this);
    out.add(Echo(*this));
    // The echo has to be in already and the tail not yet cut off. The resize that follows drops
    // what lies beyond the end, or fills up with silence.
    if (loop) out.layTailUnderStart(frames);
    out.resize(frames);

    float peak = 1e-6f;
    for (size_t i = 0; i < frames; ++i) peak = std::max({peak, std::fabs(out.left[i]), std::fabs(out.right[i])});
    // With volume 0.5 and a peak of 2 the gain is 32767 * 0.45 / 2, which puts the loudest sample
    // at about 14745.
    const float gain = 32767 * (scale > 0 ? scale : 0.9f * clamp01(volume) / peak);
    Waveform result = renderOutline();
    result.samples.reserve(frames * size_t(result.channels));
    for (size_t i = 0; i < frames; ++i) {
        result.samples.push_back(int16_t(std::floor(out.left[i] * gain + 0.5f)));
        if (result.channels == 2) result.samples.push_back(int16_t(std::floor(out.right[i] * gain + 0.5f)));
    }
    return result;
}

}  // namespace engine
