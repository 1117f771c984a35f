/*
 * Runs the opening of the free gift as a chain of timed steps. activateFreeGift() draws the
 * amount, books the gift as collected and promises the coins; the three stages then play the box,
 * the particles and the burst, and the last one awards the coins. The steps call each other by
 * name through later(), and `amount` carries the value between them. The same stage also shows
 * coins from an ad reward, without the box, and then hides itself.
 */
#include "progression/rewards/FreeGiftDisplay.h"

#include <algorithm>
#include <cmath>

#include "config/EnvironmentController.h"
#include "engine/draw/Camera.h"
#include "engine/draw/effects/Animation.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "progression/rewards/CoinExplosionController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"
#include "ui/panels/PanelHelper.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(FreeGiftDisplay) {
    BASE(GiftDisplay);
    FIELD_NAMING(chunkedLootTable, "loot table");
    FIELD(resetScale);
    FIELD(giftBox);
    FIELD(freeGiftAnimation);
    FIELD(freeGiftBoxStart);
    FIELD(freeGiftBoxFinished);
    FIELD(freeGiftExpandEvent);
    ANSWER(leaveStage, self.hide());
    MESSAGE(freeGiftStageOne);
    MESSAGE(freeGiftStageTwo);
    MESSAGE(freeGiftStageThree);
    MESSAGE(startExplosionParticles);
}

void FreeGiftDisplay::created() {
    // Without a camera there is no stage to set up, and hide() needs one.
    if (!theCamera) return;
    hide();
    coinExplosionController->setup();
}

void FreeGiftDisplay::hide() {
    poseAtStart(*freeGiftAnimation, freeGiftBoxStart);
    theCamera->object().setActive(false);
    coinExplosionController->enableParent(false);
}

void FreeGiftDisplay::show(bool activateMenuController) {
    // Ends a hideAfterTime() still waiting from an earlier ad reward, which would otherwise switch
    // the stage off in the middle of this show.
    stopAll();
    theCamera->object().setActive(true);
    cameraBackground->setActive(activateMenuController);
    giftBox->setLocalScale(Vector3::one * resetScale);
    giftBox->setPosition(endpoint->position());
    giftBox->setActive(activateMenuController);
    coinExplosionController->enableParent(true);
    if (activateMenuController) {
        GameController::instance()->menuController->showGiftButtons(true, false);
        playAnimationClip(freeGiftBoxStart);
    }
    coinExplosionController->reset();
}

void FreeGiftDisplay::playAnimationClip(const Ref<AnimationClip>& clip) { freeGiftAnimation->play(clip); }

// --- Opening

void FreeGiftDisplay::activateFreeGift() {
    SoundController::playSoundEvent(freeGiftActivateEvent);
    later("freeGiftStageOne", 0.5);
    // The wait for the next gift begins now, so the coins of this one must be safe from now on, too.
    amount = drawGift();
    EconomyController::freeGiftDidActivate();
    // Counted after drawGift() has read the old number, so the very first gift is drawn with 0 and
    // escapes the multiplier.
    EconomyController::incrementPlayerIntForKey("freeGiftsCollected", 1);
    post("FreeGiftWasCollectedNotification");
    // The matching award() follows in freeGiftStageThree(), 1.2 seconds plus a quarter of the
    // finishing clip after the tap.
    EconomyController::promiseCoins(amount);
    const GameController& game = *GameController::instance();
    game.interfacePanels->withdrawPanelWithName("FreeGiftButtons");
    game.interfacePanels->withdrawPanelWithName("FreeGiftBackButton");
    game.menuController->showGiftButtons(false, false);
}

int FreeGiftDisplay::drawGift() const {
    constexpr const char* kMultiplier = "free_gift_multiplier";
    const int collected = EconomyController::playerIntForKey("freeGiftsCollected");
    const int drawn = drawAmount(chunkedLootTable, collected);
    if (collected == 0 || EnvironmentController::isPCversion()) return drawn;
    // The stored multiplier, 0.5 at first, is handed over as the default. The result is stored in
    // turn, so the last known value still holds when the settings have none.
    const float multiplier =
        remoteSettings().getFloat(kMultiplier, EconomyController::playerFloatForKey(kMultiplier, 0.5f));
    EconomyController::setPlayerFloatForKey(kMultiplier, multiplier);
    const float coins = multiplier * float(drawn);
    // Rounds up to a multiple of 50: 250 drawn at 0.5 is 125, and (125 + 49) / 50 * 50 gives 150,
    // while 100 stays 100. Less than one coin gives 0. The cap at 1e9 keeps the conversion and the
    // sum within an int.
    return coins >= 1 ? (int(std::min(coins, 1e9f)) + 49) / 50 * 50 : 0;
}

void FreeGiftDisplay::freeGiftStageOne() {
    SoundController::playSoundEvent(freeGiftExpandEvent);
    // Worked out before award() runs in freeGiftStageThree(), while the wallet is still without
    // this gift's coins.
    EconomyController::instance()->soonToBeGiftWalletAmount = EconomyController::playerWallet() + amount;
    playAnimationClip(freeGiftBoxFinished);
    // The next stage begins after a quarter of the clip.
    later("freeGiftStageTwo", freeGiftBoxFinished->length() / 4);
}

void FreeGiftDisplay::freeGiftStageTwo() {
    SoundController::playSoundEvent(freeGiftShakeEvent);
    SoundController::playSoundEvent(freeGiftShakeEvent);  // twice at once is louder
    // The particles start 0.2 seconds ahead of the burst.
    later("startExplosionParticles", 0.5);
    later("freeGiftStageThree", 0.7);
}

void FreeGiftDisplay::freeGiftStageThree() {
    SoundController::playSoundEvent(freeGiftExplodeEvent);
    // The pieces are told not to credit the wallet, because award() handles the whole amount once.
    // With true, the coins would be paid on top of it.
    explodeCoins(false);
    coinExplosionController->award(amount);
    const Ref<GameController> game = GameController::instance();
    game->menuController->showFreeGiftMoneyBanner(amount);
    AnimationHelper::playOnNextFrame(game, [box = giftBox] { box->setActive(false); });
    game->menuController->showGiftButtons(false, true);
    game->showPanelWithName("FreeGiftButtons", 1.5f);
}

void FreeGiftDisplay::explodeCoins(bool shouldIncrementWallet) {
    coinExplosionController->explodeCoins(50, shouldIncrementWallet, false);
}

// --- Coins without a box

void FreeGiftDisplay::onlyExplodeCoinsForAdReward(int valueToGive) {
    // This switches on neither the camera nor the parent of the coins; show() does that and has to
    // come first.
    SoundController::playSoundEvent(freeGiftExplodeEvent);
    explodeCoins(false);
    const Ref<MenuController> menus = GameController::instance()->menuController;
    menus->showFreeGiftMoneyBanner(valueToGive);
    AnimationHelper::playAfterDelay(menus, 2, [menus] { menus->hidePanelWithName("FreeGiftMoney"); });
    coinExplosionController->award(valueToGive);
    // Leaves the stage up for 2 seconds after the banner has gone. A show() in the meantime
    // cancels this.
    run(hideAfterTime(4));
}

Routine FreeGiftDisplay::hideAfterTime(float time) {
    co_await seconds(time);
    hide();
}

}  // namespace game
