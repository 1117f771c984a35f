/*
 * Runs a gun's firing loop and the work around each shot. restart starts zoomly, which picks its
 * delays once, waits for the first and then calls the virtual shootBullet at each beat, so a
 * subclass can change the shot and keep the rhythm. canShoot silences the gun without ending the
 * loop, while stop ends it. lastShotTime links single shots to the loop, and two counters decide
 * which bullets are red.
 */
#include "player/guns/AutoGun.h"

#include <algorithm>

#include "engine/core/Random.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "player/PlayerController.h"
#include "player/battery/GunBattery.h"
#include "player/bullets/Bullet.h"
#include "player/bullets/BulletController.h"
#include "player/guns/PlayerGun.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(AutoGun) {
    FIELD(bulletBlueprint);
    FIELD(redBulletBlueprint);
    FIELD(canShoot);
    FIELD(customDamage);
    FIELD(bulletDamage);
    FIELD(bulletSpeed);
    FIELD(initialShotDelay);
    FIELD(shotDelay);
    FIELD(randomShotTweakage);
    FIELD(randomTweakagePercent);
    FIELD(shootSound);
    FIELD(soundPlayPercentage);
    FIELD(announcesTo);
}

void AutoGun::activateShooting(bool shoots) { canShoot = shoots; }

void AutoGun::stop() {
    canShoot = false;
    isShooting = false;
    numberToFireRedBullet = countOfBulletsFired = 0;  // the next flight may have another pilot
    stopAll();
}

void AutoGun::restart() {
    // Ends the old loop first, or two of them would fire side by side.
    stopAll();
    run(zoomly());
    numberToFireRedBullet = 0;
    countOfBulletsFired = 0;
}

Routine AutoGun::zoomly() {
    auto [first, delay] = chooseDelays(calculateShotDelay());
    // Every delay below a quarter of a second becomes 0.15, be it shorter or longer than that:
    // 0.05 and 0.2 both end there. It also keeps the loop from running with no wait at all.
    if (delay < 0.25f) delay = 0.15f;
    if (announcesTo) run(announceShot(first));
    co_await secondsOfPlay(first);
    isShooting = true;
    for (;;) {
        // A single shot may have come between.
        while (gameIsPaused() || Time::now < lastShotTime + delay - Time::delta) co_await nextFrame();
        // When the gun may not shoot or is out of range, only this beat is lost. The loop runs on,
        // so activateShooting works without a restart.
        if (canShoot && GameController::positionIsInFiringRange(object().position())) shootBullet();
        // Runs beside the wait below, so the warning falls inside it and does not lengthen it.
        if (announcesTo) run(announceShot(delay));
        co_await secondsOfPlay(delay);
    }
}

Routine AutoGun::announceShot(float wait) {
    constexpr float kWarning = 0.35f;  // seconds
    co_await secondsOfPlay(wait - kWarning);
    // Checked after the wait, so a gun silenced meanwhile sends nothing. For a wait of 1 second
    // the message leaves after 0.65 and carries 0.35; for a wait of 0.15 it carries 0.15.
    if (canShoot && bulletSpeed >= 0.01f) announcesTo->send("gunWillShoot", std::min(wait, kWarning));
}

// Unlike zoomly it checks no firing range, uses shotDelay without the difficulty's multiplier,
// sends no announcement and does not hold back after a single shot.
Routine AutoGun::fireFromAnywhere() {
    const auto [first, delay] = chooseDelays(shotDelay);
    co_await secondsOfPlay(first);
    isShooting = true;
    for (;;) {
        if (canShoot) shootBullet();
        co_await secondsOfPlay(delay);
    }
}

AutoGun::Delays AutoGun::chooseDelays(float baseDelay) const {
    const float scale = GameController::instance()->ProModeTimeBulletScale();
    Delays delays{initialShotDelay * scale, baseDelay * scale};
    if (randomShotTweakage) {
        const auto tweak = [this](float delay) {
            return Random::range(-randomTweakagePercent * delay, randomTweakagePercent * delay);
        };
        // The spread is taken from the delay before scaling: a base of 2, a scale of 0.5 and a
        // tweakage of 0.15 give 1 plus or minus 0.3.
        delays.next += tweak(baseDelay);
        delays.first += tweak(initialShotDelay);
    }
    return delays;
}

