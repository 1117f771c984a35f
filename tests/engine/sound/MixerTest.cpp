/*
 * Drives a mixer without any device: a test starts voices on small made-up waveforms, pulls frames
 * out with heard and compares the numbers. Each pull moves the voices on, so the order of pulls
 * and changes is part of each test. Exact values are compared where samples pass through
 * unaltered; pitch and clicks are measured by counting zero crossings and by the largest step
 * between neighbouring values.
 */
#include "engine/sound/Mixer.h"

#include <gtest/gtest.h>

#include <cmath>
#include <fstream>
#include <iterator>

namespace engine {
namespace {

constexpr int kRate = 44100;

std::shared_ptr<const Waveform> wave(std::vector<int16_t> samples, int rate = kRate) {
    auto result = std::make_shared<Waveform>();
    result->rate = rate;
    // Counted before the samples are moved away in the next line. One sample is one frame, as the
    // sound is mono.
    result->frames = int64_t(samples.size());
    result->samples = std::move(samples);
    return result;
}

std::shared_ptr<const Waveform> sine(float pitch, float seconds, int rate = kRate) {
    std::vector<int16_t> samples(size_t(seconds * float(rate)));
    for (size_t i = 0; i < samples.size(); ++i)
        samples[i] = int16_t(16000 * std::sin(2 * M_PI * pitch * double(i) / rate));
    return wave(std::move(samples), rate);
}

/// The left channel of the next frames.
std::vector<float> heard(Mixer& mixer, int frames) {
    std::vector<float> stereo(size_t(frames) * 2), left;
    mixer.mix(stereo.data(), frames);
    for (int i = 0; i < frames; ++i) left.push_back(stereo[size_t(i) * 2]);
    return left;
}

// Counts the rises through zero, one for each period, and scales them to a second: 500 rises in
// 44100 frames are 500 Hz.
float pitchOf(const std::vector<float>& sound) {
    int rises = 0;
    for (size_t i = 1; i < sound.size(); ++i) rises += sound[i - 1] < 0 && sound[i] >= 0;
    return float(rises) * kRate / float(sound.size());
}

// The largest jump between neighbouring values. A click shows up as a jump far above that of the
// plain wave.
float steepest(const std::vector<float>& sound) {
    float step = 0;
    for (size_t i = 1; i < sound.size(); ++i) step = std::max(step, std::fabs(sound[i] - sound[i - 1]));
    return step;
}

TEST(Mixer, PlaysSamplesAsTheyAreAndEnds) {
    Mixer mixer;
    const auto voice = mixer.play(wave({8192, -8192, 16384}), {.left = 0.5f});
    // 8192 of 32768 is 0.25, halved by the left volume to 0.125.
    EXPECT_EQ(heard(mixer, 2), (std::vector<float>{0.125f, -0.125f}));
    EXPECT_TRUE(mixer.isPlaying(voice));
    EXPECT_EQ(mixer.position(voice), 2);
    EXPECT_EQ(heard(mixer, 3), (std::vector<float>{0.25f, 0, 0}));
    EXPECT_FALSE(mixer.isPlaying(voice));
}

TEST(Mixer, LoopsWithoutAGap) {
    Mixer mixer;
    const auto voice = mixer.play(wave({8192, 0, -8192}), {.loop = true});
    EXPECT_EQ(heard(mixer, 7), (std::vector<float>{0.25f, 0, -0.25f, 0.25f, 0, -0.25f, 0.25f}));
    // Seven frames of a loop of three leave the voice at its second sample, so two frames remain
    // once looping is off.
    mixer.change(voice, {.loop = false});
    heard(mixer, 2);
    EXPECT_FALSE(mixer.isPlaying(voice));
}

TEST(Mixer, PitchBendsWhileItPlays) {
    Mixer mixer;
    const auto voice = mixer.play(sine(500, 1, 22050), {.loop = true});
    EXPECT_NEAR(pitchOf(heard(mixer, kRate)), 500, 2);
    // Fields left out of the braces take their defaults, so the loop has to be asked for again
    // with each change.
    mixer.change(voice, {.pitch = 1.5f, .loop = true});
    EXPECT_NEAR(pitchOf(heard(mixer, kRate)), 750, 2);
}

TEST(Mixer, NothingClicks) {
    Mixer mixer;
    const auto voice = mixer.play(sine(100, 1), {.loop = true});
    const float smooth = steepest(heard(mixer, 2000));
    mixer.change(voice, {.left = 0.1f, .right = 0.1f, .loop = true});
    // The volume falls to a tenth, which must be spread over many frames. Applied at once near a
    // peak, it would be a jump of about 0.44, while the wave itself moves by some 0.007 a frame.
    EXPECT_LT(steepest(heard(mixer, 2000)), smooth * 1.5f);
    mixer.stop(voice);
    EXPECT_FALSE(mixer.isPlaying(voice)) << "the fading end is no longer playing";
    EXPECT_LT(steepest(heard(mixer, 4000)), smooth);
    EXPECT_EQ(heard(mixer, 1)[0], 0);
}

TEST(Mixer, ManyLoudSoundsStayInBounds) {
    Mixer mixer;
    for (int i = 0; i < 10; ++i) mixer.play(sine(220, 1), {});
    // Ten equal waves in step would add up to nearly 4.9.
    for (float value : heard(mixer, kRate / 2)) ASSERT_LE(std::fabs(value), 1);
}

TEST(Mixer, TimePassesAlikeHeardOrNot) {
    std::ifstream file("tests/engine/sound/long.ogg", std::ios::binary);
    const auto packed = std::make_shared<Waveform>(Waveform::decode({std::istreambuf_iterator<char>(file), {}}));
    for (const auto& clip : {sine(300, 0.7f, 32000), std::shared_ptr<const Waveform>(packed)}) {
        Mixer loud, silent;
        const Mixer::Sound sound{.pitch = 1.37f, .loop = true};
        const auto one = loud.play(clip, sound, 1000), other = silent.play(clip, sound, 1000);
        // 735 frames are a sixtieth of a second at 44100. The 700 rounds pass some 11.7 seconds,
        // in which the short sine wraps around more than twenty times at this pitch.
        for (int frame = 0; frame < 700; ++frame) heard(loud, 735), silent.skip(735);
        EXPECT_EQ(loud.position(one), silent.position(other));
        // Both mixers play a stretch that is not compared before the 500 frames that are.
        heard(loud, 1000), heard(silent, 1000);
        const std::vector<float> a = heard(loud, 500), b = heard(silent, 500);
        for (size_t i = 0; i < a.size(); ++i) ASSERT_NEAR(a[i], b[i], 0.02f) << "after " << i;
    }
}

}  // namespace
}  // namespace engine
