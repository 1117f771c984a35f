/*
 * Checks the queue through which other threads hand work to the main thread. Copies of a
 * MainThread share one queue: a thread posts through its copy, and run() on the original does the
 * work.
 */
#include "engine/data/MainThread.h"

#include <gtest/gtest.h>

#include <stdexcept>
#include <thread>

#include "engine/core/Log.h"

namespace engine {
namespace {

TEST(MainThread, RunsWhatThreadsHandOverOnceAFrameAndSurvivesErrors) {
    std::vector<std::string> lines;
    const auto before = log::listen([&](log::Channel, const std::string& line) { lines.push_back(line); });
    MainThread main;
    std::string order;
    // The thread is joined before the first run, so the order of posts is certain. Work posted
    // during a run ("c") waits for the next one, and the exception does not keep "a" and "b" from
    // running.
    std::thread([main, &order] {
        main.post([] { throw std::runtime_error("bad luck"); });
        main.post([main, &order] {
            order += 'a';
            main.post([&order] { order += 'c'; });
        });
        main.post([&order] { order += 'b'; });
    }).join();
    EXPECT_EQ(order, "");
    main.run();
    EXPECT_EQ(order, "ab");
    main.run();
    EXPECT_EQ(order, "abc");
    // The listener refers to the local lines, so the former one is put back before they go.
    log::listen(before);
    ASSERT_EQ(lines.size(), 1u);
    EXPECT_NE(lines[0].find("bad luck"), std::string::npos);
}

TEST(MainThread, AThreadMayOutliveTheGame) {
    MainThread main;
    const auto held = std::make_shared<int>();
    const MainThread copyOfTheThread = main;
    copyOfTheThread.post([held] {});
    main.close();
    copyOfTheThread.post([held] {});
    // Only held itself is left: both the queued function and the one posted after close have been
    // dropped.
    EXPECT_EQ(held.use_count(), 1) << "what is dropped lets go of what it holds";
}

}  // namespace
}  // namespace engine
