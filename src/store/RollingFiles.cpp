/*
 * Spreads the saves over six files in turn. A write usually returns before the disk has caught up
 * and leaves a thread to flush the file; the number of the last write known to be flushed then
 * decides whether a later one must wait for the disk. A file marked as spared is renamed when its
 * turn comes.
 */
#include "store/RollingFiles.h"

#include <algorithm>
#include <chrono>
#include <filesystem>

#include "engine/core/Log.h"
#include "engine/data/Files.h"
#include "store/UnreadableFile.h"

namespace game {
namespace {
// `safeWrite_` starts at -6 to match: the first write gives 1 + 6 = 7, which is not below 6, and
// so waits for the disk.
constexpr int kFiles = 6;
}

bool RollingFiles::write(std::string_view content) {
    index_ = (index_ + 1) % kFiles;
    const std::string file = path(index_);
    const int64_t number = ++writes_;
    try {
        setAsideIfSpared(file);
        // The last state that the disk is known to have must not be the one that is replaced unsafely.
        if (number - safeWrite_ < kFiles) {
            // With write 1 safe and no flush done since, writes 2 to 6 go this way; write 7 comes
            // back to the file of write 1 and waits.
            engine::files::writeQuickly(file, content);
        } else {
            engine::files::write(file, content);
            safeWrite_ = number;
        }
        flushBehind(file, number);
        return true;
    } catch (const std::exception& error) {
        engine::log::error(std::string("Error: writeStringToFile ") + error.what());
        return false;
    }
}

void RollingFiles::flushBehind(const std::string& file, int64_t number) {
    // Drops finished flushes alone, as destroying the future of a running one would wait for it.
    std::erase_if(flushes_, [](const std::future<void>& flush) {
        return flush.wait_for(std::chrono::seconds(0)) == std::future_status::ready;
    });
    flushes_.push_back(std::async(std::launch::async, [this, file, number] {
        try {
            engine::files::flush(file);
            safeWrite_ = number;
        } catch (const std::exception&) {  // then the next writes wait for the disk themselves, and tell what is wrong
        }
    }));
}

void RollingFiles::setAsideIfSpared(const std::string& file) {
    // If the rename throws, the mark stays and the write fails, so the file is not overwritten.
    if (spared_.contains(file) && std::filesystem::exists(file)) {
        const std::string aside = nameForUnreadable(file);
        std::filesystem::rename(file, aside);
        engine::log::warning("A save that could not be read is kept as " + aside);
    }
    spared_.erase(file);
}

std::vector<std::string> RollingFiles::newestFirst() const {
    std::vector<std::pair<std::filesystem::file_time_type, std::string>> files;
    for (int index = 0; index < kFiles; ++index) {
        std::error_code missing;
        const auto time = std::filesystem::last_write_time(path(index), missing);
        if (!missing) files.emplace_back(time, path(index));
    }
    std::stable_sort(files.begin(), files.end(), [](const auto& a, const auto& b) { return a.first > b.first; });
    std::vector<std::string> paths;
    for (auto& [time, file] : files) paths.push_back(std::move(file));
    return paths;
}

}  // namespace game
