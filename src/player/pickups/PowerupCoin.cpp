/*
 * Pulls a coin towards the ship and, once it is touched, animates it into the wallet before its
 * value is credited. performMovement steers it up to the touch; from then on the animations
 * started by flyToWallet own its position. One animation moves it while a second, in two stages,
 * handles size and swing.
 */
#include "player/pickups/PowerupCoin.h"

#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(PowerupCoin) {
    BASE(Powerup);
    FIELD(coinsToPickup);
    FIELD(driftSpeed);
    FIELD(coinFlash);
    FIELD(vaccuumDistanceVsSpeed);
    FIELD(driftDistanceVsSpeed);
    FIELD(collectionAnimationDuration);
    FIELD(randomDurationTweak);
    FIELD(secondaryMovementTarget);
    MESSAGE(forceCoinsToPickup);
}

void PowerupCoin::reset() {
    // The coin may have been pooled in the middle of its flight to the wallet.
    oneShot = forceMode = hasBeenCollected = false;
    object().setLocalScale(Vector3::one);
    if (secondaryMovementTarget) secondaryMovementTarget->setLocalPosition({});
}

void PowerupCoin::performMovement() {
    if (hasBeenCollected) return;
    const Ref<GameController> game = GameController::instance();
    const Vector3 target = game->playerTarget->localPosition(), place = object().localPosition();
    const float step = Time::delta * game->GetGamePlaySpeed();
    // Tested before the player's death, so forced coins still come in then. They fly at five times
    // driftSpeed, whatever the distance.
    if (forceMode) return object().setLocalPosition(moveTowards(place, target, step * driftSpeed * 5));
    if (game->player->isDead) {
        // With nobody to drift to, the coin slides backwards until it leaves the culling bounds
        // and is pooled.
        object().setPosition(object().position() - Vector3::forward * step);
        if (GameController::positionIsOutsideCullingBounds(object().position())) object().send("returnSelfToPool");
        return;
    }
    const Curve& pull = game->player->fingerIsDown ? driftDistanceVsSpeed : vaccuumDistanceVsSpeed;
    object().setLocalPosition(moveTowards(place, target, step * driftSpeed * pull(distance(place, target))));
}

void PowerupCoin::applyPowerup(PlayerController& player) { player.gainCoins(coinsToPickup); }

void PowerupCoin::applyPowerupToPlayer(PlayerController& player) {
    if (std::exchange(oneShot, true)) return;
    // Without this, performMovement would keep pulling at the coin during its flight.
    hasBeenCollected = true;
    playPowerupSound();
    if (coinFlash) coinFlash->play();
    flyToWallet(player);
}

/// The same place for the player's eye, but below all that flies: a large coin must not hide the plane or a bullet.
Vector3 PowerupCoin::behindTheFight(const Vector3& place) {
    constexpr float kDepth = 3.5f;
    const Ref<Camera> camera = GameController::instance()->mainCamera;
    const Vector3 sight = camera ? place - camera->object().position() : Vector3();
    // Moves the point along the line of sight until it lies 3.5 lower. With the camera 10 above,
    // the factor is 0.35. A point level with or above the camera stays put, which also keeps 0 out
    // of the division.
    return sight.y < 0 ? place + sight * (kDepth / -sight.y) : place;
}

void PowerupCoin::setSwing(float part, float swing) {
    if (secondaryMovementTarget) secondaryMovementTarget->setLocalPosition({swing * part, 0, 0});
}

void PowerupCoin::flyToWallet(PlayerController& player) {
    const float swing = Random::range(-1.0f, 0.3f);
    float time = collectionAnimationDuration;
    // With the defaults the flight takes 0.45 to 0.55 seconds, so coins taken together do not land
    // as one.
    if (randomDurationTweak > 0.001f) time += Random::range(-randomDurationTweak, randomDurationTweak);

    // It swells towards the player's eye, then shrinks into the wallet.
    const auto shrink = [this, swing, time] {
        // Swelling takes 0.3 of the time and shrinking 0.65, 0.95 in all. The scaling is thus due
        // to end before the flight does and the coin is reset.
        AnimationHelper::lerpMe(this, 0.65f * time, [this, swing](float part) {
            object().setLocalScale(Vector3::one * lerp(2.5f, 0.5f, part));
            setSwing(1 - clamp01(part), swing);
        });
    };
    AnimationHelper::lerpMe(
        this, 0.3f * time,
        [this, swing](float part) {
            object().setLocalScale(Vector3::one * lerp(1, 2.5f, part));
            setSwing(clamp01(part), swing);
        },
        shrink);

    const Vector3 from = object().position();
    AnimationHelper::lerpMe(
        this, time,
        [this, from](float part) {
            object().setPosition(
                behindTheFight(lerp(from, GameController::instance()->walletAnchor->position(), part)));
        },
        [this, player = Ref(player)] {
            // The coin is credited before the notification, so observers find it already counted.
            // The return to the pool comes last.
            applyPowerup(*player);
            post("CoinWasPickedUpNotification");
            reset();
            returnSelfToPool();
        });
}

}  // namespace game
