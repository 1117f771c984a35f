/*
 * Runs one wingman from its arrival to its exit. Its guns and muzzles follow activateGuns(), which
 * its owner calls as the player starts and stops shooting; with gunsAlwaysFire, arrive() switches
 * the guns on and activateGuns() changes nothing. moveOutToPosition() clears wingmanActive and
 * flies it away.
 */
#include "player/wingmen/Wingman.h"

#include "enemies/shotmovers/MovementTransformFollower.h"
#include "engine/core/World.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "player/guns/AutoGun.h"
#include "world/flipbooks/ModelSwapAnimation.h"

namespace game {

COMPONENT(Wingman) {
    FIELD_NAMING(statusBannerKey, "text");
    FIELD(swapper);
    FIELD(gun);
    FIELD(gun2);
    FIELD(gunsAlwaysFire);
    FIELD(muzzleSystems);
}

void Wingman::created() { mover = object().component<MovementTransformFollower>(); }

void Wingman::start() {
    if (swapper) swapper->startAnimation();
}

void Wingman::arrive() {
    object().send("startWingman");
    if (gunsAlwaysFire) switchGuns(true);
    if (!statusBannerKey.empty()) post("ShowLocalizedStatusBannerNotification", statusBannerKey);
}

void Wingman::activateGuns(bool shoots) {
    // Without a first gun the muzzles are left alone too.
    if (gunsAlwaysFire || !gun) return;
    activateMuzzles(shoots);
    switchGuns(shoots);
}

void Wingman::switchGuns(bool shoots) {
    for (const Ref<AutoGun>& each : {gun, gun2}) {
        if (!each) continue;
        each->activateShooting(shoots);
        if (shoots) each->restart();
    }
}

void Wingman::activateMuzzles(bool active) {
    for (const Ref<ParticleSystem>& muzzle : muzzleSystems) {
        // Stopped while its object is still active, and played once it is active again.
        if (!active) muzzle->stop();
        muzzle->object().setActive(active);
        if (active) muzzle->play();
    }
}

void Wingman::moveOutToPosition(const Vector3& position, bool destroyThere) {
    object().send("endWingman");
    stopAll();
    // WingmanController passes over wingmen with this flag down, so a second farewell cannot start
    // a second flight.
    wingmanActive = false;
    activateGuns(false);
    AnimationHelper::lerpMe(
        this, 1,
        [this, from = object().position(), position](float part) { object().setPosition(lerp(from, position, part)); },
        [this, destroyThere] {
            // Switched off at the goal even when the caller keeps the object.
            object().setActive(false);
            if (destroyThere) destroy(&object());
        });
}

}  // namespace game
