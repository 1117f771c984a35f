#pragma once
#include <cstdint>
#include <optional>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/OrderedMap.h"
#include "store/RollingFiles.h"

namespace game {

/// All that the player has earned: a map from lower-cased key to text. Each save writes it whole into the next of six
/// files, so that a damaged file costs one save and no more. An entry of each file counts the saves: the times of
/// files do not outlast a copy of the folder, or a clock that is set back.
class PersistentStorage {
public:
    /// `filePath` is what the names of all its files begin with. Loads the newest state that is whole.
    explicit PersistentStorage(std::string filePath);

    bool hasKey(std::string_view key) const;
    std::string stringForKey(std::string_view key, std::string_view standard = {}) const;
    void setString(std::string_view key, std::string_view text);
    int32_t intForKey(std::string_view key, int32_t standard = 0) const;
    void setInt(std::string_view key, int32_t value);
    float floatForKey(std::string_view key, float standard = 0) const;
    void setFloat(std::string_view key, float value);
    void removeKey(std::string_view key);
    /// In the order in which they came.
    std::vector<std::string> allKeys() const;

    /// False if the disk did not take it; the older files are still there.
    bool save();
    /// Adds what the files hold to the present state.
    bool loadFromDisk();
    /// The older form, a single file without a checksum.
    bool saveToDiskVersion1();

    /// A checksum, then a line for each entry: for people to read.
    std::string stateToString() const;
    bool saveToFile(const std::string& filePath) const;
    /// The state as one word of letters and digits, to be sent to another device.
    std::string exportSaveToDiskVersion2() const;
    /// Adds such a word, or what `stateToString` has sent to support, from "customerSupport.txt" beside the save files.
    /// A damaged one changes nothing.
    bool ReadCustomerSupportGameState();

private:
    using Entries = std::vector<std::pair<std::string, std::string>>;

    Entries entries() const;
    static std::string storeAsString(const Entries& entries, bool includeChecksum);
    static std::string joined(const Entries& entries, std::string_view tab, std::string_view lineBreak,
                              bool includeChecksum);
    bool loadFromDiskVersion2();
    bool loadFromDiskVersion1();
    std::optional<Entries> verifiedEntries(std::string_view scrambled) const;
    static std::optional<Entries> verifiedPlainEntries(std::string_view text);
    static uint64_t saveCountIn(const Entries& entries);
    static Entries entriesIn(const std::vector<std::string>& lines, size_t from);
    void takeOver(const Entries& entries);

    engine::OrderedMap<std::string, std::string> prefMap_;
    std::string persistentPath_;
    RollingFiles rollingFiles_;
    // Fixed at construction: a setting that changes later must not make files that the next start cannot read.
    std::u16string version1Sig_, version2Sig_;
    uint64_t saveCount_ = 0;
};

}  // namespace game
