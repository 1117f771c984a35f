#include "engine/sound/SoundRecipe.h"

#include <gtest/gtest.h>

#include <algorithm>
#include <cmath>
#include <stdexcept>

namespace engine {
namespace {

int loudest(const Waveform& wave, double from, double to) {
    int loud = 0;
    for (auto i = size_t(from * wave.rate) * size_t(wave.channels); i < size_t(to * wave.rate) * size_t(wave.channels); ++i)
        loud = std::max(loud, std::abs(int(wave.samples[i])));
    return loud;
}

SoundRecipe tune(std::vector<std::string> notes) {
    SoundRecipe recipe;
    recipe.stepsPerMinute = 600;  // a tenth of a second each
    SoundLayer layer;
    layer.decay = 0.02f, layer.sustain = 1, layer.release = 0.004f;
    recipe.instruments = {{"flute", {layer}}};
    recipe.tracks = {{"flute", std::move(notes)}};
    recipe.loop = true;
    return recipe;
}

TEST(SoundRecipe, LayersSlideFadeAndComeOutAsLoudAsAsked) {
    SoundLayer layer;
    layer.pitch = 400, layer.slideTo = 100, layer.decay = 0.5f, layer.volume = 7;
    SoundRecipe recipe;
    recipe.volume = 0.5f;
    recipe.layers = {layer};
    const Waveform wave = recipe.render();
    EXPECT_NEAR(wave.seconds(), 0.53, 0.01);
    EXPECT_NEAR(loudest(wave, 0, 0.1), 32767 * 0.45, 50);
    EXPECT_LT(loudest(wave, 0.45, 0.5), 600);
}

TEST(SoundRecipe, NotesFallOnTheirSteps) {
    const Waveform wave = tune({"A4 . | C5+E5 -", "- ."}).render();
    EXPECT_NEAR(wave.seconds(), 0.6, 1e-3);
    const struct { int step; bool sounds; } rows[] = {{0, true}, {1, false}, {2, true}, {3, true}, {4, true}, {5, false}};
    for (const auto& row : rows)
        EXPECT_EQ(loudest(wave, row.step * 0.1 + 0.03, row.step * 0.1 + 0.08) > 3000, row.sounds) << "step " << row.step;
}

TEST(SoundRecipe, ALoopLaysItsTailUnderItsStart) {
    SoundRecipe recipe = tune({". . . A4"});
    recipe.instruments[0].layers[0].release = 0.1f;
    const Waveform wave = recipe.render();
    EXPECT_NEAR(wave.seconds(), 0.4, 1e-3);
    EXPECT_GT(loudest(wave, 0, 0.02), 10000);
}

TEST(SoundRecipe, NamesWhatIsWrong) {
    SoundRecipe stranger = tune({"A4"});
    stranger.tracks[0].instrument = "tuba";
    const struct { SoundRecipe recipe; const char* message; } rows[] = {
        {tune({"A4 H9"}), "\"H9\" is no note"}, {stranger, "no instrument \"tuba\""}, {SoundRecipe(), "neither layers nor notes"}};
    for (const auto& row : rows) {
        try {
            row.recipe.render();
            ADD_FAILURE() << "expected: " << row.message;
        } catch (const std::runtime_error& error) {
            EXPECT_NE(std::string(error.what()).find(row.message), std::string::npos) << error.what();
        }
    }
}

}  // namespace
}  // namespace engine
