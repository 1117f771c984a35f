/*
 * Posts the request for a collectable at slightly random intervals of play time, in one routine
 * that a new start or a restart replaces.
 */
#include "gameflow/daily/CollectableAutoDroppper.h"

#include "engine/core/Random.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/pickups/PowerupController.h"

namespace game {

COMPONENT(CollectableAutoDroppper) {
    FIELD(delayRandomnessAmount);
    FIELD(useConfigIntervals);
}

namespace {
void postDrop() { post("SpawnCollectableNotification"); }
}  // namespace

void CollectableAutoDroppper::startDropping(float interval, float) {
    stopAll();
    dropDelay = useConfigIntervals ? PowerupController::instance()->spawnIntervalForCurrentTerrain() : interval;
    // An interval of 0 or less means no drops at all.
    if (dropDelay > 0) run(drop());
}

void CollectableAutoDroppper::restart() {
    stopAll();
    // The flag is set by drop() and outlasts stopDropping(), so a restart takes up again with the
    // last dropDelay.
    if (autodropperIsActive) run(drop());
}

float CollectableAutoDroppper::nextDelay() const {
    // With a delay of 20 and a share of 0.15 the wait lies between 17 and 23 seconds.
    const float randomness = dropDelay * delayRandomnessAmount;
    return dropDelay + Random::range(-randomness, randomness);
}

Routine CollectableAutoDroppper::drop() {
    autodropperIsActive = true;
    co_await secondsOfPlay(nextDelay());
    postDrop();
    for (;;) {
        co_await secondsOfPlay(nextDelay());
        const Ref<DailyMissionController> missions = findComponent<DailyMissionController>();
        // During a daily mission a turn passes without a drop, but the routine runs on and drops
        // again once the mission is over. The first drop above is not held back.
        if (!missions || !missions->currentDailyMission) postDrop();
    }
}

}  // namespace game
