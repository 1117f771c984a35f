/*
 * Turns the progress of a group into the JSON text kept in the player store and back, and joins
 * two such records. read() fills levels from numbered keys and keeps the whole table in stored_;
 * text() writes the levels over a copy of it, so keys it does not know survive. merge() never
 * lowers a progress nor takes back a mark.
 */
#include "progression/achievements/AchievementRecord.h"

#include <algorithm>
#include <climits>
#include <cmath>

#include "engine/core/Text.h"
#include "foundation/collections/VJJSONParser.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {

namespace {

int recordedNumber(const JsonValue& value) {
    // A number beyond the int range counts as 0, since converting it would be undefined; 2.6
    // becomes 3.
    if (const double* number = value.as<double>())
        return std::fabs(*number) <= INT_MAX ? int(std::nearbyint(*number)) : 0;
    const std::string* text = value.as<std::string>();
    return text ? MathfExtensions::parseInt(*text) : 0;
}

bool recordedFlag(const JsonValue& value) {
    if (const bool* flag = value.as<bool>()) return *flag;
    const std::string* text = value.as<std::string>();
    return text && engine::lowered(engine::trimmed(*text)) == "true";
}

}  // namespace

AchievementRecord AchievementRecord::read(std::string_view text, std::size_t levelCount) {
    bool isJson = false;
    JsonValue json = VJJSONParser::JsonDecode(text, isJson);
    // What cannot be encoded again is dropped here, or text() would later give an empty string in
    // place of the record.
    if (!isJson || !VJJSONParser::JsonEncode(json)) json = {};
    AchievementRecord record;
    if (const auto* table = json.as<JsonValue::Table>()) record.stored_ = *table;
    for (std::size_t level = 1; level <= levelCount; ++level) {
        const std::string n = std::to_string(level);
        record.levels.push_back({recordedNumber(json[progressKey + n]), recordedFlag(json[unlockedKey + n]),
                                 recordedFlag(json[gotTicketKey + n])});
    }
    if (const std::string* ids = json[countedIDsKey].as<std::string>()) record.countedIDs = *ids;
    record.hasCountedIDs = !json[countedIDsKey].empty();
    return record;
}

std::string AchievementRecord::text() const {
    JsonValue::Table table = stored_;
    for (std::size_t i = 0; i < levels.size(); ++i) {
        const std::string n = std::to_string(i + 1);
        table[progressKey + n] = levels[i].progress;
        table[unlockedKey + n] = levels[i].unlocked;
        table[gotTicketKey + n] = levels[i].gotTicket;
    }
    table[countedIDsKey] = countedIDs;
    return engine::replaced(VJJSONParser::JsonEncode(std::move(table)).value_or(""), "\n", " ");
}

std::vector<std::string> AchievementRecord::counted() const {
    std::vector<std::string> ids = engine::split(countedIDs, ',');
    // Stray commas leave empty pieces behind: "a,,b" gives a and b.
    std::erase(ids, "");
    return ids;
}

void AchievementRecord::merge(const AchievementRecord& other) {
    // Only levels that both records have are compared.
    for (std::size_t i = 0; i < std::min(levels.size(), other.levels.size()); ++i) {
        levels[i].progress = std::max(levels[i].progress, other.levels[i].progress);
        levels[i].unlocked |= other.levels[i].unlocked;
        levels[i].gotTicket |= other.levels[i].gotTicket;
    }
    const std::vector<std::string> own = counted();
    // count() appends without looking, so ids that are already in the list are skipped here.
    for (const std::string& id : other.counted())
        if (std::ranges::find(own, id) == own.end()) count(id);
}

}  // namespace game
