// A play, from the first swing of the claw to the burst.
#include <algorithm>

#include "engine/core/Random.h"
#include "engine/physics/BoxCollider.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/VendingItemController.h"
#include "progression/prizes/PrizeController.h"
#include "progression/prizes/PrizeMachineTapController.h"
#include "store/EconomyController.h"
#include "ui/panels/PanelHelper.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/SoundController.h"

namespace game {

void PrizeController::showAndUnlockMysteryBox() {
    showPrizes();
    pickAndUnlock();
}

void PrizeController::fakeUnlock() {
    AnimationHelper::playAfterDelay(this, 0.2f, [this] {
        hidePrizes();
        post("CharacterShouldUnlockNotification");
    });
}

void PrizeController::pickAndUnlock() {
    SoundController::playSoundEvent(activateSoundEvent);
    // Cleared before the tap action is set, so that activateClawDownMovement() answers once in
    // this play, whether the tap, dropClaw() or the end of the swings comes first.
    clawIsActivated = false;
    tapControl->onTap([self = Ref(*this)] {
        if (self) self->activateClawDownMovement();
    });
    buttonAnimator->startAnimation();
    GameController::instance()->showPanelWithName("ClawButton", 0.4f);
    run(moveLeftAndRight());
}

// With clawXOffset 2 and a first side of 2 the claw goes to 2, -2 and 2, then drops by itself.
// Half a second, then three times a second of travel and a quarter of rest, gives the player about
// 4.25 seconds to tap.
Routine PrizeController::moveLeftAndRight() {
    co_await seconds(0.5);
    float side = Random::value() > 0.5f ? -clawXOffset : clawXOffset;
    for (int slewCount = 3; slewCount > 0; --slewCount, side = -side) {
        clickClaw();
        SoundController::playSoundEvent(moveSoundEvent);
        co_await moveClaw(clawTop(side), AnimationCurveType::easeIn);
        co_await seconds(0.25);
    }
    activateClawDownMovement();
}

/// The way takes a second.
Routine PrizeController::moveClaw(Vector3 to, AnimationCurveType curve) {
    const Vector3 from = claw->localPosition();
    for (float part = 0; part < 1;) {
        co_await nextFrame();
        // min() lands the last step on exactly 1, so the claw ends at the curve's value for 1
        // however uneven the frames were. A curve that overshoots carries the claw beyond the
        // target for a while, because the lerp isn't clamped.
        part = std::min(part + Time::delta, 1.0f);
        claw->setLocalPosition(AnimationHelper::lerpNoClamp(from, to, AnimationHelper::curveWithType(curve)(part)));
    }
}

void PrizeController::clickClaw() {
    const auto click = [this](int frame) {
        clawAnimator->moveToFrame(frame);
        SoundController::playSoundEvent(clickSoundEvent);
    };
    click(1);
    AnimationHelper::playAfterDelay(this, 0.4f, [click] { click(0); });
}

void PrizeController::activateClawDownMovement() {
    if (std::exchange(clawIsActivated, true)) return;
    // Ends the swinging routine before grabPrize() starts, or two routines would move the claw at
    // once. When the swings themselves called this, it was their last step, so nothing is lost.
    stopAll();
    clickClaw();
    tapControl->onlyWobble();
    GameController::instance()->interfacePanels->withdrawPanelWithName("ClawButton");
    run(grabPrize());
}

Routine PrizeController::grabPrize() {
    pickedCollider->setEnabled(true);
    SoundController::playSoundEvent(moveDownSoundEvent);
    // x stays where the swing had brought it when the drop began; y and z go to clawMin.
    co_await moveClaw({claw->localPosition().x, clawMin.y, clawMin.z}, AnimationCurveType::easeInEaseOut);
    clawAnimator->stopAnimation();
    clawAnimator->moveToFrame(0);
    boxReset();
    boxHolder->setActive(true);
    SoundController::playSoundEvent(SoundEventType::mysteryBoxGrab);
    co_await seconds(0.25);
    co_await moveClaw(clawMax, AnimationCurveType::easeInEaseOut);
    co_await seconds(0.25);
    co_await showMysteryBoxExplode();
    unlockStep3();
}

Routine PrizeController::showMysteryBoxExplode() {
    boxesContainer->setActive(false);
    SoundController::playSoundEvent(boxExpandSoundEvent);
    for (float part = 0; part < 1;) {
        co_await nextFrame();
        part = std::min(part + Time::delta / 0.9f, 1.0f);
        // Clamped, unlike the claw's movement: neither the machine nor the box passes its final
        // size or place.
        const float eased = std::clamp(AnimationHelper::curveWithType(AnimationCurveType::easeOut)(part), 0.0f, 1.0f);
        machineScaler->setLocalScale(Vector3::one *
                                     AnimationHelper::lerpNoClamp(machineResetScale, machineExplosionScale, eased));
        boxHolder->setPosition(
            AnimationHelper::lerpNoClamp(boxResetPosition->position(), boxExplosionPosition->position(), eased));
        boxHolder->setLocalScale(
            AnimationHelper::lerpNoClamp(boxResetPosition->localScale(), boxExplosionPosition->localScale(), eased));
    }
}

void PrizeController::unlockStep3() {
    boxHolder->send("shake");
    SoundController::playSoundEvent(SoundEventType::mysteryBoxRattle);
    later("startExplosionParticles", 0.7);
    later("unlockStep4", 1);
}

void PrizeController::unlockStep4() {
    boxHolder->setActive(false);
    hidePrizes();
    // If the entry stayed, giveBackLostPayment() would return the price of a play that had given
    // its prize.
    EconomyController::removeKey(owedKey());  // saved together with the prize
    if (isGoldenTicketMachine) {
        ZDebug::Log("PrizeController gold ticket machine sending unlock notification");
        post("GoldCharacterShouldUnlockNotification", true);
    } else {
        ZDebug::Log("PrizeController standard machine sending unlock notification");
        post("CharacterShouldUnlockNotification");
    }
    processingPurchase = false;
    // Asked after the notification, because its observers draw the pilot. A duplicate leaves the
    // count of won pilots as it was, so playsAtOnce_ is still the factor that was in the price.
    if (*VendingItemController::lastUnlockWasDuplicate) payForDuplicate(playsAtOnce_);
}

}  // namespace game
