#pragma once
#include <atomic>
#include <cstdint>
#include <future>
#include <set>
#include <string>
#include <string_view>
#include <vector>

namespace game {

/// Six files that are written in turn, each whole: whatever happens to one, the others keep what they had.
class RollingFiles {
public:
    /// The names are `base` and the digits 0 to 5.
    explicit RollingFiles(std::string base) : base_(std::move(base)) {}

    /// From here on a crash of the program can take nothing back. A power cut can, until the disk has caught up. False,
    /// with an error in the log, when it could not be written.
    bool write(std::string_view content);
    /// The files that exist, by their times.
    std::vector<std::string> newestFirst() const;
    /// When its turn comes the file is given another name, not overwritten: somebody may yet get at what it holds.
    void spare(const std::string& file) { spared_.insert(file); }

private:
    std::string path(int index) const { return base_ + std::to_string(index); }
    void setAsideIfSpared(const std::string& file);
    void flushBehind(const std::string& file, int64_t number);

    std::string base_;
    int index_ = 0;  // of the file written last; each run starts at 1
    std::set<std::string> spared_;
    int64_t writes_ = 0;
    std::atomic<int64_t> safeWrite_ = -6;     // the last write that the disk is known to have; none in this run
    std::vector<std::future<void>> flushes_;  // wait for the disk; the last member, since they tell it to the one above
};

}  // namespace game