float AutoGun::calculateShotDelay() { return shotDelay * DifficultyController::instance()->shotDelayMultiplier(); }

bool AutoGun::gameIsPaused() { return GameController::instance()->gameIsPaused; }

void AutoGun::shootOnce() { shootBullet(); }

void AutoGun::shootBullet() {
    if (bulletSpeed < 0.01f) return;
    // Asking also counts the bullet, so this must be called exactly once for each one fired.
    const bool isRed = increaseBulletDamage();
    BulletController::shootBullet(isRed ? redBulletBlueprint : bulletBlueprint, object(),
                                  isRed ? newBulletDamage() : bulletDamage, bulletSpeed, enemyID);
    handleSoundEvent();
    // zoomly measures from here, so a single shot between two beats pushes the next beat back.
    lastShotTime = Time::now;
}

// Only spawns the bullet. Red bullets, sound and lastShotTime are left to the caller.
void AutoGun::fire(const Ref<Bullet>& bulletTemplate) {
    BulletController::shootBullet(bulletTemplate, object(), bulletDamage, bulletSpeed, enemyID);
}

void AutoGun::handleSoundEvent() {
    if (shootSound != SoundEventType::none && Random::value() <= soundPlayPercentage) playShootSound();
}

void AutoGun::playShootSound() {
    if (shootSound == SoundEventType::none) return;
    // This one value stands for a sound that is looked up by enemyID; the others are played as
    // they are.
    if (shootSound == SoundEventType::enemyCustomShootSound)
        SoundController::instance()->playEnemyShootEvent(enemyID);
    else
        SoundController::playSoundEvent(shootSound);
}

// Tells whether the bullet now being fired is a red one, and moves the count on if the ability is
// active.
bool AutoGun::increaseBulletDamage() {
    constexpr AbilityType kind = AbilityType::IncreasedBulletDamage;
    if (!redBulletBlueprint) return false;
    const Ref<VerticalProgressionController> progression = VerticalProgressionController::instance();
    if (!progression || !progression->isAbilityActive(kind)) return false;
    // Worked out once and kept until stop or restart sets it back to 0, so a change of the
    // percentage in between has no effect.
    if (numberToFireRedBullet == 0) {
        const float percent = progression->stackedMagnitudeForActiveAbility(kind);
        if (percent <= 0) return false;
        // The fraction is cut off: 20 percent makes every fifth bullet red, 30 percent every
        // third.
        numberToFireRedBullet = int(100 / percent);
    }
    // With 5, the calls count 1 to 4 and return false; the fifth returns true and the count begins
    // again.
    if (numberToFireRedBullet < 1 || ++countOfBulletsFired < numberToFireRedBullet) return false;
    countOfBulletsFired = 0;
    return true;
}

// Returns only the extra damage, not the sum. The two abilities' percentages are added first: a
// damage of 10 with 20 and 30 percent gives 5.
float AutoGun::increasedSpecialWeaponDamage(const Ref<PlayerGun>& gun) {
    const Ref<VerticalProgressionController> progression = VerticalProgressionController::instance();
    if (!progression) return 0;
    float percent = 0;
    if (progression->isAbilityActive(AbilityType::IncreasedSpecialWeaponDamage))
        percent += progression->stackedMagnitudeForActiveAbility(AbilityType::IncreasedSpecialWeaponDamage);
    if (progression->isAbilityActive(AbilityType::IncreasedParticularWeaponDamage)) {
        const Ref<GameController> game = GameController::instance();
        const std::string weapon = game->player->guns->whichGunAmI(gun);
        // The conditional bonus needs both a character and a known weapon; otherwise only the
        // general one counts.
        if (!game->currentCharacterKey.empty() && !weapon.empty())
            percent += progression->stackedMagnitudeForActiveAbilityWithConditions(
                AbilityType::IncreasedParticularWeaponDamage, game->currentCharacterKey, weapon);
    }
    return bulletDamage * percent / 100;
}

}  // namespace game
