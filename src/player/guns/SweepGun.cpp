/*
 * Fires a timed burst while the aim travels between two points that are read once, when the burst
 * starts.
 */
#include "player/guns/SweepGun.h"

#include "engine/core/Random.h"
#include "gameflow/PlayTime.h"

namespace game {

COMPONENT(SweepGun) {
    BASE(AutoGun);
    FIELD(bulletCount);
    FIELD(leftTargetTransform);
    FIELD(rightTargetTransform);
    FIELD(sweepTime);
    FIELD(soundPlayChance);
    FIELD(leftToRight);
}

void SweepGun::shootBullet() {
    if (bulletCount < 1) return;
    startPos = leftTargetTransform->position();
    endPos = rightTargetTransform->position();
    if (!leftToRight) std::swap(startPos, endPos);
    targetPos = startPos;
    burstInterval = sweepTime / float(bulletCount);
    bulletCountdown = bulletCount;
    endTime = playTime() + sweepTime;
    run(sweep());
}

Routine SweepGun::sweep() {
    for (; bulletCountdown > 0; --bulletCountdown) {
        // The aim follows the clock, not the bullet count: with 0.4 of 1 second left it is 0.6 of
        // the way. Once time is up the last aim stays.
        if (const double left = endTime - playTime(); left > 0)
            targetPos = lerp(startPos, endPos, 1 - float(left) / sweepTime);
        object().lookAt(targetPos);
        if (bulletSpeed >= 0.01f) {
            fire(bulletBlueprint);
            handleSoundEvent();
        }
        co_await secondsOfPlay(burstInterval);
    }
    leftToRight = !leftToRight;
}

void SweepGun::handleSoundEvent() {
    // With soundPlayChance 4 the draw is 0 to 3, so about one bullet in four is heard.
    if (Random::range(0, soundPlayChance) == 0) playShootSound();
}

}  // namespace game
