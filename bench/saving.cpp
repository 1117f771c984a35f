// How long the game stands still while it saves a store of 2,000 keys.
#include <algorithm>
#include <chrono>
#include <cstdio>
#include <thread>
#include <vector>

#include "engine/core/World.h"
#include "engine/data/DataFolder.h"
#include "store/PersistentStorage.h"

int main() {
    engine::World world;
    game::PersistentStorage store(engine::dataFolder() / "core.dmp");
    for (int i = 0; i < 2000; ++i) store.setInt("goodguy_number_" + std::to_string(i) + "_unlocked", i);
    std::vector<double> times;
    for (int i = 0; i < 100; ++i) {
        std::this_thread::sleep_for(std::chrono::milliseconds(30));  // the game goes on, and the disk catches up
        const auto start = std::chrono::steady_clock::now();
        if (!store.save()) return 1;
        times.push_back(std::chrono::duration<double, std::milli>(std::chrono::steady_clock::now() - start).count());
    }
    std::printf("first save of a run: %.2f ms\n", times.front());
    std::sort(times.begin(), times.end());
    std::printf("median of %zu: %.2f ms, slowest: %.2f ms\n", times.size(), times[times.size() / 2], times.back());
}
