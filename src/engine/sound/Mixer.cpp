/*
 * Mixes voices of differing rates and pitches into one stereo stream. `play` fills an idle slot or
 * adds one, and `mix` lets each playing slot read, resample and add its frames piece by piece
 * before `limit` lowers the sum. `skip` moves the same slots on without reading samples. The slots
 * and `headroom_` are shared between threads, so the public methods hold `lock_` while they touch
 * them; `find`, `limit` and the slot's own methods rely on their caller for that.
 */
#include "engine/sound/Mixer.h"

#include <algorithm>
#include <array>
#include <cmath>

#include "engine/sound/OggReader.h"

namespace engine {
namespace {
constexpr int kPiece = 256;      // frames mixed under one lock
constexpr double kFastest = 16;  // samples of the clip a frame
constexpr float kInaudible = 0.0005f;
constexpr int64_t kOne = int64_t(1) << 32;  // places in a clip count in parts of a sample: they add up without error

/// The smooth curve through four samples, between the middle two.
float between(float a, float b, float c, float d, float t) {
    // The slopes at `b` and `c` come from their neighbours, so successive pieces of the curve join
    // without a kink. At `t` 0 the result is `b`, at 1 it is `c`.
    const float slope = (c - a) * 0.5f, next = (d - b) * 0.5f;
    const float bend = b - c;
    return ((bend * 2 + slope + next) * t - (bend * 3 + slope * 2 + next)) * t * t + slope * t + b;
}
}  // namespace

/// One clip on its way. Slots are used again, with a new id.
struct Mixer::Slot {
    Voice id = 0;
    std::shared_ptr<const Waveform> wave;
    // Declared after `wave` so that it is destroyed first: it only refers to the bytes in
    // `wave->packed`.
    std::unique_ptr<OggReader> reader;
    Sound sound;
    bool playing = false, fading = false;
    bool primed = false;        // `window` holds the samples around `place`
    float left = 0, right = 0;  // on their way to those of `sound`
    int64_t place = 0, step = 0;
    int64_t next = 0;  // the frame read after those in `window`
    // Four stereo frames: the one before `place`, the one at it and the two after it.
    std::array<float, 8> window{};

    int64_t end() const { return wave->frames * kOne; }

    void set(const Sound& wanted, int rate) {
        sound = wanted;
        // A wave of 22050 in a mixer of 44100 has speed 0.5 at pitch 1, so `step` is half of
        // `kOne`. A negative pitch stands still, and the upper bound keeps the buffer in `add`
        // large enough.
        const double speed = std::clamp(double(wanted.pitch) * wave->rate / rate, 0.0, kFastest);
        step = std::llround(speed * double(kOne));
    }

    /// Moves on and ends what is over.
    void pass(int frames) {
        place += step * frames;
        if (place < end()) return;
        // The remainder is kept, so a loop loses no time at its seam.
        if (sound.loop)
            place %= end();
        else
            playing = fading = false;
    }

    /// The next frames of the clip, both channels; silence past its end.
    void read(float* to, int frames) {
        std::array<int16_t, kPiece * 2> packed;
        const int channels = wave->channels;
        while (frames > 0) {
            // Wrapping here, ahead of `place`, lets the curve run from the last samples into the
            // first ones.
            if (next >= wave->frames && sound.loop) seek(0);
            const int count = int(std::min<int64_t>({frames, wave->frames - next, kPiece}));
            // An outline without samples ends here and reads as silence, while `pass` still moves
            // its place on.
            if (count <= 0 || (!reader && wave->samples.empty())) break;
            const int16_t* from = packed.data();
            if (reader)
                reader->read(packed.data(), count);
            else
                from = wave->samples.data() + next * channels;
            // With one channel both reads hit the same sample, so mono goes to both sides.
            for (int i = 0; i < count; ++i, from += channels) {
                *to++ = float(from[0]) * (1 / 32768.0f);
                *to++ = float(from[channels - 1]) * (1 / 32768.0f);
            }
            next += count, frames -= count;
        }
        std::fill(to, to + std::max(frames, 0) * 2, 0.0f);
    }

    void seek(int64_t frame) {
        next = frame;
        if (reader) reader->seek(frame);
    }

    void prime() {
        window.fill(0);
        seek(place / kOne);
        // Leaves the first frame of the window silent and fills the other three, starting with the
        // one at `place`.
        read(&window[2], 3);
        primed = true;
    }

