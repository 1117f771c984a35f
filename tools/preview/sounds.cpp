// What described sounds sound like and what they cost: preview-sounds FOLDER [SOUND...]
// Writes the named sounds, or all there are, as WAV files and prints how long each is and how long it took to make.
#include <chrono>
#include <cstdio>
#include <filesystem>

#include "engine/data/Assets.h"
#include "engine/sound/SoundRecipe.h"
#include "engine/sound/WavFile.h"

using namespace engine;

int main(int count, char** arguments) {
    if (count < 2) {
        std::puts("preview-sounds FOLDER [SOUND...]");
        return 2;
    }
    World world;
    Assets& assets = Assets::current();
    assets.readFolder("content");
    const std::filesystem::path folder = arguments[1];
    std::filesystem::create_directories(folder);
    std::vector<std::string> names(arguments + 2, arguments + count);
    if (names.empty()) names = assets.names(TypeOf<SoundRecipe>::info);
    for (const std::string& name : names) {
        const Ref<SoundRecipe> recipe = assets.get<SoundRecipe>(name);
        if (!recipe) {
            std::fprintf(stderr, "no content describes a sound \"%s\"\n", name.c_str());
            return 1;
        }
        const auto before = std::chrono::steady_clock::now();
        const Waveform& wave = *recipe->waveform();
        const std::chrono::duration<double, std::milli> took = std::chrono::steady_clock::now() - before;
        std::printf("%-26s %6.2f s %7.1f ms\n", name.c_str(), wave.seconds(), took.count());

        std::vector<float> stereo;
        for (std::size_t i = 0; i < std::size_t(wave.frames) * 2; ++i)
            stereo.push_back(float(wave.samples[wave.channels == 2 ? i : i / 2]) / 32768);
        WavWriter((folder / (name + ".wav")).string(), wave.rate).write(stereo.data(), int(wave.frames));
    }
}
