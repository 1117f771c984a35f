#pragma once
#include <deque>
#include <string>
#include <string_view>
#include <vector>

namespace game {

class PRNG;

struct LootEntry {
    std::string lootKey;
    int lootPoints = 0;  // the weight as configured
    float pointsMultiplier = 1;
    bool keepMultiplier = false;        // a reset leaves the multiplier alone
    std::string alternateLootKey = {};  // another name for the same thing
    float chance = 0;                   // its share of the table

    float weight() const { return pointsMultiplier * float(lootPoints); }
};

/// Things to win, each with its weight. What a draw returns stays valid.
class LootDropTable {
public:
    void addEntry(std::string_view key, int points);
    bool checkEntryIsInBag(std::string_view key) const;
    /// The keys in the order of the entries.
    const std::vector<std::string>& allLoot() const { return lootList; }

    /// By weight. To give the same as last time it must be drawn twice in a row. Empty for an empty table.
    const std::string& dropLoot(PRNG& random);
    /// By weight, but everything comes once before anything comes again.
    const std::string& dropLootFromBag(PRNG& random);
    void resetBag() { bagEntries.clear(); }
    void resetLastPick() { lastPick.clear(); }

    void AdjustChanceForEntry(std::string_view key, float multiple, bool keep);
    void AdjustChanceForEntryWithAltKey(std::string_view alternateKey, float multiple, bool keep);
    /// Takes the place of any earlier multiplier, and outlives resets.
    void setMultiplierWithAltKey(std::string_view alternateKey, float multiplier);
    void AddAlternateLootKey(std::string_view key, std::string_view alternateKey);
    void ResetAdjustedChances();

private:
    LootEntry* entryWith(std::string LootEntry::*field, std::string_view text);
    void recalculatePercentages();
    const std::string& pick(PRNG& random) const;

    std::deque<LootEntry> entries;   // a deque: entries stay where they are
    std::vector<size_t> bagEntries;  // what is left in the bag, in the order of the entries
    std::vector<std::string> lootList;
    bool tableIsDirty = true;
    std::string lastPick;
};

}  // namespace game
