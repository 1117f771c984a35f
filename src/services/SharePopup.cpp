/*
 * Shares a picture with a message through the game's share controller. The message is looked up by
 * key at the moment of sharing, and shareImage must be set because it is dereferenced unchecked.
 */
#include "services/SharePopup.h"

#include "gameflow/GameController.h"
#include "services/ShareController.h"
#include "ui/LocalizationController.h"

namespace game {

COMPONENT(SharePopup) {
    FIELD(shareMessageKey);
    FIELD(shareImage);
    MESSAGE(share);
}

void SharePopup::share() {
    GameController::instance()->shareControllerInstance->shareThisMessageWithImage(
        LocalizationController::stringForKey(shareMessageKey), *shareImage);
}

}  // namespace game
