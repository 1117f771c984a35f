/*
 * Posts a spawn notification again and again at randomised intervals, after a first random wait.
 */
#include "player/pickups/PowerupAutoDropper.h"

#include "config/DeterministicController.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "progression/pilots/VerticalProgressionController.h"

namespace game {

COMPONENT(PowerupAutoDropper) { FIELD(rateMultiplier); }

namespace {
constexpr float kNever = 1000;  // seconds

float drawnTime(float least, float most) {
    return DeterministicController::instance()
        ->RandomForKey(PowerupAutoDropper::POWERUP_AUTO_DROP_RANDOM_KEY)
        .Range(least, most);
}
}  // namespace

void PowerupAutoDropper::startDropping(float delay, float randomness) {
    stopAll();
    powerupDelay = delay;
    // The ability shortens the delay by a percentage: 20 seconds with a magnitude of 25 become 15.
    if (const Ref<VerticalProgressionController> pilots = VerticalProgressionController::instance();
        pilots && pilots->isAbilityActive(AbilityType::ExtraPowerups))
        powerupDelay -= delay * pilots->stackedMagnitudeForActiveAbility(AbilityType::ExtraPowerups) / 100;
    powerupRandomness = randomness;
    run(drop());
}

void PowerupAutoDropper::restart() {
    stopAll();
    // stopDropping leaves the flag set, so a restart takes up dropping again with the last delay
    // and randomness.
    if (autodropperIsActive) run(drop());
}

Routine PowerupAutoDropper::drop() {
    autodropperIsActive = true;
    co_await secondsOfPlay(drawnTime(0, powerupRandomness));
    for (;;) {
        post("SpawnPowerupNotification");
        const float wait = powerupDelay + drawnTime(-powerupRandomness, powerupRandomness);
        // A wait of 12 at rate 2 lasts 6 seconds, and the test keeps 0 out of the division. A
        // changed rate counts from the next wait on.
        co_await secondsOfPlay(rateMultiplier > 0 ? wait / rateMultiplier : kNever);
    }
}

}  // namespace game
