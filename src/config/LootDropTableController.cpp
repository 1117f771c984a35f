/*
 * Holds the loot tables by name and connects them with scripts, random streams and the player's
 * store. Commands fill the tables; a draw finds its table, chooses a stream and leaves the choice
 * of key to LootDropTable. For chunked tables a number first selects one table of the row. Boosts
 * for new content live in the store and are copied into table multipliers, so the two must be
 * changed together: meeting a boss lowers its stored boost and sets its multiplier to 0, and
 * resetBossesSeen later writes the stored boost back into the table.
 */
#include "config/LootDropTableController.h"

#include <algorithm>
#include <cstdint>

#include "config/Command.h"
#include "config/ConfigurationController.h"
#include "config/DeterministicController.h"
#include "config/EnvironmentController.h"
#include "config/PlayerValues.h"
#include "engine/core/PerRun.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {
namespace {

// Draws and listings return references, so these stand-alone values must outlive the calls that
// return them.
const std::string kNone = "none";
const std::vector<std::string> kNothing;

// A draw needs the DeterministicController to exist, as its instance is used without a test.
PRNG& stream(std::string_view key) {
    DeterministicController& streams = *DeterministicController::instance();
    return key.empty() ? streams.defaultRandom() : streams.RandomForKey(key);
}

void logMissing(std::string_view what, std::string_view name) {
    ZDebug::Log("syntax error. no table entries for ", what, ": ", name);
}

/// Where the store keeps how much more often a piece of new content comes.
std::string boostKey(std::string_view id) {
    // The version is part of the key, so once it changes the earlier boosts are no longer found
    // and new ones can start.
    return std::string(id) + "_lastMultiplier" + ConfigurationController::majorReleaseVersion();
}

}  // namespace

LootDropTableController& LootDropTableController::instance() {
    static engine::PerRun<LootDropTableController> sharedInstance;
    return *sharedInstance;
}

// Searches in lower case, while addLootEntry stores the name just as the command gives it. A table
// is therefore found here only if its stored name has no capitals.
LootDropTable* LootDropTableController::table(std::string_view name) {
    const auto found = allTables.find(engine::lowered(name));
    return found == allTables.end() ? nullptr : &found->second;
}

const std::string& LootDropTableController::dropLoot(std::string_view tableName, std::string_view randomKey) {
    if (LootDropTable* loot = table(tableName)) return loot->dropLoot(stream(randomKey));
    logMissing("table", tableName);
    return kNone;
}

// Works on the same table as dropLoot but neither reads nor changes its last pick, so a bag draw
// may repeat what dropLoot just gave.
const std::string& LootDropTableController::dropLootFromBag(std::string_view tableName, std::string_view randomKey) {
    if (LootDropTable* loot = table(tableName)) return loot->dropLootFromBag(stream(randomKey));
    logMissing("loot bag", tableName);
    return kNone;
}

// Each chunk is a table of its own with its own last pick. When `value` moves on to another chunk,
// the first draw there knows nothing of the key that came before.
const std::string& LootDropTableController::dropChunkedLoot(std::string_view tableName, int value,
                                                            std::string_view randomKey) {
    if (LootDropTable* loot = chunkedTableWithNameAndValue(tableName, value)) return loot->dropLoot(stream(randomKey));
    ZDebug::Log("There is no chunked table for ", tableName);
    return kNone;
}

const std::string& LootDropTableController::dropChunkedLootFromBag(std::string_view tableName, int value,
                                                                   std::string_view randomKey) {
    if (LootDropTable* loot = chunkedTableWithNameAndValue(tableName, value))
        return loot->dropLootFromBag(stream(randomKey));
    ZDebug::Log("There is no chunked table for ", tableName);
    return kNone;
}

void LootDropTableController::resetBag(std::string_view tableName) {
    if (LootDropTable* loot = table(tableName))
        loot->resetBag();
    else
        logMissing("bag", tableName);
}

// Empties the bag of the one chunk that `value` selects; the other chunks of the row keep theirs.
void LootDropTableController::resetChunkedBag(std::string_view tableName, int value) {
    if (LootDropTable* loot = chunkedTableWithNameAndValue(tableName, value)) loot->resetBag();
}

// Empties the bags as well as the last picks, in plain and chunked tables alike. Multipliers stay
// as they are.
void LootDropTableController::ResetAllLastPicks() {
    const auto reset = [](LootDropTable& loot) {
        loot.resetLastPick();
        loot.resetBag();
    };
    for (auto& [name, loot] : allTables) reset(loot);
    for (auto& [name, chunks] : chunkedTables)
        for (Chunk& chunk : chunks) reset(chunk.loot);
}

