#pragma once
#include <array>
#include <optional>
#include <string>
#include <string_view>
#include <vector>

#include "services/feed/GameEntity.h"

namespace game {

/// An entry of the feed whose pictures are still names.
struct GameEntityRaw {
    GameEntity entity;
    std::string logo, bgImg, mgButton, btnImg;

    std::array<std::string, 5> pictureNames() const { return {logo, entity.bannerString, bgImg, mgButton, btnImg}; }
};

struct MoreGamesJSONParser {
    /// Nothing if the text is no JSON object. A field that is missing, or of another kind, is empty or 0.
    static std::optional<std::vector<GameEntityRaw>> parse(std::string_view text);
};

}  // namespace game
