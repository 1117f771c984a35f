#pragma once
#include "player/pickups/Powerup.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Drifts to the ship, and flies into the wallet when it is touched.
class PowerupCoin : public Powerup {
public:
    int coinsToPickup = 1;
    float driftSpeed = 1;
    Ref<ParticleSystem> coinFlash;
    Curve vaccuumDistanceVsSpeed, driftDistanceVsSpeed;                     // while no finger is down, and while one is
    float collectionAnimationDuration = 0.5f, randomDurationTweak = 0.05f;  // seconds
    Ref<SceneObject> secondaryMovementTarget;

    void reset() override;
    void performMovement() override;
    void applyPowerup(PlayerController& player) override;
    void applyPowerupToPlayer(PlayerController& player) override;
    void forceCoinsToPickup() { forceMode = true; }

private:
    void flyToWallet(PlayerController& player);
    static Vector3 behindTheFight(const Vector3& place);
    void setSwing(float part, float swing);

    bool hasBeenCollected = false, forceMode = false;
};

}  // namespace game
