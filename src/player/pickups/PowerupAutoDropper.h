/*
 * Holds the settings and state of a repeating drop routine.
 */
#pragma once
#include "engine/core/Component.h"

namespace game {

/// Lets pickups come by and by.
class PowerupAutoDropper : public Component {
public:
    static constexpr const char* POWERUP_AUTO_DROP_RANDOM_KEY = "PowerupAutoDrops";

    void startDropping(float delay, float randomness);
    void stopDropping() { stopAll(); }
    void restart();

    bool autodropperIsActive = false;
    // Divides each wait: 2 makes drops twice as frequent, 0 or less picks a very long wait.
    float rateMultiplier = 1;

private:
    Routine drop();

    float powerupDelay = 0, powerupRandomness = 0;  // seconds
};

}  // namespace game
