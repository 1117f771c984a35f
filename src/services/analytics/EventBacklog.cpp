/*
 * Keeps event texts on the disk as a queue of numbered files until the caller confirms that they
 * have arrived. take appends to the newest file, oldest reads the first one, and remove cuts off
 * just the part that was read. sizes_ mirrors the folder: its first key is the next batch to send,
 * its last the one still being filled.
 */
#include "services/analytics/EventBacklog.h"

#include <algorithm>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Files.h"
#include "foundation/extensions/MathfExtensions.h"

// Each event stands on a line of its own, after the line's break: one that was cut off spoils no other.
namespace game {
namespace {

constexpr std::size_t kFullBatch = 64 << 10, kMostBatches = 256;  // some 40,000 events

}  // namespace

EventBacklog::EventBacklog(std::filesystem::path folder) : folder_(std::move(folder)) {
    engine::files::removeHalfWritten(folder_);
    // With an error code, a folder that does not exist yet gives an empty loop instead of an
    // exception.
    std::error_code missing;
    for (const auto& file : std::filesystem::directory_iterator(folder_, missing))
        if (const int number = MathfExtensions::parseInt(file.path().filename().string()))
            sizes_[number] = file.file_size();
}

void EventBacklog::take(std::vector<std::string>& events) try {
    if (events.empty()) return;
    std::filesystem::create_directories(folder_);
    while (!events.empty()) {
        if (sizes_.empty() || sizes_.rbegin()->second >= kFullBatch)
            sizes_[sizes_.empty() ? 1 : sizes_.rbegin()->first + 1] = 0;
        auto& [number, size] = *sizes_.rbegin();
        std::string lines;
        auto next = events.begin();
        // The size is checked before an event is added: a file of 65,535 bytes still takes one
        // more and ends above 65,536. So an event of any length is stored whole.
        for (; next != events.end() && size + lines.size() < kFullBatch; ++next) lines += '\n' + *next;
        engine::files::append(fileOf(number), lines);
        size += lines.size();
        // Events leave the list only after the append has returned; if it throws, they are still
        // there for the next call.
        events.erase(events.begin(), next);
    }
    while (sizes_.size() > kMostBatches) {
        engine::log::warning("Too many analytics events wait for their server: the oldest are given up.");
        drop(sizes_.begin()->first);
    }
} catch (const std::filesystem::filesystem_error& error) {
    engine::log::error(std::string("Analytics events are not stored: ") + error.what());
}

EventBacklog::Batch EventBacklog::oldest() {
    while (!sizes_.empty()) {
        const int number = sizes_.begin()->first;
        const std::string lines = engine::files::read(fileOf(number)).value_or("");
        Batch batch{number, lines.size(), ""};
        // Only a line that ends like a whole event counts, which skips the empty text before the
        // first break and lines that were cut off.
        for (const std::string& event : engine::split(lines, '\n'))
            if (event.ends_with("}}")) batch.events += (batch.events.empty() ? "" : ",") + event;
        if (!batch.events.empty()) return batch;
        drop(number);
    }
    return {};
}

void EventBacklog::remove(const Batch& batch) {
    const std::string lines = engine::files::read(fileOf(batch.number)).value_or("");
    if (lines.size() <= batch.size) return drop(batch.number);
    // If 1,000 bytes were read and the file now has 1,300, the last 300 were added since and stay.
    engine::files::writeQuickly(fileOf(batch.number), std::string_view(lines).substr(batch.size));
    sizes_[batch.number] = lines.size() - batch.size;
}

void EventBacklog::drop(int number) {
    std::error_code ignored;
    std::filesystem::remove(fileOf(number), ignored);
    sizes_.erase(number);
}

}  // namespace game
