#include "services/feed/GameEntity.h"

#include "foundation/extensions/MathfExtensions.h"

namespace game {

int GameEvent::unixSeconds(const std::string& text) { return MathfExtensions::tryParseInt(text).value_or(1); }

void GameEntity::GetBanner(const PictureCallback& callback) const { callback(nullptr); }

}  // namespace game
