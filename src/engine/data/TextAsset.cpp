#include "engine/data/TextAsset.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/data/Assets.h"
#include "engine/data/Files.h"

namespace engine {

ASSET(TextAsset) {
    FIELD(text);
    FROM_FILES("texts", ".txt .json");
}

/// An editor may have ended the lines as Windows does; the last word of each would be another one.
void TextAsset::load(const std::string& path) { text = replaced(files::read(path).value(), "\r\n", "\n"); }

std::string TextAsset::placeOf(std::string_view line) const {
    const std::vector<std::string> lines = split(text, '\n');
    const auto found = std::ranges::find(lines, line);
    if (found == lines.end()) return {};
    return Assets::current().fileOf(type(), name) + ":" + std::to_string(found - lines.begin() + 1) + ": ";
}

}  // namespace engine