const std::vector<std::string>& LootDropTableController::allLootInTable(std::string_view tableName) const {
    const auto found = allTables.find(tableName);
    if (found != allTables.end()) return found->second.allLoot();
    logMissing("table", tableName);
    return kNothing;
}

const std::vector<std::string>& LootDropTableController::allLootInChunkedTable(std::string_view tableName, int value) {
    const LootDropTable* loot = chunkedTableWithNameAndValue(tableName, value);
    return loot ? loot->allLoot() : kNothing;
}

// Goes through the chunks in order and keeps a key where it first turns up, so a key that several
// chunks share is listed once.
std::vector<std::string> LootDropTableController::allLootEntriesInChunkedTables(std::string_view tableName) const {
    const auto found = chunkedTables.find(tableName);
    if (found == chunkedTables.end()) {
        logMissing("chunked table", tableName);
        return {};
    }
    std::vector<std::string> keys;
    for (const Chunk& chunk : found->second)
        for (const std::string& key : chunk.loot.allLoot())
            if (std::ranges::find(keys, key) == keys.end()) keys.push_back(key);
    return keys;
}

LootDropTable* LootDropTableController::chunkedTableWithNameAndValue(std::string_view tableName, int value) {
    const auto found = chunkedTables.find(engine::lowered(tableName));
    if (found == chunkedTables.end()) {
        logMissing("chunked table", tableName);
        return nullptr;
    }
    // Thresholds at or above `value` rank by their own size, so the lowest wins. Those below rank
    // as 2^33 minus the threshold, which is more than an int can hold, so they come after and the
    // highest of them leads. With 10, 20 and 30, a value of 15 gives 20, and a value of 40 gives
    // 30. The sum needs 64 bits.
    const auto distance = [value](const Chunk& chunk) {
        const int64_t threshold = chunk.threshold;
        return threshold >= value ? threshold : (int64_t(1) << 33) - threshold;
    };
    // The row has at least one chunk, because addChunkedLootEntry creates a row and its first
    // chunk together. Without that there would be no smallest element to take.
    return &std::ranges::min_element(found->second, {}, distance)->loot;
}

void LootDropTableController::addChunkedLootEntry(std::string_view tableName, int chunkValue, std::string_view lootKey,
                                                  int weight) {
    if (chunkValue == Command::kMissing) ZDebug::LogError("the chunkValue is in error");
    if (weight == Command::kMissing) ZDebug::LogError("the points is in error");
    // Must come before the lookup below, which creates the row if it is new. A refused entry so
    // leaves no empty row or chunk behind.
    if (weight <= 0) {
        ZDebug::LogPurple("Low Loot Entry: ", tableName, " : ", lootKey, " : ", chunkValue, " : ", weight);
        return;
    }
    Chunks& chunks = chunkedTables[std::string(tableName)];
    auto chunk = std::ranges::find(chunks, chunkValue, &Chunk::threshold);
    // A new threshold goes to the end. In a deque this leaves references to the other chunks
    // valid, so table pointers handed out earlier still hold, but iterators do not survive, hence
    // the new one is taken.
    if (chunk == chunks.end()) chunk = chunks.insert(chunk, {chunkValue});
    chunk->loot.addEntry(lootKey, weight);
}

void LootDropTableController::AdjustLootMultiplier(std::string_view tableName, std::string_view lootKey,
                                                   float multiplier, bool keep) {
    if (LootDropTable* loot = table(tableName)) loot->AdjustChanceForEntry(lootKey, multiplier, keep);
}

void LootDropTableController::AdjustLootMultiplierWithAltKey(std::string_view tableName,
                                                             std::string_view alternateLootKey, float multiplier,
                                                             bool keep) {
    if (LootDropTable* loot = table(tableName))
        loot->AdjustChanceForEntryWithAltKey(alternateLootKey, multiplier, keep);
}

// Looks the name up as it is, without lower-casing. The multiplier goes to the key in every chunk
// of the row, and chunks without the key are left alone.
void LootDropTableController::AdjustLootMultiplierInChunkedTable(std::string_view tableName, std::string_view lootKey,
                                                                 float multiplier, bool keep) {
    const auto found = chunkedTables.find(tableName);
    if (found == chunkedTables.end()) return;
    for (Chunk& chunk : found->second) chunk.loot.AdjustChanceForEntry(lootKey, multiplier, keep);
}

// An entry has room for one alternate key, so a second call replaces the first.
void LootDropTableController::AddAlternateLootKey(std::string_view tableName, std::string_view lootKey,
                                                  std::string_view alternateLootKey) {
    if (LootDropTable* loot = table(tableName)) loot->AddAlternateLootKey(lootKey, alternateLootKey);
}

void LootDropTableController::ResetTableMultipliers(std::string_view tableName) {
    if (LootDropTable* loot = table(tableName)) loot->ResetAdjustedChances();
}

