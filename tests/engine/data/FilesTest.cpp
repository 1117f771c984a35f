/*
 * Checks that files are replaced whole or not at all, that content comes back byte for byte, and
 * that a missing file differs from an empty one. A process-wide limit on file size makes a write
 * fail halfway.
 */
#include "engine/data/Files.h"

#include <gtest/gtest.h>
#include <signal.h>
#include <sys/resource.h>

#include "engine/data/TemporaryFolder.h"

namespace engine {
namespace {

/// As long as it lives no file may grow beyond `size`: what a full disk looks like to the program.
class FullDisk {
public:
    explicit FullDisk(rlim_t size) {
        getrlimit(RLIMIT_FSIZE, &before_);
        // Lowers the soft limit alone; with the hard one untouched, even a process without
        // privileges can raise it again.
        const rlimit small = {size, before_.rlim_max};
        setrlimit(RLIMIT_FSIZE, &small);
    }
    ~FullDisk() {
        setrlimit(RLIMIT_FSIZE, &before_);
        signal(SIGXFSZ, handler_);
    }

private:
    rlimit before_;
    // Passing the limit raises SIGXFSZ, which by default ends the process; when ignored, the write
    // returns an error. As a member initializer this runs before the limit is lowered.
    const sighandler_t handler_ = signal(SIGXFSZ, SIG_IGN);
};

TEST(Files, AFullDiskLeavesTheOldFileAndNothingElse) {
    const TemporaryFolder folder;
    const auto file = folder.path / "save";
    files::write(file, "old");
    {
        const FullDisk full(1000);
        EXPECT_THROW(files::write(file, std::string(5000, 'x')), std::filesystem::filesystem_error);
    }
    EXPECT_EQ(files::read(file), "old");
    // The one entry is the old file: the failed write leaves no partial file beside it.
    EXPECT_EQ(std::distance(std::filesystem::directory_iterator(folder.path), {}), 1);
    // The length is given because a plain literal would end at the zero byte.
    files::write(file, std::string("new\0er", 6));
    EXPECT_EQ(files::read(file), std::string("new\0er", 6));
}

TEST(Files, ReadingTellsNoFileFromAnEmptyOneAndNamesWhatItCannotRead) {
    const TemporaryFolder folder;
    const auto file = folder.path / "log";
    EXPECT_EQ(files::read(file), std::nullopt);
    files::write(file, "");
    EXPECT_EQ(files::read(file), "");
    files::append(file, "one ");
    files::append(file, "two");
    EXPECT_EQ(files::read(file), "one two");
    try {
        files::read(folder.path);
        FAIL() << "a folder was read";
    } catch (const std::filesystem::filesystem_error& error) {
        EXPECT_NE(std::string(error.what()).find(folder.path.string()), std::string::npos) << error.what();
    }
}

}  // namespace
}  // namespace engine
