#pragma once
#include <execinfo.h>
#include <gtest/gtest.h>

#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "engine/core/OtherChance.h"
#include "engine/core/World.h"
#include "gameflow/daily/DailyMissionController.h"

namespace game {

/// Chance that depends only on who draws and in which frame, not on what others have drawn before him: two flights
/// over other scenery have the same. `--gtest_random_seed=N` gives another one.
class SameChance : public System {
public:
    SameChance() { engine::otherChance = drawn; }

    /// Also for the streams that waves and presents are drawn from, and for the tables, which give none twice in a row.
    void begin() {
        DailyMissionController::instance()->ResetPRNGsToUnknownKeys();
        LootDropTableController::instance().ResetAllLastPicks();
    }
    void frameBegins() override {
        draws_ = 0;
        if (const auto streams = DeterministicController::instance()) streams->InitializeDefaultRandomWithUnknownSeed();
    }

    void step() override { ++steps; }
    int steps = 0;
    static inline unsigned number = 0;  // another one in the same run

private:
    static std::uint32_t drawn() {
        const char* const here = reinterpret_cast<const char*>(&drawn);  // the program is loaded anywhere
        void* callers[4];
        const int depth = backtrace(callers, std::size(callers));
        std::uint64_t mixed = std::uint64_t(testing::UnitTest::GetInstance()->random_seed()) * 1000 + number;
        const auto mix = [&mixed](std::uint64_t value) {
            mixed = (mixed ^ value) * 0xbf58476d1ce4e5b9;
            mixed ^= mixed >> 29;
        };
        mix(std::uint64_t(Time::frame));
        for (int i = 1; i < depth; ++i) mix(std::uint64_t(static_cast<char*>(callers[i]) - here));
        if (++draws_ > 5000) mix(std::uint64_t(draws_));  // somebody draws until he gets another one
        return std::uint32_t(mixed >> 32);
    }

    static inline int draws_ = 0;
};

}  // namespace game
