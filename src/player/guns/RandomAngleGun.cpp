/*
 * Runs an endless firing loop with random waits, and gives each bullet a random heading.
 */
#include "player/guns/RandomAngleGun.h"

#include "engine/core/Random.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(RandomAngleGun) {
    BASE(AutoGun);
    FIELD(arcDegreesRandomness);
    FIELD(intervalRandomness);
}

Routine RandomAngleGun::zoomly() {
    const auto [first, delay] = chooseDelays(shotDelay);
    co_await secondsOfPlay(first);
    isShooting = true;
    for (;;) {
        // A turn that comes while shooting is off or outside the firing range is skipped, not
        // saved up. The next wait is drawn either way: delay 3 with randomness 2 gives 1 to 5
        // seconds.
        if (canShoot && GameController::positionIsInFiringRange(object().position())) shootBullet();
        co_await secondsOfPlay(delay + Random::range(-intervalRandomness, intervalRandomness));
    }
}

void RandomAngleGun::shootBullet() {
    if (bulletSpeed < 0.01f) return;
    object().setLocalEulerAngles({0, Random::range(-arcDegreesRandomness, arcDegreesRandomness), 0});
    fire(bulletBlueprint);
    handleSoundEvent();
}

}  // namespace game
