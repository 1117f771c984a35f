/*
 * Looks up the message for its key, turns two emoji codes into characters and hands the text with
 * the image to the share controller.
 */
#include "services/sharing/SharePopup.h"

#include "engine/core/Text.h"
#include "gameflow/GameController.h"
#include "services/sharing/ShareController.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(SharePopup) {
    FIELD_NAMING(shareMessageKey, "text");
    FIELD(shareImage);
    MESSAGE(share);
}

void SharePopup::share() {
    std::string message = LocalizationController::stringForKey(shareMessageKey);
    message = replaced(message, ":flag-au:", "\U0001F1F3\U0001F1FF");  // New Zealand's, on purpose
    message = replaced(message, ":rainbow:", "\U0001F308");
    // Needs shareImage to be set, since the texture is passed by reference.
    GameController::instance()->shareControllerInstance->shareThisMessageWithImage(message, *shareImage);
}

}  // namespace game
