/*
 * Turns the gun object itself to one angle after another and fires at each.
 */
#include "player/guns/RadialGun.h"

namespace game {

COMPONENT(RadialGun) {
    BASE(AutoGun);
    FIELD(bulletCount);
    FIELD(arcLengthDegrees);
}

void RadialGun::shootBullet() {
    if (bulletSpeed < 0.01f) return;
    float step = 0, angle = 0;  // a single bullet flies straight on
    // The two ends of a full circle coincide, so the ring divides by the count, not by count - 1:
    // 5 bullets at 360 get -108, -36, 36, 108 and 180.
    if (arcLengthDegrees > 359) {
        step = 360.0f / float(bulletCount);
        angle = step - arcLengthDegrees / 2;
    } else if (bulletCount > 1) {
        step = arcLengthDegrees / float(bulletCount - 1);
        angle = -arcLengthDegrees / 2;
    }
    const Vector3 angles = object().localEulerAngles();
    for (int i = 0; i < bulletCount; ++i) {
        object().setLocalEulerAngles({angles.x, angle + step * float(i), angles.z});
        fire(bulletBlueprint);
    }
    handleSoundEvent();
    lastShotTime = Time::now;
}

}  // namespace game
