// bench-whole-game [MINUTES [SEED]]: the autoplayer plays the real game at 1280 x 720, for half an hour unless told
// otherwise. Prints our own processor time for a frame, without the driver's, and when the longest was; the memory; and
// the frames a second with the driver, which is switched on for a second in every twenty.
#include <sys/resource.h>

#include <algorithm>
#include <chrono>
#include <cstdio>
#include <cstdlib>

#include "Driver.h"
#include "engine/core/Log.h"
#include "engine/core/Random.h"
#include "engine/data/Assets.h"
#include "engine/draw/Drawing.h"
#include "engine/draw/Screen.h"
#include "engine/services/Outside.h"
#include "engine/sound/SoundRecipe.h"

using namespace engine;

namespace {

constexpr int kRate = 60;

void boot(World& world, unsigned seed) {
    Outside::current().set("startAutoPlayerAutomatically", "yes");
    Random::seed(seed);
    Assets& assets = Assets::current();
    assets.readFolder("content");
    Screen::open(Screen::Kind::picture, 1280, 720);
    Screen::setAntialiasing(0);  // as in a window that the processor draws
    Drawing::current().drawsUnseen = true;
    assets.loadScene("boot");
    // With a sound device they are made in the background, during the title.
    for (const std::string& name : assets.names(TypeOf<SoundRecipe>::info)) assets.get<SoundRecipe>(name)->waveform();
    for (int frame = 0; frame < 10 * kRate; ++frame) world.frame(1.0 / kRate);
}

double framesASecondWithTheDriver(World& world) {
    driverWorks = true;
    const auto start = std::chrono::steady_clock::now();
    for (int frame = 0; frame < kRate; ++frame) world.frame(1.0 / kRate), glFinish();
    driverWorks = false;
    return kRate / std::chrono::duration<double>(std::chrono::steady_clock::now() - start).count();
}

long megabytesAtMost() {
    rusage usage;
    getrusage(RUSAGE_SELF, &usage);
    return usage.ru_maxrss / 1024;
}

}  // namespace

int main(int count, char** arguments) {
    const int minutes = count > 1 ? std::max(std::atoi(arguments[1]), 1) : 30;
    log::listen([](log::Channel, const std::string&) {});
    World world;
    boot(world, count > 2 ? unsigned(std::atoi(arguments[2])) : 3);
    std::vector<double> times, rates;
    double longest = 0, longestAt = 0;
    for (int third = 1; third <= minutes * 3; ++third) {
        rates.push_back(framesASecondWithTheDriver(world));
        for (int frame = 0; frame < 19 * kRate; ++frame) {
            const double start = processorTime();
            world.frame(1.0 / kRate);
            times.push_back(processorTime() - start);
            if (times.back() > longest) longest = times.back(), longestAt = Time::real;
        }
        if (third % 15 == 0)
            std::printf("minute %d: %ld MB at most, with the driver's\n", third / 3, megabytesAtMost());
    }
    std::ranges::sort(times);
    std::ranges::sort(rates);
    std::printf("ms a frame of our own: median %.2f (the goal is 0.5), 999 of 1000 under %.2f (4)\n",
                times[times.size() / 2], times[times.size() * 999 / 1000]);
    std::printf("the longest took %.1f (16), after %.2f s of game\n", longest, longestAt);
    std::printf("frames a second with %s: median %.0f, least %.0f (the goal is 60)\n", Screen::graphicsDevice().c_str(),
                rates[rates.size() / 2], rates.front());
    return log::takeFirstError().empty() ? 0 : 1;
}
