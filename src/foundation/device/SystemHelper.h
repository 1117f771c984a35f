#pragma once
#include <cstdint>
#include <optional>
#include <span>
#include <string>
#include <string_view>
#include <vector>

#include "engine/core/Random.h"
#include "engine/core/Value.h"
#include "engine/data/Enum.h"

/// Whole files in the folder of the game and elsewhere, and small help with lists. Paths are full paths.
namespace game::SystemHelper {

/// With a slash at the end.
std::string documentsDirectory();
std::string documentFilePath(std::string_view lastPathComponent);
std::string streamingAssetsDirectory();
std::string streamingAssetsDirectoryURL();

/// A file is never written in place: a crash or a full disk leaves the old content. False, with an error in the log,
/// when it could not be written.
bool writeStringToFile(const std::string& filePath, std::string_view data, bool append = false);
inline bool saveStringToFile(std::string_view data, const std::string& filepath) {
    return writeStringToFile(filepath, data);
}
bool writeBytesToFile(const std::string& filePath, std::span<const std::uint8_t> bytes);
/// None for an empty file and for a missing one. Any other trouble is thrown, a missing folder, too.
std::optional<std::string> stringWithContentsOfFile(const std::string& filePath);
void removeFileAtPath(const std::string& filePath);

/// Equal but for the letter case.
bool stringsMatch(std::string_view a, std::string_view b);

/// `["a","b"]`
template <class List>
std::string listToString(const List& list) {
    std::string text;
    for (const auto& item : list) {
        if (!text.empty()) text += ',';
        text += '"';
        if constexpr (std::is_enum_v<std::remove_cvref_t<decltype(item)>>)
            text += nameOf(item);
        else
            text += engine::Value(item).toText();
        text += '"';
    }
    return "[" + text + "]";
}
template <class List>
std::string logList(const List& list) {
    return "<color=white>" + listToString(list) + "</color>";
}

/// Any of them; an empty list gives an empty value.
template <class T>
T randomElement(const std::vector<T>& list) {
    return list.empty() ? T{} : list[std::size_t(engine::Random::range(0, int(list.size())))];
}

/// One item a line, lower-cased; empty lines are left out.
void setItemsFromLinesOfText(std::vector<std::string>& items, std::string_view text);
std::string itemsAsText(const std::vector<std::string>& items);

}  // namespace game::SystemHelper
