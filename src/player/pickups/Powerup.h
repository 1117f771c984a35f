#pragma once
#include "foundation/pools/ActorThatPools.h"
#include "world/sound/SoundEventType.h"

namespace game {

class Movement;
class PlayerController;

/// Something to pick up.
class Powerup : public ActorThatPools {
public:
    SoundEventType pickupSound = SoundEventType::none;

    void OnExitPool(ActorObjectPool& pool) override;
    virtual void reset();
    virtual void performMovement();
    virtual void applyPowerup(PlayerController&) {}
    virtual void playPowerupSound();
    /// The ship has touched it.
    virtual void applyPowerupToPlayer(PlayerController& player);

    void start() override;
    void update() override { performMovement(); }

protected:
    /// From its first picture, after a life in the pool.
    void restartFlipBook();

    Ref<Movement> mover;
    bool oneShot = false;  // taken already
};

}  // namespace game
