/*
 * Turns a map of lower-cased keys and texts into one scrambled text with a checksum, and back. A
 * save copies the map, adds a count of the saves, joins all with separators, shifts the text by a
 * key and hands it to the rolling files. Loading goes the same way backwards, passes over files
 * whose checksum fails and merges the one with the highest count into the map. The older single
 * file is read only when none of those is whole. Setters change memory alone, so nothing lasts
 * until a save.
 */
#include "store/PersistentStorage.h"

#include <algorithm>
#include <charconv>
#include <filesystem>
#include <numeric>

#include "config/EnvironmentController.h"
#include "engine/core/Base64.h"
#include "engine/core/Text.h"
#include "engine/data/Files.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/extensions/MathfExtensions.h"

namespace game {
namespace {

using namespace std::string_view_literals;

constexpr std::string_view kLineBreak = "%$%";
constexpr std::string_view kTab = "!%#%!";
constexpr std::string_view kSaveCount = "#savecount";  // stands in the files only, not in the state

// Part of the format: a file that was written under another key counts as damaged.
constexpr std::string_view kVersion1Sig =
    "WaD+kp//Q5oDoLpFDf0awVr59OIRNPxGrP/Dcmxnm137tWZL3HARVh4Z4mZ7//bRqxIVZjuImr8EV7dOtWr2AFwbXvAtn+vn"
    "RjXG3h9dl37BvjTAL+7dkn0CE6KWmVdKn471vSr9NfxrzGq3tbwvB3q9hntfpoW8BMOHxLC0RfgtKrNmvzBcac1QA+fRsPt/"
    "VCgK5PNAvanQLGnpnjaQRAs3vcEFHyQYOdffD83ETVdX44DTwpum4eN0f1UOJVKt";
constexpr std::string_view kVersion2Sig =
    "ZUMOseA9YFV8QLXe4lSw9XxmEaj5DhBQ5NUOMDkfUvF3I1QycmCdhHOeaR0SW8vYkAAs8vMTd241KbLx8z7Un3260ysz2ROy"
    "m0iZ6pCYI9O1aKCWCy2vui5vkIfjqzL6cJ9JEMZfseujMSfq4trOX79z1JG33apH2vUHLHhPDOO4oihDS9amsVXojyA0J9ud"
    "sx99WOyvyXxAeRTcNEBaaqpTrBsmZTolvaGx6w4pO3ys8bOov8ayFr8nK3NY4LOEER";

// The standard steps in for an empty setting, since `shifted` divides by the size of the key.
std::u16string scrambleKey(std::string_view setting, std::string_view standard) {
    const std::string own = EnvironmentController::stringForKey(setting);
    return engine::toUtf16(own.empty() ? standard : own);
}
std::u16string version1Sig() { return scrambleKey("saveFileKeyVersion1", kVersion1Sig); }
std::u16string version2Sig() {
    return engine::toUtf16(engine::lowered(engine::toUtf8(scrambleKey("saveFileKeyVersion2", kVersion2Sig))));
}

/// Moves every 16-bit unit by one of the key, from the fourth on; `direction` 1 hides the text and -1 brings it back.
std::string shifted(std::string_view text, const std::u16string& key, int direction) {
    std::u16string units = engine::toUtf16(text);
    // With a key of 5 units the text moves by key units 3, 4, 0, 1 and so on. A unit wraps at 16
    // bits both ways, so the shift by -1 undoes the shift by 1.
    size_t next = 3 % key.size();
    for (char16_t& unit : units) {
        unit += direction * key[next];
        if (++next == key.size()) next = 0;
    }
    return engine::toUtf8(units);
}
std::string obfuscate(std::string_view text, const std::u16string& key) { return shifted(text, key, 1); }
std::string unobfuscate(std::string_view text, const std::u16string& key) { return shifted(text, key, -1); }

/// The sum of its 16-bit units; it wraps.
uint32_t checksumForString(std::string_view text) {
    const auto sumOf = [](const auto& units) { return std::accumulate(units.begin(), units.end(), uint32_t(0)); };
    const bool isPlain = std::all_of(text.begin(), text.end(), [](char c) { return static_cast<signed char>(c) >= 0; });
    // Plain text needs no conversion, as each byte is then one unit: "ab" gives 97 + 98 = 195
    // either way.
    return isPlain ? sumOf(text) : sumOf(engine::toUtf16(text));
}

/// A separator inside a text would tear the entry apart when it is read back, and with it the whole file.
std::string withoutSeparators(const std::string& text) {
    std::string result = text;
    if (text.find_first_of("%\n\t") == text.npos) return result;
    // A text "5%$" before a line break would read "5%$%$%" and leave a stray "$%" for the next
    // line, which the space added below prevents.
    for (const std::string_view separator : {kLineBreak, kTab, "\n"sv, "\t"sv})
        result = engine::replaced(result, separator, " ");
    // The start of one at the end would join the one that follows.
    if (result.ends_with("%$") || result.ends_with("!%#%")) result += ' ';
    if (result != text) ZDebug::LogWarning("[PersistentStorage] Saved without its separators: ", text);
    return result;
}

std::vector<std::string> linesOf(std::string_view text) {
    return engine::split(engine::replaced(engine::replaced(text, kLineBreak, "\n"), kTab, "\t"), '\n');
}

/// Empty for a file that cannot be read.
std::string contentOf(const std::string& path) {
    // An error ends here, so that one bad file does not stop the search through the others.
    try {
        return engine::files::read(path).value_or("");
    } catch (const std::exception& error) {
        ZDebug::LogWarning("[PersistentStorage] ", error.what());
        return {};
    }
}

}  // namespace

// `persistentPath_` must stay declared before `rollingFiles_`, which is built from it. With the
// path "save" the files are "save.2.0" to "save.2.5", and "save.1" for the older form. Loading
// needs both keys, so it comes last.
PersistentStorage::PersistentStorage(std::string filePath)
    : persistentPath_(std::move(filePath)),
      rollingFiles_(persistentPath_ + ".2."),
      version1Sig_(version1Sig()),
      version2Sig_(version2Sig()) {
    loadFromDisk();
}

bool PersistentStorage::hasKey(std::string_view key) const { return prefMap_.contains(engine::lowered(key)); }

std::string PersistentStorage::stringForKey(std::string_view key, std::string_view standard) const {
    const std::string* text = prefMap_.find(engine::lowered(key));
    return text ? *text : std::string(standard);
}

void PersistentStorage::setString(std::string_view key, std::string_view text) {
    prefMap_[engine::lowered(key)] = text;
}

// A text that is there is parsed whatever it says: the standard is for a missing key, not for a
// text that is no number.
int32_t PersistentStorage::intForKey(std::string_view key, int32_t standard) const {
    const std::string* text = prefMap_.find(engine::lowered(key));
    return text ? MathfExtensions::parseInt(*text) : standard;
}

void PersistentStorage::setInt(std::string_view key, int32_t value) { setString(key, std::to_string(value)); }

float PersistentStorage::floatForKey(std::string_view key, float standard) const {
    const std::string* text = prefMap_.find(engine::lowered(key));
    return text ? MathfExtensions::parseFloat(*text) : standard;
}

void PersistentStorage::setFloat(std::string_view key, float value) { setString(key, engine::toText(value)); }

void PersistentStorage::removeKey(std::string_view key) { prefMap_.erase(engine::lowered(key)); }

std::vector<std::string> PersistentStorage::allKeys() const {
    std::vector<std::string> keys;
    for (const auto& [key, text] : prefMap_) keys.push_back(key);
    return keys;
}

// --- Writing

bool PersistentStorage::save() {
    // With saving switched off this reports success and leaves the count alone.
    if (EnvironmentController::boolForKey("disableLocalSave")) return true;
    Entries counted = entries();
    // The count joins a copy and so stays out of the map. It rises before the write and stays up
    // if that fails: after a loaded 41 the next tries are 42 and 43.
    counted.emplace_back(kSaveCount, std::to_string(++saveCount_));
    return rollingFiles_.write(obfuscate(storeAsString(counted, true), version2Sig_));
}

bool PersistentStorage::saveToDiskVersion1() {
    return SystemHelper::saveStringToFile(obfuscate(storeAsString(entries(), false), version1Sig_),
                                          persistentPath_ + ".1");
}

PersistentStorage::Entries PersistentStorage::entries() const {
    Entries all;
    for (const auto& [key, text] : prefMap_) all.emplace_back(key, text);
    return all;
}

std::string PersistentStorage::storeAsString(const Entries& entries, bool includeChecksum) {
    return joined(entries, kTab, kLineBreak, includeChecksum);
}

std::string PersistentStorage::joined(const Entries& entries, std::string_view tab, std::string_view lineBreak,
                                      bool includeChecksum) {
    std::string all;
    uint32_t sum = 0;
    for (const auto& entry : entries) {
        // The sum covers what is written, not what the map holds, or a text that lost a separator
        // would fail the check on loading. The separators are not summed, so the scrambled and the
        // readable form share one checksum.
        const std::string key = withoutSeparators(entry.first), text = withoutSeparators(entry.second);
        sum += checksumForString(key) + checksumForString(text);
        all.append(key).append(tab).append(text).append(lineBreak);
    }
    // Goes in front once the sum is known, as a signed number. Key "a" with text "1" sums to 97 +
    // 49 = 146 and becomes "146%$%a!%#%!1%$%"; a sum of 4294967295 is written as -1 and cast back
    // on loading.
    if (includeChecksum) all.insert(0, std::to_string(static_cast<int32_t>(sum)).append(lineBreak));
    return all;
}

std::string PersistentStorage::stateToString() const { return joined(entries(), "\t", "\n", true); }

bool PersistentStorage::saveToFile(const std::string& filePath) const {
    return EnvironmentController::boolForKey("disableLocalSave") ||
           SystemHelper::saveStringToFile(stateToString(), filePath);
}

// The same form as a save, but without the count and wrapped in base64. The device that reads it
// needs the same version 2 key.
std::string PersistentStorage::exportSaveToDiskVersion2() const {
    return engine::toBase64(obfuscate(storeAsString(entries(), true), version2Sig_));
}

// --- Reading

bool PersistentStorage::loadFromDisk() { return loadFromDiskVersion2() || loadFromDiskVersion1(); }

bool PersistentStorage::loadFromDiskVersion2() {
    // All files are read before one is chosen: with counts 7, 9 and 9, newest first, the second
    // wins, as an equal count does not replace it.
    std::optional<Entries> newest;
    for (const std::string& path : rollingFiles_.newestFirst()) {  // so the time decides where the counts do not
        std::optional<Entries> found = verifiedEntries(contentOf(path));
        if (!found) {
            ZDebug::LogBlue("BAD FILE, CHECKING THE NEXT ONE");
            rollingFiles_.spare(path);
        } else if (!newest || saveCountIn(*found) > saveCountIn(*newest)) {
            newest = std::move(found);
        }
    }
    if (!newest) return false;
    // A reload within a run must not lower the count, or later saves would lose against older
    // files.
    saveCount_ = std::max(saveCount_, saveCountIn(*newest));
    takeOver(*newest);
    return true;
}

/// 0 for a file from before saves were counted.
uint64_t PersistentStorage::saveCountIn(const Entries& entries) {
    uint64_t count = 0;
    for (const auto& [key, text] : entries)
        if (key == kSaveCount) std::from_chars(text.data(), text.data() + text.size(), count);
    return count;
}

std::optional<PersistentStorage::Entries> PersistentStorage::verifiedEntries(std::string_view scrambled) const {
    return verifiedPlainEntries(unobfuscate(scrambled, version2Sig_));
}

std::optional<PersistentStorage::Entries> PersistentStorage::verifiedPlainEntries(std::string_view text) {
    const std::vector<std::string> lines = linesOf(text);
    const std::string& first = lines.front();
    const char* const firstEnd = first.data() + first.size();
    int32_t checksum = 0;
    // The whole line has to be a number that fits 32 bits: "146x" stops before the x, and a number
    // too large sets the error.
    const auto [end, error] = std::from_chars(first.data(), firstEnd, checksum);
    // A text that was cut off does not end with a separator.
    if (error != std::errc() || end != firstEnd || lines.size() < 2 || !lines.back().empty()) return std::nullopt;

    // A state without entries is whole too: "0%$%" gives the line "0" and an empty one, hence no
    // entries and the sum 0.
    Entries entries = entriesIn(lines, 1);
    uint32_t sum = 0;
    for (const auto& [key, text] : entries) sum += checksumForString(key) + checksumForString(text);
    if (sum != static_cast<uint32_t>(checksum)) return std::nullopt;
    return entries;
}

// True when the file held anything at all; this form has no checksum to judge it by.
bool PersistentStorage::loadFromDiskVersion1() {
    const std::string text = contentOf(persistentPath_ + ".1");
    takeOver(entriesIn(linesOf(unobfuscate(text, version1Sig_)), 0));
    return !text.empty();
}

PersistentStorage::Entries PersistentStorage::entriesIn(const std::vector<std::string>& lines, size_t from) {
    Entries entries;
    for (; from < lines.size(); ++from) {
        std::vector<std::string> parts = engine::split(lines[from], '\t');
        if (parts.size() > 1) entries.emplace_back(std::move(parts[0]), std::move(parts[1]));
    }
    return entries;
}

// Merges: a key in the file replaces the text in memory, and one that is only in memory stays.
// Keys are not lowered again, since they were written from the lowered map.
void PersistentStorage::takeOver(const Entries& entries) {
    for (const auto& [key, text] : entries)
        if (key != kSaveCount) prefMap_[key] = text;
}

bool PersistentStorage::ReadCustomerSupportGameState() {
    const std::string path = std::filesystem::path(persistentPath_).parent_path().string() + "/customerSupport.txt";
    ZDebug::Log("[PersistentStorage] Looking for ", path);
    std::string word = contentOf(path);
    if (word.empty()) return false;
    // Tried before the escapes are replaced, since a readable state may itself contain "%2b" and
    // its checksum would then no longer fit.
    if (const std::optional<Entries> uploaded = verifiedPlainEntries(word)) {
        takeOver(*uploaded);
        return true;
    }
    for (const auto& [escape, letter] : {std::pair{"%2f", "/"}, {"%2b", "+"}, {"%3d", "="}})
        word = engine::replaced(word, escape, letter);
    ZDebug::Log("base64GameState ", word);
    const std::optional<std::string> scrambled = engine::fromBase64(word);
    const std::optional<Entries> found = scrambled ? verifiedEntries(*scrambled) : std::nullopt;
    // This changes memory only; the next save writes it with a count above those loaded.
    if (found) takeOver(*found);
    return found.has_value();
}

}  // namespace game
