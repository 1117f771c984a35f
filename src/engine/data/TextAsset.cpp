#include "engine/data/TextAsset.h"

#include "engine/data/Files.h"

namespace engine {

ASSET(TextAsset) {
    FIELD(text);
    FROM_FILES("texts", ".txt .json");
}

void TextAsset::load(const std::string& path) { text = files::read(path).value(); }

}  // namespace engine
