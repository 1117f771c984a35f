/*
 * Draws keys by weight, either one at a time with a check against the last pick or from a bag that
 * runs empty before it refills. A change to entries or multipliers sets a dirty flag, and the next
 * dropLoot turns the weights into chances. The bag leaves the chances aside and works from the
 * weights themselves, so a new multiplier counts from its next draw. Results are references to
 * keys inside the entries, and the bag holds positions in them, so entries are appended and not
 * removed or reordered.
 */
#include "config/LootDropTable.h"

#include <algorithm>
#include <numeric>

#include "config/PRNG.h"

namespace game {
namespace {
const std::string kNoLoot;
}

// A key added twice makes two entries, and later lookups by key reach the first. A bag that is
// partly drawn does not get the new entry until it refills.
void LootDropTable::addEntry(std::string_view key, int points) {
    entries.push_back({.lootKey = std::string(key), .lootPoints = points});
    lootList.emplace_back(key);
    tableIsDirty = true;
}

bool LootDropTable::checkEntryIsInBag(std::string_view key) const {
    return std::ranges::find(lootList, key) != lootList.end();
}

LootEntry* LootDropTable::entryWith(std::string LootEntry::*field, std::string_view text) {
    const auto found = std::ranges::find(entries, text, field);
    return found == entries.end() ? nullptr : &*found;
}

// Weights of 3 and 1 become chances of 0.75 and 0.25.
void LootDropTable::recalculatePercentages() {
    float total = 0;
    for (const LootEntry& entry : entries) total += entry.weight();
    for (LootEntry& entry : entries) entry.chance = entry.weight() / total;
    tableIsDirty = false;
}

// Walks a running sum: with chances 0.75 and 0.25, a draw of 0.8 passes the first entry and stops
// at the second. Rounding can leave the sum just below 1, so the last entry catches what is left
// over.
const std::string& LootDropTable::pick(PRNG& random) const {
    const float drawn = random.value();
    float sum = 0;
    for (const LootEntry& entry : entries)
        if (drawn <= (sum += entry.chance)) return entry.lootKey;
    return entries.back().lootKey;
}

const std::string& LootDropTable::dropLoot(PRNG& random) {
    if (entries.empty()) return kNoLoot;
    if (tableIsDirty) recalculatePercentages();
    // Both are drawn each time, so that the stream does not depend on what came out.
    const std::string& first = pick(random);
    const std::string& second = pick(random);
    // A key with a chance of 0.25 follows itself in 1 of 16 cases, as both draws must give it.
    const std::string& result = first == lastPick ? second : first;
    lastPick = result;
    return result;
}

const std::string& LootDropTable::dropLootFromBag(PRNG& random) {
    if (entries.empty()) return kNoLoot;
    if (bagEntries.empty()) {
        bagEntries.resize(entries.size());
        std::iota(bagEntries.begin(), bagEntries.end(), 0);
    }
    // The last one left is taken without a random number, so a bag of 3 uses two numbers of the
    // stream.
    size_t drawnAt = bagEntries.size() - 1;
    if (drawnAt > 0) {
        float total = 0, sum = 0;
        for (size_t index : bagEntries) total += entries[index].weight();
        const float drawn = random.value();
        // With weights 2, 1 and 1, a draw of 0.6 passes 0.5 and stops at 0.75, the second. The
        // comparison is strict, so this search does not stop at an entry of weight 0, even for a
        // draw of 0.
        const auto found = std::ranges::find_if(
            bagEntries, [&](size_t index) { return drawn < (sum += entries[index].weight() / total); });
        if (found != bagEntries.end()) drawnAt = size_t(found - bagEntries.begin());
    }
    const LootEntry& entry = entries[bagEntries[drawnAt]];
    // The entry was looked up before its position goes, and erasing keeps the rest in order.
    bagEntries.erase(bagEntries.begin() + long(drawnAt));
    return entry.lootKey;
}

void LootDropTable::AdjustChanceForEntry(std::string_view key, float multiple, bool keep) {
    LootEntry* entry = entryWith(&LootEntry::lootKey, key);
    if (!entry) return;
    // Builds on the multiplier already there: 2 and then 3 give 6. The keep flag of the latest
    // call decides for the whole product.
    entry->pointsMultiplier *= multiple;
    entry->keepMultiplier = keep;
    tableIsDirty = true;
}

void LootDropTable::AdjustChanceForEntryWithAltKey(std::string_view alternateKey, float multiple, bool keep) {
    if (const LootEntry* entry = entryWith(&LootEntry::alternateLootKey, alternateKey))
        AdjustChanceForEntry(entry->lootKey, multiple, keep);
}

void LootDropTable::setMultiplierWithAltKey(std::string_view alternateKey, float multiplier) {
    LootEntry* entry = entryWith(&LootEntry::alternateLootKey, alternateKey);
    if (!entry) return;
    entry->pointsMultiplier = multiplier;
    entry->keepMultiplier = true;
    tableIsDirty = true;
}

void LootDropTable::AddAlternateLootKey(std::string_view key, std::string_view alternateKey) {
    if (LootEntry* entry = entryWith(&LootEntry::lootKey, key)) entry->alternateLootKey = alternateKey;
}

void LootDropTable::ResetAdjustedChances() {
    for (LootEntry& entry : entries)
        if (!entry.keepMultiplier) entry.pointsMultiplier = 1;
    tableIsDirty = true;
}

}  // namespace game
