#pragma once
#include <cstddef>
#include <filesystem>
#include <map>
#include <string>
#include <vector>

namespace game {

/// Analytics events that the server has not taken yet, oldest first. They lie in files of one batch each, so that a new
/// event and a batch that has arrived cost the same however many wait. Beyond a bound the oldest are given up.
class EventBacklog {
public:
    struct Batch {
        int number = 0;
        std::size_t size = 0;
        std::string events;  // JSON objects with commas between
    };

    explicit EventBacklog(std::filesystem::path folder);

    bool isEmpty() const { return sizes_.empty(); }
    bool holdsAFullBatch() const { return sizes_.size() > 1; }
    /// Moves the events to the disk. What it does not take stays in the list, and the reason stands in the log.
    void take(std::vector<std::string>& events);
    Batch oldest();
    /// The server has this batch. What was added to it since then stays.
    void remove(const Batch& batch);

private:
    std::filesystem::path fileOf(int number) const { return folder_ / std::to_string(number); }
    void drop(int number);

    const std::filesystem::path folder_;
    std::map<int, std::size_t> sizes_;  // in bytes, by the file's name
};

}  // namespace game
