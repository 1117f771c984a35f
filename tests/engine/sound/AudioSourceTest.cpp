/*
 * Plays sources in a test scene whose time the test moves on by hand, and judges them by their own
 * clock, by the peak of what the shared mixer puts out, or by a WAV file written along the way.
 * Most changes to a source or its group are followed by a scene frame before loudness is measured,
 * so that they reach the mixer. The later tests leave the plain source and look at the sound
 * system itself, with a device that appears late and with a recording of a run.
 */
#include "engine/sound/AudioSource.h"

#include <SDL.h>

#include <algorithm>
#include <cmath>
#include <fstream>
#include <iterator>

#include "Eventually.h"
#include "TestScene.h"
#include "engine/sound/AudioListener.h"
#include "engine/sound/Sound.h"

namespace engine {
namespace {

/// One second of a steady tone.
constexpr const char* kTone =
    "SoundRecipe tone\n seconds 1\n layers\n  -\n   attack 0\n   sustain 1\n   hold 2\n   release 0";

template <class T>
T* asset(const char* name) {
    return Assets::current().get<T>(name);
}

/// How loud each side is over the next moment.
Vector2 loudness() {
    // Holds 1000 frames of interleaved left and right values. Mixing them also moves the playing
    // voices on, so two calls measure different stretches of a sound.
    std::vector<float> stereo(2000);
    Sound::mixer().mix(stereo.data(), 1000);
    Vector2 most;
    for (size_t i = 0; i < stereo.size(); i += 2)
        most = {std::max(most.x, std::fabs(stereo[i])), std::max(most.y, std::fabs(stereo[i + 1]))};
    return most;
}

TEST(AudioSource, PlaysToTheEndWithoutADevice) {
    TestScene scene;
    scene.content(kTone);
    auto* source = scene.add<AudioSource>({{"clip", asset<AudioClip>("tone")}, {"pitch", 2}, {"playOnStart", true}});
    EXPECT_FLOAT_EQ(source->clip->length(), 1);
    scene.seconds(0.25);
    // At pitch 2 the clip runs twice as fast: 0.25 seconds of the scene cover 0.5 of the clip. At
    // pitch 1 the next 0.4 seconds lead to 0.9, and 0.2 more pass the end at 1, which stops the
    // source and sets its time back to 0.
    EXPECT_NEAR(source->time(), 0.5, 0.01);
    source->pitch = 1;
    scene.seconds(0.4);
    EXPECT_NEAR(source->time(), 0.9, 0.02);
    EXPECT_TRUE(source->isPlaying());
    scene.seconds(0.2);
    EXPECT_FALSE(source->isPlaying());
    EXPECT_EQ(source->time(), 0);
}

TEST(AudioSource, PausesGoesOnAndMoves) {
    TestScene scene;
    scene.content(kTone);
    auto* source = scene.add<AudioSource>({{"clip", asset<AudioClip>("tone")}, {"loop", true}});
    source->play();
    // Half a second into the clip; the 0.1 seconds played before the pause make the 0.6 expected
    // below.
    source->setSamplePosition(22050);
    EXPECT_TRUE(source->isPlaying());
    scene.seconds(0.1);
    source->pause();
    scene.seconds(3);
    EXPECT_FALSE(source->isPlaying());
    EXPECT_NEAR(source->time(), 0.6, 0.02);
    source->play();
    EXPECT_NEAR(source->time(), 0.6, 0.02);
    source->stop();
    EXPECT_EQ(source->time(), 0);
    source->play();
    source->object().setActive(false);
    EXPECT_FALSE(source->isPlaying());
    source->play();
    EXPECT_FALSE(source->isPlaying()) << "a hidden source is silent";
}

TEST(AudioSource, VolumeGroupAndPlaceSetHowLoudItIs) {
    TestScene scene;
    scene.content(std::string(kTone) + "\nMixerGroup voices\n parameter VoicesVolume");
    auto* ears = scene.add<AudioListener>();
    auto* source = scene.add<AudioSource>({{"clip", asset<AudioClip>("tone")},
                                           {"group", asset<MixerGroup>("voices")},
                                           {"loop", true},
                                           {"playOnStart", true}});
    // The reference for all the ratios below, taken at full volume and without a position.
    const float full = loudness().x;
    source->volume = 0.5f;
    scene.frames();
    EXPECT_NEAR(loudness().x / full, 0.5, 0.02);

    EXPECT_FALSE(source->group->setParameter("EnemiesVolume", 0));
    ASSERT_TRUE(source->group->setParameter("VoicesVolume", -40));
    scene.frames();
    // The parameter is in decibels: -40 is a factor of 0.01, and with the source's volume of 0.5
    // that gives 0.005.
    EXPECT_NEAR(loudness().x / full, 0.005, 0.001);

    source->group->level = 0, source->volume = 1, source->positional = true;
    // The listener moves to the left of the source, so the sound comes from the right and the left
    // side falls silent.
    ears->object().setPosition({-10, 0, 0});
    scene.frames();
    const Vector2 sides = loudness();
    EXPECT_NEAR(sides.x / full, 0, 0.01);
    EXPECT_NEAR(sides.y / full, 0.5, 0.02);
}

TEST(AudioSource, AMissingSoundIsNamedOnceAndSilent) {
    TestScene scene;
    scene.build("object Horn\n AudioSource\n  clip horn\n  playOnStart yes\nobject Other\n AudioSource\n  clip horn");
    // Two sources ask for the same missing clip, yet one error is expected.
    scene.expectError("there is no AudioClip \"horn\"");
    scene.seconds(1);
}

TEST(Sound, IsHeardFromWhereItIsOnceASoundServerComes) {
    const auto serverIs = [](const char* driver) {
        // The override priority makes the hint win over a driver set in the environment.
        SDL_SetHintWithPriority(SDL_HINT_AUDIODRIVER, driver, SDL_HINT_OVERRIDE);
    };
    serverIs("none");
    TestScene scene;
    // Twelve steps a minute make each step five seconds long, so the held note is still sounding
    // when the device comes.
    scene.content(
        "SoundRecipe tune\n stepsPerMinute 12\n tracks\n  -\n   notes C4 -\n   layers\n    -\n     sustain 1");
    Sound::openDevice();
    auto* source = scene.add<AudioSource>({{"clip", asset<AudioClip>("tune")}, {"loop", true}, {"playOnStart", true}});
    scene.seconds(1);
    EXPECT_FALSE(Sound::isHeard());
    serverIs("dummy");
    EXPECT_TRUE(eventually([&] {
        scene.frames();
        return Sound::hasDevice() && loudness().x > 0.1f;
    })) << "the tune stays silent";
    // The time includes the stretch before there was a device; a restart would have put it back
    // near 0.
    EXPECT_GT(source->time(), 1.9f) << "it began anew";
    // The hint belongs to the whole process and would otherwise reach later tests.
    SDL_ResetHint(SDL_HINT_AUDIODRIVER);
}

TEST(Sound, WritesWhatARunWouldHavePlayed) {
    const std::string path = testing::TempDir() + "run.wav";
    {
        TestScene scene;
        scene.content(kTone);
        Sound::writeTo(path);
        scene.seconds(0.5);
        scene.add<AudioSource>({{"clip", asset<AudioClip>("tone")}, {"playOnStart", true}});
        scene.seconds(2);
    }
    // Read after the scene has ended, when the recording is complete: 0.5 seconds of silence, one
    // of tone and one more of silence.
    std::ifstream file(path, std::ios::binary);
    const Waveform wave = Waveform::decode({std::istreambuf_iterator<char>(file), {}});
    EXPECT_NEAR(wave.seconds(), 2.5, 0.001);
    const auto sounds = [&](double second) {
        // The frame is rounded down before it is doubled, so the window starts on a left value. It
        // spans 1000 values, which are 500 frames.
        const auto from = wave.samples.begin() + int64_t(second * wave.rate) * 2;
        return *std::max_element(from, from + 1000) > 10000;
    };
    EXPECT_FALSE(sounds(0.45));
    EXPECT_TRUE(sounds(0.52));
    EXPECT_TRUE(sounds(1.45));
    EXPECT_FALSE(sounds(1.55));
}

}  // namespace
}  // namespace engine
