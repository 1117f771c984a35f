/*
 * Spreads one burst over time, turning the gun a fixed step between bullets.
 */
#include "player/guns/SprayGun.h"

#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(SprayGun) {
    BASE(AutoGun);
    FIELD(bulletCount);
    FIELD(arcLengthDegrees);
    FIELD(backAndForthCount);
    FIELD(sprayTime);
}

void SprayGun::shootBullet() {
    if (bulletCount < 1) return;
    burstInterval = sprayTime / float(bulletCount);
    angleInterval = arcLengthDegrees * backAndForthCount / float(bulletCount);
    bulletCountdown = bulletCount;
    run(spray());
}

Routine SprayGun::spray() {
    const float edge = arcLengthDegrees / 2;
    for (float angle = -edge; bulletCountdown > 0;) {
        object().setLocalEulerAngles({0, angle, 0});
        shootOneOfSpray();
        --bulletCountdown;
        angle += angleInterval;
        // A step past the edge is replaced by one back from it. With the defaults the edge is 22.5
        // and the step 18, so the bullets leave at -22.5, -4.5, 13.5, 4.5 and -13.5.
        if (std::abs(angle) > edge) {
            angle = std::copysign(edge, angle) - angleInterval;
            angleInterval = -angleInterval;
        }
        co_await secondsOfPlay(burstInterval);
    }
}

}  // namespace game
