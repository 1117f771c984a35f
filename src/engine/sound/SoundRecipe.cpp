#include "engine/sound/SoundRecipe.h"

#include <algorithm>
#include <cmath>
#include <map>
#include <sstream>
#include <stdexcept>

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
                return 2 * ((phase_ < layer_.width) - layer_.width) + corner(phase_, step) - corner(fall, step);
            }
            default:
                return std::sin(phase_ * 2 * kPi);
        }
    }

private:
    /// Rounds off a step of 2 that lies at phase 0.
    static float corner(float phase, float step) {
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
    void run(float in) {
        const float v = in - second_;
        band_ = a_ * first_ + b_ * v;
        low_ = second_ + b_ * first_ + c_ * v;
        first_ = 2 * band_ - first_;
        second_ = 2 * low_ - second_;
    }

    float damping_ = 1, a_ = 0, b_ = 0, c_ = 0, first_ = 0, second_ = 0, band_ = 0, low_ = 0;
};

float slid(float from, float to, float part) { return to > 0 && from > 0 ? from * std::pow(to / from, part) : from; }

float envelope(const SoundLayer& layer, float held, float time) {
    const auto upTo = [&](float t) {
        if (t < layer.attack) return t / layer.attack;
        const float fall = layer.decay > 0 ? std::min((t - layer.attack) / layer.decay, 1.0f) : 1.0f;
        return layer.sustain + (1 - layer.sustain) * (1 - fall) * (1 - fall);
    };
    if (time < held) return upTo(time);
    return layer.release > 0 ? upTo(held) * std::max(0.0f, 1 - (time - held) / layer.release) : 0;
}

/// Adds the layer to `out`, which grows as needed. `held` is the time until the release.
void addLayer(std::vector<float>& out, const SoundLayer& layer, float pitchFactor, float held, uint32_t seed) {
    const float total = std::min(held + std::max(layer.release, 0.0f), kLongest);
    const int first = int(std::clamp(layer.start, 0.0f, kLongest) * kRecipeRate), count = int(total * kRecipeRate);
    out.resize(std::max(out.size(), size_t(first + count)));

    Oscillator one(layer, seed), other(layer, seed + 1);
    const float apart = std::pow(2.0f, layer.detune / 2400);
    const float push = 1 + std::max(layer.drive, 0.0f), slideTime = std::max(layer.attack + layer.decay, 0.001f);
    Filter low, high;
    high.set(layer.highPass, 0);
    float step = 0, loudness = 0, gain = 0;
    for (int i = 0; i < count; ++i) {
        if (i % kControlStep == 0) {
            const float time = float(i) / kRecipeRate, part = std::min(time / slideTime, 1.0f);
            const float bend = layer.vibrato != 0 ? std::pow(2.0f, layer.vibrato / 12 * std::sin(time * 12 * kPi)) : 1;
            step = std::clamp(slid(layer.pitch, layer.slideTo, part) * pitchFactor * bend / kRecipeRate, 0.0f, 0.45f);
            if (layer.lowPass > 0) low.set(slid(layer.lowPass, layer.lowPassTo, part), layer.resonance);
            gain = envelope(layer, held, time);
            loudness = (envelope(layer, held, time + float(kControlStep) / kRecipeRate) - gain) / kControlStep;
        }
        float value = one.next(step * apart);
        if (layer.detune > 0) value = (value + other.next(step / apart)) * 0.7f;
        if (layer.lowPass > 0) value = low.low(value);
        if (layer.highPass > 0) value = high.high(value);
        if (push > 1) value = std::tanh(value * push);
        out[size_t(first + i)] += value * gain * layer.volume;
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
    return white[note[0] - 'A'] + (marked ? (note[1] == '#' ? 1 : -1) : 0) + 12 * (octave - '4');
}

struct Note {
    std::string keys;
    int step, steps;
};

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
                notes.push_back({word, steps, 1});
            ++steps;
        }
    }
    return notes;
}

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
    void addEcho(float seconds, float volume) {
        const auto delay = size_t(std::clamp(seconds, 0.0f, 5.0f) * kRecipeRate);
        const float back = std::clamp(volume, 0.0f, 0.9f);
        if (delay == 0 || back == 0) return;
        resize(left.size() + delay * size_t(std::ceil(std::log(0.01f) / std::log(back))));
        for (size_t i = delay; i < left.size(); ++i) {
            left[i] += right[i - delay] * back;
            right[i] += left[i - delay] * back;
        }
    }

    void layTailUnderStart(size_t length) {
        for (size_t i = length; i < left.size(); ++i) left[i % length] += left[i], right[i % length] += right[i];
    }
};