    void add(float* stereo, int frames, float glide) {
        if (!primed) prime();
        // Room for the window and for the most that can be fresh: 16 * 256 frames.
        std::array<float, (int(kFastest) * kPiece + 8) * 2> samples;
        std::copy(window.begin(), window.end(), samples.begin());
        int64_t at = place % kOne;
        // Counts the whole samples passed in this piece. From a fraction of 0.5 at speed 1.5, 256
        // frames need 0.5 + 384, so 384 new ones are read.
        const int fresh = int((at + step * frames) / kOne);
        read(&samples[8], fresh);
        const float toLeft = fading ? 0 : sound.left, toRight = fading ? 0 : sound.right;
        for (int i = 0; i < frames; ++i, at += step) {
            const float* s = &samples[size_t(at / kOne) * 2];
            const float t = float(at % kOne) * (1.0f / float(kOne));
            left += (toLeft - left) * glide;
            right += (toRight - right) * glide;
            stereo[i * 2] += between(s[0], s[2], s[4], s[6], t) * left;
            stereo[i * 2 + 1] += between(s[1], s[3], s[5], s[7], t) * right;
        }
        // The last four frames become the next window, which again starts one frame before the new
        // place. This has to match the distance that `pass` moves.
        std::copy_n(&samples[size_t(fresh) * 2], window.size(), window.begin());
        pass(frames);
        // From full volume to this limit takes about 7.6 times the 4 ms of `glide`, some 30 ms.
        if (fading && std::max(std::fabs(left), std::fabs(right)) < kInaudible) playing = fading = false;
    }
};

Mixer::Mixer(int rate) : rate_(rate) {}
Mixer::~Mixer() = default;

Mixer::Slot* Mixer::find(Voice voice) const {
    if (voice == 0) return nullptr;
    // A fading voice counts as ended, so it can be neither changed nor stopped twice. An old id
    // finds nothing once its slot has a new one.
    for (const auto& slot : slots_)
        if (slot->id == voice) return slot->playing && !slot->fading ? slot.get() : nullptr;
    return nullptr;
}

Mixer::Voice Mixer::play(std::shared_ptr<const Waveform> wave, const Sound& sound, int64_t fromFrame) {
    std::unique_ptr<OggReader> reader;
    // Opening may throw, so it happens before a slot is touched, and the device's thread need not
    // wait for it.
    if (!wave->packed.empty()) reader = std::make_unique<OggReader>(wave->packed);
    const std::lock_guard guard(lock_);
    auto idle = std::find_if(slots_.begin(), slots_.end(), [](const auto& slot) { return !slot->playing; });
    if (idle == slots_.end()) idle = slots_.insert(idle, std::make_unique<Slot>());
    Slot& slot = **idle;
    slot.id = ++started_;
    slot.reader = std::move(reader);  // before the wave that the old one reads
    slot.wave = std::move(wave);
    slot.set(sound, rate_);
    // A start beyond the clip is moved to its last frame, so the voice ends by itself soon after.
    slot.place = std::clamp<int64_t>(fromFrame, 0, slot.wave->frames - 1) * kOne;
    slot.playing = true, slot.fading = slot.primed = false;
    // A beginning keeps its bite; the middle of a clip would click.
    slot.left = slot.place == 0 ? sound.left : 0;
    slot.right = slot.place == 0 ? sound.right : 0;
    return slot.id;
}

void Mixer::stop(Voice voice) {
    const std::lock_guard guard(lock_);
    if (Slot* slot = find(voice)) slot->fading = true;
}

void Mixer::change(Voice voice, const Sound& sound) {
    const std::lock_guard guard(lock_);
    if (Slot* slot = find(voice)) slot->set(sound, rate_);
}

bool Mixer::isPlaying(Voice voice) const {
    const std::lock_guard guard(lock_);
    return find(voice) != nullptr;
}

int64_t Mixer::position(Voice voice) const {
    const std::lock_guard guard(lock_);
    const Slot* slot = find(voice);
    return slot ? slot->place / kOne : 0;
}

void Mixer::mix(float* stereo, int frames) {
    const float glide = 1 - std::exp(-1 / (0.004f * float(rate_)));
    for (int count; frames > 0; frames -= count, stereo += count * 2) {
        count = std::min(frames, kPiece);
        std::fill_n(stereo, count * 2, 0.0f);
        // Taken anew for each piece, so that the game's thread waits for one piece at most and not
        // for the whole request.
        const std::lock_guard guard(lock_);
        for (const auto& slot : slots_)
            if (slot->playing) slot->add(stereo, count, glide);
        limit(stereo, count);
    }
}

void Mixer::skip(int frames) {
    const std::lock_guard guard(lock_);
    for (const auto& slot : slots_) {
        if (!slot->playing) continue;
        // The window no longer fits the place once time has passed unread; the next `add` fills it
        // again.
        slot->primed = false;
        slot->left = slot->sound.left, slot->right = slot->sound.right;
        if (slot->fading)
            slot->playing = slot->fading = false;
        else
            slot->pass(frames);
    }
}

float Mixer::headroom() const {
    const std::lock_guard guard(lock_);
    return headroom_;
}

/// Many explosions at once get quieter together instead of being cut off at the top.
void Mixer::limit(float* stereo, int frames) {
    float peak = 0;
    for (int i = 0; i < frames * 2; ++i) peak = std::max(peak, std::fabs(stereo[i]));
    const float wanted = peak > 0.98f ? 0.98f / peak : 1;
    // Down at once, up by 3% of the distance a piece: a peak of 1.96 asks for 0.5, and quiet
    // afterwards gives 0.515 first.
    const float next = wanted < headroom_ ? wanted : headroom_ + (wanted - headroom_) * 0.03f;
    if (headroom_ == 1 && next == 1) return;
    for (int i = 0; i < frames * 2; ++i) {
        // The gain slides from the old value to the new one across the piece, alike for both
        // channels of a frame. Early samples may still be too loud, which the clamp catches.
        const float gain = headroom_ + (next - headroom_) * float(i / 2) / float(frames);
        stereo[i] = std::clamp(stereo[i] * gain, -1.0f, 1.0f);
    }
    // The approach to 1 would go on without end; the jump lets later quiet pieces return early.
    headroom_ = next > 0.9999f ? 1 : next;
}

}  // namespace engine
