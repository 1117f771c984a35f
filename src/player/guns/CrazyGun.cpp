/*
 * Switches a beam object on and off in place of firing bullets, and lets its colour swing between
 * white and green once gunWillPowerdown is called. No firing loop is started.
 */
#include "player/guns/CrazyGun.h"

#include "engine/draw/models/Renderer.h"
#include "foundation/AnimationHelper.h"

namespace game {

COMPONENT(CrazyGun) {
    BASE(AutoGun);
    FIELD(gunID);
    FIELD(crazyGunObject);
    FIELD(laserMaterial);
}

void CrazyGun::restart() {
    stopAll();
    // Must come before activateShooting, which does nothing while canShoot is false.
    canShoot = true;
    // Clears the tint that a pulse cut off halfway leaves behind.
    setLaserColor(Color::white);
    activateShooting(true);
}

void CrazyGun::activateShooting(bool shoots) {
    if (canShoot) crazyGunObject->setActive(shoots);
}

void CrazyGun::stop() {
    stopAll();
    crazyGunObject->setActive(false);
    canShoot = false;
}

void CrazyGun::gunWillPowerdown(float) { run(pulse()); }

Routine CrazyGun::pulse() {
    constexpr float kHalfPulse = 0.5f;  // seconds
    const Curve ease = AnimationHelper::curveWithType(AnimationCurveType::easeInEaseOut);
    // Has no end of its own: it swings until stopAll, in stop or restart, ends it.
    for (bool toGreen = true;; toGreen = !toGreen) {
        const double start = Time::now;
        for (float part = 0; part <= 1; co_await nextFrame()) {
            part = float(Time::now - start) / kHalfPulse;
            // The last step of a swing takes part past 1, hence the clamp. A quarter of a second
            // in, part is 0.5.
            const float green = clamp01(ease(part));
            setLaserColor(lerp(Color::white, Color::green, toGreen ? green : 1 - green));
        }
    }
}

void CrazyGun::setLaserColor(const Color& color) {
    laserMaterial->component<Renderer>()->ownMaterial().setColor(color);
}

}  // namespace game
