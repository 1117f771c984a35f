#pragma once
#include <string>
#include <string_view>
#include <vector>

#include "foundation/collections/JsonValue.h"

namespace game {

/// How far the player is with one group of achievements. The player store keeps it as a JSON object.
struct AchievementRecord {
    static constexpr const char *progressKey = "progress", *unlockedKey = "unlocked", *gotTicketKey = "gotTicket",
                                *countedIDsKey = "countedIDs";

    struct Level {
        int progress = 0;
        bool unlocked = false, gotTicket = false;
    };
    std::vector<Level> levels;
    std::string countedIDs;     // with commas between them
    bool hasCountedIDs = true;  // false for a record from before each group kept its own ids

    /// Whatever is missing or makes no sense counts as not begun.
    static AchievementRecord read(std::string_view text, std::size_t levelCount);
    std::string text() const;
    std::vector<std::string> counted() const;
    void count(const std::string& id) { countedIDs += (countedIDs.empty() ? "" : ",") + id; }
    /// Takes over whatever is further on in the other record.
    void merge(const AchievementRecord& other);

private:
    JsonValue::Table stored_;  // as it was read: another version of the game may know more levels
};

}  // namespace game
