/*
 * Writes recipes as text, lets the assets turn them into waveforms and measures the samples. The
 * helper tune wraps a line of notes in a looping recipe with its own instrument, and loudest gives
 * the peak between two moments, so a test can ask whether a step sounds or rests. Other tests
 * compare whole results: made ahead or on demand, and the length worked out without samples
 * against the length of the finished wave.
 */
#include "engine/sound/SoundRecipe.h"

#include <algorithm>
#include <cmath>

#include "TestScene.h"

namespace engine {
namespace {

// Takes seconds, turns them into whole frames and then into places among the interleaved samples.
// The end must not lie beyond the wave, since nothing here checks it.
int loudest(const Waveform& wave, double from, double to) {
    int loud = 0;
    for (auto i = size_t(from * wave.rate) * size_t(wave.channels); i < size_t(to * wave.rate) * size_t(wave.channels);
         ++i)
        loud = std::max(loud, std::abs(int(wave.samples[i])));
    return loud;
}

/// A tenth of a second for each step.
Waveform tune(TestScene& scene, std::string notes, std::string release = "0.004") {
    scene.content("SoundInstrument flute\n layers\n  -\n   decay 0.02\n   sustain 1\n   release " + release +
                  "\nSoundRecipe tune\n loop yes\n stepsPerMinute 600\n tracks\n  -\n   instrument flute\n   notes\n" +
                  notes);
    return *Assets::current().get<AudioClip>("tune")->waveform();
}

TEST(SoundRecipe, LayersSlideFadeAndComeOutAsLoudAsAsked) {
    TestScene scene;
    scene.content(
        "SoundRecipe boom\n volume 0.5\n layers\n  -\n   pitch 400\n   slideTo 100\n   decay 0.5\n   volume 7");
    const Waveform& wave = *Assets::current().get<AudioClip>("boom")->waveform();
    EXPECT_NEAR(wave.seconds(), 0.53, 0.01);
    // The layer's volume of 7 does not come through: the finished sound is scaled to the recipe's
    // volume, where 0.5 gives a peak of 0.45 of the full range, about 14745.
    EXPECT_NEAR(loudest(wave, 0, 0.1), 32767 * 0.45, 50);
    EXPECT_LT(loudest(wave, 0.45, 0.5), 600);
}

TEST(SoundRecipe, NotesFallOnTheirSteps) {
    TestScene scene;
    // A dash holds the note before it, a dot is a rest and the bar takes no step. The dash that
    // opens each row marks a list item, so the two rows hold four and two steps, 0.6 seconds
    // together.
    const Waveform wave = tune(scene, "    - A4 . | C5+E5 -\n    - - .");
    EXPECT_NEAR(wave.seconds(), 0.6, 1e-3);
    const struct {
        int step;
        bool sounds;
    } rows[] = {{0, true}, {1, false}, {2, true}, {3, true}, {4, true}, {5, false}};
    // The window runs from 30 to 80 milliseconds into the step, well after the 4 millisecond
    // release of a note that has just ended.
    for (const auto& row : rows)
        EXPECT_EQ(loudest(wave, row.step * 0.1 + 0.03, row.step * 0.1 + 0.08) > 3000, row.sounds)
            << "step " << row.step;
}

TEST(SoundRecipe, ALoopLaysItsTailUnderItsStart) {
    TestScene scene;
    const Waveform wave = tune(scene, "    - . . . A4", "0.1");
    EXPECT_NEAR(wave.seconds(), 0.4, 1e-3);
    // The note fills the last step and its release of 0.1 seconds reaches past the end. The loop
    // keeps its 0.4 seconds, and the tail sounds in the first step, which is a rest itself.
    EXPECT_GT(loudest(wave, 0, 0.02), 10000);
}

TEST(SoundRecipe, ComesOutTheSameInTheBackground) {
    TestScene scene;
    scene.content("SoundRecipe one\n layers\n  -\n   tone noise\nSoundRecipe other\n layers\n  -\n   tone noise");
    Assets::current().get<SoundRecipe>("one")->prepare();
    // The first recipe was prepared ahead, the second is made on demand. Even noise has to match
    // sample for sample, so it may depend neither on the recipe's name nor on where it is made.
    EXPECT_EQ(Assets::current().get<AudioClip>("one")->waveform()->samples,
              Assets::current().get<AudioClip>("other")->waveform()->samples);
}

TEST(SoundRecipe, TakesAsLongWhereNobodyListens) {
    TestScene scene;
    const std::string layers = " layers\n  -\n   start 0.1\n   decay 0.3\n  -\n   hold 0.2\n   release 0.7\n";
    const std::string tracks = " tracks\n  -\n   layers\n    -\n     release 0.4\n   notes\n    - A4 . C5+E5 -\n";
    int number = 0;
    for (const std::string& recipe : {layers, layers + " echo 0.2\n echoVolume 0.3\n", layers + " seconds 2\n", tracks,
                                      tracks + " loop yes\n", tracks + layers + " echo 0.1\n echoVolume 0.5\n"}) {
        SCOPED_TRACE(recipe);
        const std::string name = "sound" + std::to_string(++number);
        scene.content("SoundRecipe " + name + "\n" + recipe);
        const Ref<AudioClip> clip = Assets::current().get<AudioClip>(name);
        // Asked before the waveform, so that the length has to come from the recipe and not from
        // finished samples.
        const std::int64_t unheard = clip->samples();
        EXPECT_TRUE(clip->outline()->samples.empty());
        EXPECT_EQ(unheard, clip->waveform()->frames);
    }
}

TEST(SoundRecipe, SaysWhatIsWrongAndStaysSilent) {
    TestScene scene;
    const Waveform wave = tune(scene, "    - A4 H9");
    // One bad note silences the whole tune, including the good A4 before it.
    EXPECT_EQ(loudest(wave, 0, wave.seconds()), 0);
    scene.expectError("the sound \"tune\": \"H9\" is no note");
}

}  // namespace
}  // namespace engine
