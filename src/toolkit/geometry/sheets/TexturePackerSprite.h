#pragma once
#include <array>
#include <string>

#include "engine/core/Maths.h"
#include "engine/core/Text.h"

namespace Tessera {

/// Where one picture lies on a sheet of many.
struct TexturePackerSprite {
    std::string name;
    engine::Vector2 tiling, offset;
    std::array<engine::Vector2, 4> uvs;  // counter-clockwise from the upper left

    /// From pixels, counted from the top of a sheet of this size, to texture coordinates.
    void SetToUVScale(float w, float h) {
        tiling = {tiling.x / w, tiling.y / h};
        offset = {offset.x / w, 1 - offset.y / h - tiling.y};
        uvs = {{{offset.x, offset.y + tiling.y}, offset, {offset.x + tiling.x, offset.y}, offset + tiling}};
    }
};

struct TexturePackerSpriteNameOrder {
    static int Compare(const TexturePackerSprite& a, const TexturePackerSprite& b) {
        return engine::compareTexts(a.name, b.name);
    }
    bool operator()(const TexturePackerSprite& a, const TexturePackerSprite& b) const { return Compare(a, b) < 0; }
};

}  // namespace Tessera
