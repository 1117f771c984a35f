/*
 * Makes each shot a burst that runs beside the gun's own beat: 5 bullets at 0.1 seconds take about
 * 0.4 from first to last.
 */
#include "player/guns/BurstGun.h"

#include <algorithm>

#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(BurstGun) {
    BASE(AutoGun);
    FIELD(bulletCount);
    FIELD(burstInterval);
}

void BurstGun::shootBullet() {
    burstInterval = std::max(burstInterval, 0.1f);
    bulletCountdown = bulletCount;
    run(burst());
}

Routine BurstGun::burst() {
    for (; bulletCountdown > 0; --bulletCountdown) {
        // The base version is named because the override would start another burst.
        AutoGun::shootBullet();
        co_await secondsOfPlay(burstInterval);
    }
}

}  // namespace game
