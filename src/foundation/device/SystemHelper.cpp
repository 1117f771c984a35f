/*
 * Builds the paths of the game's folders, and reads and writes whole files there or elsewhere.
 * Full writes of text and bytes share replaceFile, which fills a temporary file first and then
 * moves it over the target; appending goes straight to the target. Reading turns the content into
 * UTF-8 by the mark at its start. The write functions log a caught exception and return false,
 * whereas reading and removing let exceptions reach the caller.
 */
#include "foundation/device/SystemHelper.h"

#include <filesystem>

#include "engine/core/Log.h"
#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/DataFolder.h"
#include "engine/data/Files.h"
#include "engine/data/PlatformFacts.h"
#include "foundation/extensions/StringExtensions.h"

namespace game::SystemHelper {

namespace fs = std::filesystem;

namespace {

/// By way of a temporary file in the game's own folder, which stays there if the target cannot be replaced.
bool replaceFile(const fs::path& file, std::string_view content, const char* temporaryName, const char* failure) {
    // The temporary name is fixed for each kind of write, so two writes of the same kind must not
    // overlap.
    try {
        const fs::path temporary = documentFilePath(temporaryName);
        files::write(temporary, content);
        std::error_code error;
        fs::rename(temporary, file, error);
        // A rename cannot cross from one file system to another. The content is then written again
        // at the target, and the temporary file is removed by hand, since no rename has used it
        // up.
        if (error == std::errc::cross_device_link) {
            files::write(file, content);
            fs::remove(temporary);
        } else if (error) {
            // Caught just below, so that a failed rename is logged and answered with false like a
            // failed write.
            throw fs::filesystem_error("cannot replace", file, error);
        }
        return true;
    } catch (const std::exception& error) {
        log::error(std::string(failure) + error.what());
        return false;
    }
}

/// As UTF-8, whatever the mark at its start says it is.
std::string decoded(std::string content) {
    // The three bytes of the UTF-8 mark are dropped; the rest needs no conversion.
    if (content.starts_with("\xEF\xBB\xBF")) return content.substr(3);
    const bool highByteFirst = content.starts_with("\xFE\xFF");
    // UTF-16 has two bytes to a unit, so content of odd length is returned unchanged, as is
    // content without a mark. The even length also keeps the swap below within the text.
    if (content.size() % 2 || !(highByteFirst || content.starts_with("\xFF\xFE"))) return content;
    if (highByteFirst)
        for (size_t i = 0; i < content.size(); i += 2) std::swap(content[i], content[i + 1]);
    // From here the low byte comes first in either case, and the two bytes of the mark are
    // skipped. FE FF 00 41 is swapped to FF FE 41 00, and 41 00, the letter A, is passed on.
    const auto bytes = reinterpret_cast<const std::uint8_t*>(content.data());
    return StringExtensions::BytesToString({bytes + 2, content.size() - 2});
}

}  // namespace

std::string documentsDirectory() { return dataFolder().string() + "/"; }
std::string documentFilePath(std::string_view name) { return documentsDirectory().append(name); }

std::string streamingAssetsDirectory() {
    const Platform platform = platformFacts().platform;
    // On Android the assets lie inside the app's archive. The "!" parts the archive's path from
    // the path within it, the form that a jar: address needs.
    return Assets::current().folder() + (platform == Platform::ios       ? "/Raw/"
                                         : platform == Platform::android ? "!/assets/"
                                                                         : "/StreamingAssets/");
}
std::string streamingAssetsDirectoryURL() {
    return (platformFacts().platform == Platform::android ? "jar:file://" : "file://") + streamingAssetsDirectory();
}

bool writeStringToFile(const std::string& filePath, std::string_view data, bool append) {
    constexpr const char* failure = "Error: writeStringToFile ";
    // Text and bytes use different temporary names, so a save of one kind does not overwrite the
    // unfinished file of the other.
    if (!append) return replaceFile(filePath, data, "temporaryAtomicSaveFile", failure);
    try {
        files::append(filePath, data);
        return true;
    } catch (const std::exception& error) {
        log::error(std::string(failure) + error.what());
        return false;
    }
}

bool writeBytesToFile(const std::string& filePath, std::span<const std::uint8_t> bytes) {
    return replaceFile(filePath, {reinterpret_cast<const char*>(bytes.data()), bytes.size()},
                       "temporaryAtomicBinarySaveFile", "Error: writeDataToFile ");
}

std::optional<std::string> stringWithContentsOfFile(const std::string& filePath) {
    std::optional<std::string> content = files::read(filePath);
    if (!content) {
        // The path is made absolute first because a bare file name has no parent folder to look
        // for.
        const fs::path folder = fs::absolute(filePath).parent_path();
        const auto missing = std::make_error_code(std::errc::no_such_file_or_directory);
        if (!fs::exists(folder)) throw fs::filesystem_error("no such folder", folder, missing);
        log::info("Did not find file (This message is harmless). [" + filePath + "]");
        return {};
    }
    std::string text = decoded(std::move(*content));
    // Tested after decoding, so a file that holds nothing but a mark also counts as empty.
    return text.empty() ? std::nullopt : std::optional(std::move(text));
}

// A missing file is no error here; other failures throw.
void removeFileAtPath(const std::string& filePath) { fs::remove(filePath); }

bool stringsMatch(std::string_view a, std::string_view b) { return lowered(a) == lowered(b); }

void setItemsFromLinesOfText(std::vector<std::string>& items, std::string_view text) {
    // Replaces what the list held. Since the text is lower-cased, itemsAsText cannot bring back
    // the original letter case.
    items = split(lowered(text), '\n');
    std::erase(items, "");
}

std::string itemsAsText(const std::vector<std::string>& items) {
    std::string text;
    for (const std::string& item : items) text += item + "\n";
    return text;
}

}  // namespace game::SystemHelper
