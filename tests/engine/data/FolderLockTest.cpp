/*
 * Checks that a data folder belongs to one running program at a time, and what a program says if
 * it cannot use its folder. Messages are read from stderr, which is captured around the call that
 * should write them.
 */
#include "engine/data/FolderLock.h"

#include <gtest/gtest.h>

#include <optional>

#include "engine/Program.h"
#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "engine/data/TemporaryFolder.h"

namespace engine {

TEST(FolderLock, ASecondStartSaysSoAndTouchesNothing) {
    const TemporaryFolder folder;
    const std::filesystem::path halfWritten = folder.path / "core.dmp.2.1.4711-3.new",
                                other = folder.path / "notes.new";
    // An optional, so that the lock can be let go in the middle of the test.
    std::optional<FolderLock> first(std::in_place, folder.path);
    files::write(halfWritten, "the first one is at it");
    files::write(other, "not ours");

    testing::internal::CaptureStderr();
    EXPECT_EQ(runProgram({"--headless", "--seconds", "1", "--data", folder.path}, "Second", "boot"), 1);
    EXPECT_NE(testing::internal::GetCapturedStderr().find("running already"), std::string::npos);
    // This file may still be in use by the first holder, so the refused start must not clear it
    // away.
    EXPECT_TRUE(std::filesystem::exists(halfWritten));

    first.reset();
    // Once the folder is free, the next holder clears the half-written file. The other one also
    // ends in .new but has to stay.
    const FolderLock next(folder.path);
    EXPECT_FALSE(std::filesystem::exists(halfWritten));
    EXPECT_TRUE(std::filesystem::exists(other));
}

TEST(FolderLock, WhoCannotSaveIsToldWhereAndWhatToDo) {
    const TemporaryFolder folder;
    const std::filesystem::path taken = folder.path / "taken";
    files::write(taken, "a file in the folder's place");
    // A file can neither serve as the folder nor have one below it, so both paths fail.
    for (const std::filesystem::path& data : {taken, taken / "below"}) {
        testing::internal::CaptureStderr();
        const FolderLock lock(data);
        const std::string said = testing::internal::GetCapturedStderr();
        EXPECT_NE(said.find(data), std::string::npos) << said;
        EXPECT_NE(said.find("--data"), std::string::npos) << said;
    }
    log::takeFirstError();
}

}  // namespace engine
