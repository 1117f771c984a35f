#include "player/guns/RandomAngleGun.h"

#include "engine/core/Random.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(RandomAngleGun) {
    BASE(AutoGun);
    FIELD(arcDegreesRandomness);
    FIELD(intervalRandomness);
}

Routine RandomAngleGun::zoomly() {
    const auto [first, delay] = chooseDelays(shotDelay);
    co_await seconds(first);
    isShooting = true;
    for (;;) {
        while (gameIsPaused()) co_await seconds(0.1);
        if (canShoot && GameController::positionIsInFiringRange(object().position())) shootBullet();
        co_await seconds(delay + Random::range(-intervalRandomness, intervalRandomness));
    }
}

void RandomAngleGun::shootBullet() {
    if (bulletSpeed < 0.01f) return;
    object().setLocalEulerAngles({0, Random::range(-arcDegreesRandomness, arcDegreesRandomness), 0});
    fire(bulletBlueprint);
    handleSoundEvent();
}

}  // namespace game