/// Returns the time that the longest track takes, in seconds.
float addTracks(Stereo& out, const SoundDescription& recipe) {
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
    }
    const float step = 60 / std::max(recipe.stepsPerMinute, 1.0f);
    if (float(longest) * step > kLongest) throw std::runtime_error("the notes take longer than ten minutes");
    constexpr float kTail =
        8;  // seconds for last notes and echoes; growing by doubling would take three times the room
    if (!parts.empty()) out.reserve(size_t((float(longest) * step + kTail) * kRecipeRate));

    for (size_t i = 0; i < parts.size(); ++i) {
        const SoundTrack& track = recipe.tracks[i];
        if (track.layers.empty()) throw std::runtime_error("a track has neither an instrument nor layers");
        const float left = track.volume * std::min(1 - track.side, 1.0f),
                    right = track.volume * std::min(1 + track.side, 1.0f);
        std::map<std::pair<std::string, int>, std::vector<float>> played;  // most notes come again and again
        for (int round = 0; round < longest; round += std::max(parts[i].steps, 1))
            for (const Note& note : parts[i].notes) {
                if (round + note.step >= longest) break;
                std::vector<float>& sound = played[{note.keys, note.steps}];
                std::istringstream keys(sound.empty() ? note.keys : "");
                for (std::string key; std::getline(keys, key, '+');)
                    for (const SoundLayer& layer : track.layers)
                        addLayer(sound, layer, std::pow(2.0f, float(halfTones(key)) / 12),
                                 float(note.steps) * step * 0.95f, uint32_t(i * 100 + 7));
                out.add(sound, size_t(float(round + note.step) * step * kRecipeRate), left, right);
            }
    }
    return float(longest) * step;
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

void SoundRecipe::prepare() {
    if (isMade() || coming_.valid()) return;
    coming_ = std::async(std::launch::async, [whole = complete()] { return whole.render(); });
}

SoundDescription SoundRecipe::complete() const {
    SoundDescription whole = *this;
    for (SoundTrack& track : whole.tracks)
        if (track.instrument) track.layers = track.instrument->layers;
    return whole;
}

Waveform SoundDescription::render() const {
    Stereo out;
    std::vector<float> effect;
    for (size_t i = 0; i < layers.size(); ++i)
        addLayer(effect, layers[i], 1, std::max(layers[i].hold, layers[i].attack + layers[i].decay),
                 uint32_t(i * 2 + 1));
    out.add(effect, 0, 1, 1);
    const float musicLength = addTracks(out, *this);
    out.addEcho(echo, echoVolume);

    const float wanted = std::min(seconds > 0 ? seconds : loop ? musicLength : 0, kLongest);
    const auto frames = wanted > 0 ? size_t(wanted * kRecipeRate) : out.left.size();
    if (frames == 0) throw std::runtime_error("has neither layers nor notes to sound");
    if (loop) out.layTailUnderStart(frames);
    out.resize(frames);

    float peak = 1e-6f;
    for (size_t i = 0; i < frames; ++i) peak = std::max({peak, std::fabs(out.left[i]), std::fabs(out.right[i])});
    const float gain = 32767 * 0.9f * clamp01(volume) / peak;
    Waveform result;
    result.rate = kRecipeRate;
    result.channels = tracks.empty() ? 1 : 2;
    result.frames = int64_t(frames);
    result.samples.reserve(frames * size_t(result.channels));
    for (size_t i = 0; i < frames; ++i) {
        result.samples.push_back(int16_t(std::floor(out.left[i] * gain + 0.5f)));
        if (result.channels == 2) result.samples.push_back(int16_t(std::floor(out.right[i] * gain + 0.5f)));
    }
    return result;
}

}  // namespace engine
