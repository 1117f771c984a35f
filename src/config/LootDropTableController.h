#pragma once
#include <deque>
#include <map>
#include <string>
#include <string_view>
#include <vector>

#include "config/LootDropTable.h"

namespace game {

class Command;
class PRNG;

/// Every loot table by name: what enemies drop, which wave comes next, what a prize machine gives. A chunked table is
/// a row of tables of which a counter, such as the enemies killed so far, selects one.
///
/// Draws take the key of a random stream; without one they use the default stream. A table that does not exist gives
/// "none". Names are lower-cased by draws and multipliers; listings take them as they are.
class LootDropTableController {
public:
    static LootDropTableController& instance();

    const std::string& dropLoot(std::string_view tableName, std::string_view randomKey = {});
    const std::string& dropLootFromBag(std::string_view tableName, std::string_view randomKey = {});
    const std::string& dropChunkedLoot(std::string_view tableName, int value, std::string_view randomKey = {});
    const std::string& dropChunkedLootFromBag(std::string_view tableName, int value, std::string_view randomKey = {});
    void resetBag(std::string_view tableName);
    void resetChunkedBag(std::string_view tableName, int value);
    void ResetAllLastPicks();

    bool tableExists(std::string_view tableName) const { return allTables.contains(tableName); }
    /// Empty when there is no such table.
    const std::vector<std::string>& allLootInTable(std::string_view tableName) const;
    const std::vector<std::string>& allLootInChunkedTable(std::string_view tableName, int value);
    std::vector<std::string> allLootEntriesInChunkedTables(std::string_view tableName) const;
    /// The table of the lowest threshold that is not below `value`, or else of the highest. Null without such a table.
    LootDropTable* chunkedTableWithNameAndValue(std::string_view tableName, int value);

    void addChunkedLootEntry(std::string_view tableName, int chunkValue, std::string_view lootKey, int weight);
    /// A multiplier that is kept outlives `ResetTableMultipliers`.
    void AdjustLootMultiplier(std::string_view tableName, std::string_view lootKey, float multiplier, bool keep);
    void AdjustLootMultiplierWithAltKey(std::string_view tableName, std::string_view alternateLootKey, float multiplier,
                                        bool keep);
    void AdjustLootMultiplierInChunkedTable(std::string_view tableName, std::string_view lootKey, float multiplier,
                                            bool keep);
    void AddAlternateLootKey(std::string_view tableName, std::string_view lootKey, std::string_view alternateLootKey);
    void ResetTableMultipliers(std::string_view tableName);
    /// The boss is not drawn again in this run, and is a little less new.
    void bossWasSeen(const std::string& boss);
    /// The bosses met in this run may come again, with the weight they have by now.
    void resetBossesSeen();

    // --- Script commands
    void addLootEntry(Command& command);
    void addChunkedLootEntry(Command& command);
    void lootDrop(Command& command);
    /// New content comes more often at first. The boost is stored for each release and fades as the content is seen.
    void adjustNewContentWeightings(Command& command);

private:
    struct Chunk {
        int threshold;
        LootDropTable loot = {};
    };
    using Chunks = std::deque<Chunk>;  // in the order in which they came

    LootDropTable* table(std::string_view name);

    std::map<std::string, LootDropTable, std::less<>> allTables;
    std::map<std::string, Chunks, std::less<>> chunkedTables;
};

}  // namespace game
