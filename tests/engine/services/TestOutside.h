#pragma once
#include "engine/data/TemporaryFolder.h"
#include "engine/services/Outside.h"

namespace engine {

/// The outside of a test: an empty data folder, a plain device without a network, a clock that stands still.
class TestOutside : private TemporaryFolder, public Outside {
public:
    TestOutside() : Outside(TemporaryFolder::path) {
        clock.stop(std::chrono::sys_days(std::chrono::year(2024) / 5 / 17) + std::chrono::hours(12));
        webRequests.offline = true;
    }
};

}  // namespace engine
