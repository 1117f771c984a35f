#pragma once
#include <stdexcept>
#include <vector>

#include "toolkit/geometry/sheets/TexturePackerSprite.h"

namespace engine {
class TextAsset;
}

namespace Tessera {

class TexturePackerSpriteList {
public:
    /// The sprites of a sheet's description in JSON, by name; none of none. Throws std::runtime_error with what is
    /// wrong.
    static std::vector<TexturePackerSprite> GetSpriteList(const engine::TextAsset* sheetInfo);
};

}  // namespace Tessera
