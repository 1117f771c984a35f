/*
 * Plays a list of keyframes, each with a time, an angle and perhaps a bullet of its own. zoomly
 * repeats the list until it is stopped and playOnce goes through it a single time; both begin with
 * waitForFirstShot and hand each entry to shootKeyframe.
 */
#include "player/guns/PatternGun.h"

#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "player/bullets/Bullet.h"

namespace game {

COMPONENT(PatternGun) {
    BASE(AutoGun);
    FIELD(pattern);
    FIELD(isPlayer);
}

// Callers must rule out an empty pattern first, because pattern[0] is read here.
Routine PatternGun::waitForFirstShot() {
    patternBullet = bulletBlueprint;
    co_await secondsOfPlay(initialShotDelay);
    isShooting = true;
    if (pattern[0].time > 0) co_await secondsOfPlay(pattern[0].time);
}

Routine PatternGun::zoomly() {
    if (pattern.empty()) co_return;
    co_await waitForFirstShot();
    for (std::size_t shot = 0;;) {
        shootKeyframe(pattern[shot]);
        // Times count from the start of the pattern, so the wait is a difference, taken from 0
        // after the last entry. Times of 0.5 and 1.25 give shots at 0.5, 1.25, 1.75 and 2.5.
        const float last = ++shot < pattern.size() ? pattern[shot - 1].time : 0;
        if (shot >= pattern.size()) shot = 0;
        co_await secondsOfPlay(pattern[shot].time - last);
    }
}

void PatternGun::shootOnce() {
    object().setActive(true);
    run(playOnce());
}

Routine PatternGun::playOnce() {
    if (pattern.empty()) co_return;
    co_await waitForFirstShot();
    float last = pattern[0].time;
    for (std::size_t shot = 0; shot < pattern.size(); ++shot) {
        shootKeyframe(pattern[shot]);
        co_await secondsOfPlay(pattern[shot].time - last);
        last = pattern[shot].time;
    }
}

void PatternGun::shootKeyframe(const GunshotKeyframe& keyframe) {
    const Vector3 angles = object().localEulerAngles();
    // Turned before the checks below, so a keyframe that does not shoot still moves the gun.
    object().setLocalEulerAngles({angles.x, keyframe.yAngle, angles.z});
    patternBullet = keyframe.bulletBlueprint ? keyframe.bulletBlueprint : bulletBlueprint;
    if (!keyframe.shouldShoot || !canShoot) return;
    if (isPlayer || GameController::positionIsInFiringRange(object().position())) shootBullet();
}

void PatternGun::shootBullet() {
    fire(patternBullet);
    handleSoundEvent();
}

}  // namespace game
