#include <gtest/gtest.h>

#include <csignal>
#include <cstdlib>

#include "engine/data/RunFolder.h"
#include "engine/draw/Screen.h"

namespace {

/// The screen outlives a test's world: no test may inherit the shape that another gave it.
class FreshScreen : public testing::EmptyTestEventListener {
    void OnTestEnd(const testing::TestInfo&) override { engine::Screen::resize(1280, 720, false); }
};

}  // namespace

int main(int argc, char** argv) {
    std::signal(SIGPIPE, SIG_IGN);  // as in the game
    const std::filesystem::path temporary = std::filesystem::temp_directory_path();
    for (const auto& place : {temporary, std::filesystem::path("/dev/shm")}) RunFolder::removeForsaken(place);
    const RunFolder folder(temporary);
    ::setenv("TMPDIR", folder.path.c_str(), 1);
    testing::InitGoogleTest(&argc, argv);
    testing::UnitTest::GetInstance()->listeners().Append(new FreshScreen);
    return RUN_ALL_TESTS();
}