void LootDropTableController::bossWasSeen(const std::string& boss) {
    // Each meeting takes 0.1 off and stops at 1: 1.5 becomes 1.4, and 1.05 becomes 1. A boss
    // without a stored boost reads as 0 and gets none here.
    if (const float boost = playerValues.floatForKey(boostKey(boss), 0); boost > 1)
        playerValues.setFloatForKey(boostKey(boss), std::max(boost - 0.1f, 1.0f));
    playerValues.setStringForKey("bossesSeen", playerValues.stringForKey("bossesSeen", "") + boss + "|");
    // The entry is found by its alternate key, which AddAlternateLootKey must have set before;
    // otherwise the table does not change. The 0 is kept, so ResetTableMultipliers does not bring
    // the boss back.
    AdjustLootMultiplierWithAltKey("boss_spawn_table", boss, 0, true);
}

void LootDropTableController::resetBossesSeen() {
    const std::string seen = playerValues.stringForKey("bossesSeen", "");
    if (seen.empty()) return;
    // May be null. The stored boosts and the list are then still brought up to date.
    LootDropTable* bosses = table("boss_spawn_table");
    for (const std::string& boss : engine::split(seen, '|')) {
        // Every name in the list ends with a bar, as in "a|b|", so splitting can leave an empty
        // piece that is no boss.
        if (boss.empty()) continue;
        float boost = playerValues.floatForKey(boostKey(boss), 0);
        // A boss without a boost gets a stored 1. From then on adjustNewContentWeightings finds a
        // boost under this key and no longer starts one from the script's multiplier.
        if (boost < 1) playerValues.setFloatForKey(boostKey(boss), boost = 1);
        // Set, not multiplied: a boss that was met stands at 0.
        if (bosses) bosses->setMultiplierWithAltKey(boss, boost);
    }
    // Emptied after the loop, so a second call finds nothing to do until another boss is met.
    playerValues.setStringForKey("bossesSeen", "");
}

void LootDropTableController::addLootEntry(Command& command) {
    // The count includes the command's own name at index 0, so three arguments make 4.
    if (command.argCount() < 4) return command.setError("syntax error. lootEntry <tableName> <lootKey> <chancePoints>");
    const int points = command.intForArg(3);
    if (points == Command::kMissing) ZDebug::LogError("the points are in error");
    // Indexing the map creates a missing table, so the points are tested first. Otherwise a
    // refused entry would make tableExists true for a table with nothing in it.
    if (points > 0)
        allTables[command[1]].addEntry(command[2], points);
    else
        ZDebug::LogPurple("Low Loot Entry: ", command[1], " : ", command[2], " : ", points);
}

void LootDropTableController::addChunkedLootEntry(Command& command) {
    if (command.argCount() < 5)
        return command.setError("syntax error. chunkedLootEntry <tableName> <chunk> <lootKey> <chancePoints>");
    addChunkedLootEntry(command[1], command.intForArg(2), command[3], command.intForArg(4));
}

// Draws from the default stream. For a missing table the variable is still set, to "none", which
// scripts can test for.
void LootDropTableController::lootDrop(Command& command) {
    if (command.argCount() < 3) return command.setError("syntax error. lootDrop <tableName> <variableName>");
    EnvironmentController::addEnvironmentValueForKey(dropLoot(command[1]), command[2]);
}

void LootDropTableController::adjustNewContentWeightings(Command& command) {
    const auto multiplier = MathfExtensions::tryParseFloat(command[6]);
    if (!multiplier)
        return command.setError("syntax error. adjustWeighting <lootKey> <contentId> <tableName> <-> <-> <multiplier>");
    // Written as a negation so that a multiplier that is not a number is turned away too. Those of
    // 1 or less end here, and the entry then gets no alternate key either.
    if (!(*multiplier > 1)) return;
    const std::string &key = command[1], &id = command[2], &tableName = command[3];

    // A stored boost goes before the script's figure. With a multiplier of 3, the first run stores
    // and uses 3; after the boss was met twice the store holds about 2.8, and the next run uses
    // that. A stored value between 0 and 1 is raised to 1.
    float boost = playerValues.floatForKey(boostKey(id), 0);
    if (boost < 1) {
        boost = boost > 0 ? 1 : *multiplier;
        playerValues.setFloatForKey(boostKey(id), boost);
    }
    // Multiplies what the entry has, so from 1 it becomes the boost, while a second run on the
    // same table with 3 would make it 9. It is kept, so table resets leave it in place.
    AdjustLootMultiplier(tableName, key, boost, true);
    // Makes the content id a second name of the entry, by which bossWasSeen and resetBossesSeen
    // find it.
    AddAlternateLootKey(tableName, key, id);
}

}  // namespace game
