/*
 * Shows either the collect button with the bonus label or the waiting time, as EconomyController
 * reports the gift. The choice is made when the panel is about to move in and again on return from
 * a pause; between those the text does not count down by itself.
 */
#include "screens/gameover/FreeGiftButtonController.h"

#include "foundation/AnimationHelper.h"
#include "store/EconomyController.h"
#include "ui/language/LocalizationController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(FreeGiftButtonController) {
    FIELD(collectButton);
    FIELD(timeToGiftLabel);
    FIELD(bonusRoundLabel);
    FIELD_NAMING(templateKey, "text");
    FIELD(freeGiftBannerSound);
    MESSAGE(panelWillMoveIn);
    MESSAGE(panelDidMoveIn);
    MESSAGE(panelWillMoveOut);
    MESSAGE(applicationPaused);
}

void FreeGiftButtonController::panelDidMoveIn() {
    if (!EconomyController::freeGiftAvailable()) return;
    AnimationHelper::playOnNextFrame(this, [this] { SoundController::playSoundEvent(freeGiftBannerSound); });
}

void FreeGiftButtonController::applicationPaused(bool paused) {
    // Time ran on during the pause, so the gift may have come due or the written time gone stale.
    if (!paused) updateButton();
}

void FreeGiftButtonController::updateButton() {
    const bool isThere = EconomyController::freeGiftAvailable();
    collectButton->setActive(isThere);
    bonusRoundLabel->object().setActive(isThere);
    timeToGiftLabel->object().setActive(!isThere);
    if (isThere) return;
    timeToGiftLabel->text = LocalizationController::stringForKey(
        templateKey, EconomyController::timeToString(EconomyController::timeToNextFreeGift()));
}

}  // namespace game
