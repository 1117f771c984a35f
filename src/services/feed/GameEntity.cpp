/*
 * Gives feed times that are no number the second 1, and hands the banner, or null, to its callback
 * at once.
 */
#include "services/feed/GameEntity.h"

#include "foundation/extensions/MathfExtensions.h"
#include "services/feed/MoreGamesInterface.h"

namespace game {

int GameEvent::unixSeconds(const std::string& text) { return MathfExtensions::tryParseInt(text).value_or(1); }

void GameEntity::GetBanner(const PictureCallback& callback) const {
    callback(MoreGamesInterface::getSprite(bannerString));
}

}  // namespace game
