/*
 * Starts the bursts for coins, experience, health and tickets, and hides them again when they are
 * over. The pieces are made once in created(), so a burst only resets and launches them. Coins end
 * through the award that delivers them, experience and health after a fixed delay, tickets through
 * their completion callbacks. Tickets are filmed by their own camera into a texture of the
 * screen's size, which has to be fitted before the pieces fly.
 */
#include "progression/rewards/BonusCoinExploder.h"

#include "engine/core/World.h"
#include "engine/draw/Camera.h"
#include "engine/interface/RawImage.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/rewards/BurstOverlay.h"
#include "progression/rewards/CoinExplosionController.h"
#include "progression/rewards/TicketExplosionController.h"
#include "store/EconomyController.h"
#include "ui/menus/MenuController.h"
#include "world/cameras/FrustrumFollowerAtADistance.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(BonusCoinExploder) {
    FIELD(coinExplosionController);
    FIELD(xpExplosionController);
    FIELD(healthExplosionController);
    FIELD(ticketExplosionController);
    FIELD(particleCam);
}

void BonusCoinExploder::created() {
    for (const auto& burst : {coinExplosionController, xpExplosionController, healthExplosionController})
        if (burst) burst->setup();
    if (!ticketExplosionController) return;
    ticketExplosionController->setup();
    // The camera is the one that the tickets' wallet target follows, so target and film share one
    // view. Without a ticket burst particleCam keeps its value.
    particleCam = ticketExplosionController->walletTarget->component<FrustrumFollowerAtADistance>()->theCamera;
}

void BonusCoinExploder::start() { BurstOverlay::prepareFilm(); }

// --- Coins

void BonusCoinExploder::explodeCoins(int amount) {
    lastCoinAmount = amount;
    CoinExplosionController& coins = *coinExplosionController;
    // Promised before anything flies; award() then delivers the same amount bit by bit while the
    // pieces are in the air.
    EconomyController::promiseCoins(amount);
    coins.reset();
    // The first flag is false because award() pays the coins. If the pieces counted too, the
    // amount would be paid twice.
    coins.explodeCoins(amount, false, false);
    // Has to be set before award() finishes, since awardRemainder() takes this callback out and
    // calls it after the last part.
    coins.explodeComplete = [&coins] { coins.enableParent(false); };
    coins.award(amount);
}

void BonusCoinExploder::explodeCoinsWithAmountDisplayAndContinue(int amount) {
    explodeCoins(amount);
    SoundController::playSoundEvent(SoundEventType::freeGiftExplodeEvent);
    GameController::instance()->menuController->showBonusMoneyBanner(amount);
}

// --- Experience and health

void BonusCoinExploder::explodeXP(int amount) {
    lastXPAmount = amount;
    showBriefly(xpExplosionController, xpEnd_, amount, {});
    GameController::instance()->showPanelWithName("BonusXPDisplayAmount", 0.25f);
}

void BonusCoinExploder::explodeHealth(int amount, Vector2 fromFrustumPosition) {
    showBriefly(healthExplosionController, healthEnd_, amount, fromFrustumPosition);
}

void BonusCoinExploder::showBriefly(const Ref<CoinExplosionController>& burst, RoutineHandle& end, int amount,
                                    std::optional<Vector2> from) {
    burst->reset();
    burst->explodeCoins(amount, false, false, from);
    stop(end);  // the end of the burst before would take this one away early
    // Nothing is awarded here that could signal an end, so a timer hides the pieces after 2.5
    // seconds. The handle is kept so that the next burst can stop it.
    end = AnimationHelper::playAfterDelay(this, 2.5f, [burst] { burst->enableParent(false); });
}

// --- Tickets

void BonusCoinExploder::showTickets(int amount, const Completion& onCompletion, bool blocksTouches) {
    SoundController::playSoundEvent(SoundEventType::ticketReward);
    if (const Ref<BonusCoinExploder> exploder = findComponent<BonusCoinExploder>()) {
        exploder->explodeTickets(amount, onCompletion);
        // Undone by the completion callback that explodeTickets() registers, so touches come back
        // with the end of the burst.
        if (blocksTouches) exploder->blockTouches(true);
        return;
    }
    // No burst is there to move the counter, so the notification has to do it.
    post("PlayerGoldenTicketsDidChange");
    if (onCompletion) onCompletion();
}

void BonusCoinExploder::explodeTickets(int amount, const Completion& onCompletion) {
    ZDebug::Log("BonusCoinExploder explodeTickets() amount: ", amount);
    TicketExplosionController& tickets = *ticketExplosionController;
    // Fits the film, the camera and its followers to the present screen before pieces are launched
    // towards the target.
    UpdateRenderTextureSettings(*particleCam);
    tickets.reset();
    // The exploder may be gone when the burst ends, hence the reference that is tested first.
    tickets.explodeComplete.push_back([self = Ref(*this)] {
        if (!self) return;
        self->ticketExplosionController->enableParent(false);
        self->blockTouches(false);
    });
    if (onCompletion) tickets.explodeComplete.push_back(onCompletion);
    tickets.stopAll();  // the end of the burst before would end this one, too
    tickets.run(tickets.explodeTickets(amount));
}

void BonusCoinExploder::blockTouches(bool block) {
    if (const Ref<BurstOverlay> overlay = ticketExplosionController->object().componentBelow<BurstOverlay>(true))
        overlay->image->catchesPointer = block;
}

void BonusCoinExploder::UpdateRenderTextureSettings(Camera& camera) {
    displayTexture = BurstOverlay::fitToScreen(camera);
    textureWidth = displayTexture->width();
    textureHeight = displayTexture->height();
    // A wide screen gets half the orthographic size of a tall or square one: 1920 by 1080 gives
    // size 2 and aspect 1.78, 1080 by 1920 gives size 4 and aspect 0.5625.
    camera.orthographicSize = textureWidth > textureHeight ? 2 : 4;
    camera.aspect = float(textureWidth) / float(textureHeight);
    // Followers take their place from the camera's view, so they are set again only after size and
    // aspect are final.
    for (auto* follower : object().componentsBelow<FrustrumFollowerAtADistance>(true)) follower->setFrustrumPosition();
}

}  // namespace game
