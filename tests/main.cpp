#include <gtest/gtest.h>

#include <csignal>
#include <cstdio>
#include <cstdlib>

#include "engine/data/RunFolder.h"
#include "engine/draw/Screen.h"

namespace {

/// The screen outlives a test's world: no test may inherit the shape that another gave it.
class FreshScreen : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { engine::Screen::resize(1280, 720, false); }
};

/// A filter that fits no test must not look like a success. Only the first share has a test whenever there is one.
bool hasRunNothing() {
    const char* share = std::getenv("GTEST_SHARD_INDEX");
    return (!share || std::atoi(share) == 0) && testing::UnitTest::GetInstance()->test_to_run_count() == 0;
}

}  // namespace

int main(int argc, char** argv) {
    std::signal(SIGPIPE, SIG_IGN);  // as in the game
    const std::filesystem::path temporary = std::filesystem::temp_directory_path();
    for (const auto& place : {temporary, std::filesystem::path("/dev/shm")}) RunFolder::removeForsaken(place);
    const RunFolder folder(temporary);
    ::setenv("TMPDIR", folder.path.c_str(), 1);
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshScreen);
    const int result = RUN_ALL_TESTS();
    if (hasRunNothing()) return std::fputs("No test has run.\n", stderr), 1;
    return result;
}
