#include "engine/data/TextAsset.h"

#include "engine/core/Text.h"
#include "engine/data/Files.h"

namespace engine {

ASSET(TextAsset) {
    FIELD(text);
    FROM_FILES("texts", ".txt .json");
}

/// An editor may have ended the lines as Windows does; the last word of each would be another one.
void TextAsset::load(const std::string& path) { text = replaced(files::read(path).value(), "\r\n", "\n"); }

}  // namespace engine
