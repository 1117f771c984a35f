// How long the game stands still while it saves a store of 2,000 keys. The first save of a run waits for the disk.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <thread>
#include <vector>

#include "engine/core/World.h"
#include "store/EconomyController.h"

using game::EconomyController;

int main() {
    engine::World world;
    auto& economy = world.add("Economy").add<EconomyController>();
    economy.bootstrap();
    EconomyController::setPlayerStringForKey("PlayerIsOnNewCloudSaveSystem", "YES");
    for (int day = 0; economy.allStateKeys().size() < 2000; ++day)
        EconomyController::setPlayerStringForKey("dailymissioncompleted-" + std::to_string(2020 + day / 336) + "-" +
                                                     std::to_string(day / 28 % 12) + "-" + std::to_string(day % 28),
                                                 "YES");
    std::vector<double> times;
    for (int i = 0; i < 100; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(30));  // the game goes on, and the disk catches up
        const auto start = std::chrono::steady_clock::now();
        EconomyController::save();
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
        world.frame(1 / 60.0);
    }
    std::printf("first save of a run: %.2f ms\n", times.front());
    std::sort(times.begin(), times.end());
    std::printf("median of %zu: %.2f ms, slowest: %.2f ms\n", times.size(), times[times.size() / 2], times.back());
}
