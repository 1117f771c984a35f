/*
 * Stretches a stream from the muzzle in one routine: wait, grow, hurt, vanish.
 */
#include "player/bullets/BulletRainbowVomit.h"

#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(BulletRainbowVomit) {
    BASE(TimedBullet);
    FIELD(scaleLerpTime);
}

Routine BulletRainbowVomit::pour() {
    bullet->setLocalScale({1, 1, 0.01f});
    co_await secondsOfPlay(timeToPrep);
    for (float left = scaleLerpTime; left > 0; left -= Time::delta) {
        // Length grows evenly from 0.1 to 1: with 0.025 of 0.05 s left it is 0.1 + 0.9 * 0.5 =
        // 0.55.
        bullet->setLocalScale({1, 1, 0.1f + 0.9f * (1 - left / scaleLerpTime)});
        co_await secondsOfPlay(0);
    }
    bullet->setLocalScale(Vector3::one);  // or it would hurt farther than it is seen
    enableCollider(true);
    co_await secondsOfPlay(timeToLive);
    cleanUp();
}

}  // namespace game
