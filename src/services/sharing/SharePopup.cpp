#include "services/sharing/SharePopup.h"

#include "gameflow/GameController.h"
#include "services/sharing/ShareController.h"
#include "ui/language/LocalizationController.h"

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
