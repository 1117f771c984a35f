/*
 * Carries a projectile through one flight after another. `reset` makes it ready and starts its
 * movement, `update` moves it and tests the screen bounds, and `explode` stops it, shows the
 * particles and schedules the clean-up. Cleaning up only deactivates the object, which marks it as
 * spent for the pool. Since the same object flies again, whatever a flight changes has to be put
 * back in `reset`. Subclasses build their own explosions from the protected steps.
 */
#include "player/bullets/Bullet.h"

#include "enemies/movers/Movement.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "foundation/NotificationServer.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/GameController.h"
#include "player/bullets/BulletDestructor.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(Bullet) {
    BASE(ActorThatPools);
    FIELD(bullet);
    FIELD(explosionParticles);
    FIELD(bulletHitSoundEvent);
    FIELD(explostionTimeToLive);
    FIELD(damage);
    FIELD(billboardSprite);
    MESSAGE(cull);
    MESSAGE(cleanUp);
    MESSAGE(reset);
}

namespace {
const Name kCleanUp("cleanUp");
}

void Bullet::created() { destructor = object().component<BulletDestructor>(); }

void Bullet::start() {
    NotificationServer::instance().addObserver(*this, "PlayerDidDieNotification", &Bullet::playerHasDied);
    // A bullet that was reset before its start is already flying, and a second reset would restart
    // its movement.
    if (!isInFlight_) reset();
}

void Bullet::reset() {
    isInFlight_ = true;
    setEnabled(true);
    // A clean-up left over from the previous flight would otherwise switch the bullet off in the
    // middle of this one.
    cancelLater(kCleanUp);
    resetExplosionParticles();
    Movement& movement = findMover();
    bullet->setActive(true);
    isExploded = false;
    needsCull = false;
    movement.restart();
    if (destructor) destructor->reset();
    enableCollider(true);
    swapper = object().component<ModelSwapAnimation>();
    if (swapper) swapper->startAnimation();
}

void Bullet::stopFlying() {
    static const Name bulletDidExplode("bulletDidExplode");
    object().send(bulletDidExplode);
    isExploded = true;
    // Ends the frame calls of this component only; the object stays active, so particles can play
    // until the clean-up.
    setEnabled(false);
    enableCollider(true);  // whatever it hits again looks at `isExploded`
}

void Bullet::explode(const Ref<SceneObject>&) {
    stopFlying();
    bullet->setActive(false);
    playExplosion();
    cleanUpAfter(explostionTimeToLive);
    playHitSound();
}

void Bullet::update() {
    // A mover is looked up in `reset`, so before the first one there is nothing to move.
    if (isExploded || !mover) return;
    mover->updatePosition();
    // Not &&: whose turn it is cannot be foreseen, and a wrong guess costs the processor more than the test.
    if (sliceTime & GameController::positionIsOutsideCullingBounds(mover->position, true, true)) cleanUp();
    // The bounds are asked about each frame, but the answer counts only when this flag is true, so
    // a bullet may live one frame longer outside.
    sliceTime = !sliceTime;
    const Quaternion turn = object().rotation();
    if (turn.x != 0 || turn.z != 0) removeRoll(turn);  // nearly all fly level
}

void Bullet::removeRoll(const Quaternion& turn) {
    // These are the vertical parts of the turned right and up axes. A pure pitch of 30 degrees
    // gives 0 and about 0.87, so there is no roll to remove. Upside down by a roll of 180 degrees
    // gives 0 and -1, which is why the second value is tested too.
    const float heightOfRight = 2 * (turn.x * turn.y + turn.w * turn.z);
    const float heightOfUp = 1 - 2 * (turn.x * turn.x + turn.z * turn.z);
    if (std::abs(heightOfRight) < 1e-6f && heightOfUp >= 0) return;  // angles are costly
    Vector3 oilers = turn.eulerAngles();
    oilers.z = 0;
    object().setEulerAngles(oilers);
}

Movement& Bullet::findMover() {
    // Looked up once and then kept. A missing Movement throws here, so the first reset reports it
    // by the bullet's name.
    if (!mover) mover = object().component<Movement>();
    if (!mover) throw std::runtime_error("the bullet \"" + object().name + "\" has no Movement");
    return *mover;
}

void Bullet::setBulletSpeed(float speed) { findMover().speed = speed; }

void Bullet::setDirection(SceneObject& gunTransform) {
    originalGunTransform = gunTransform;
    // Place and rotation are taken once, so a gun that moves afterwards does not steer the bullet.
    object().setRotation(gunTransform.rotation());
    object().setPosition(gunTransform.position());
}

void Bullet::resetExplosionParticles() {
    for (const Ref<ParticleSystem>& particles : explosionParticles) {
        if (!particles) continue;
        particles->stop();
        particles->object().setActive(false);
    }
}

void Bullet::playExplosion(const Ref<SceneObject>& place) {
    const Ref<ParticleSystem> particles = SystemHelper::randomElement(explosionParticles);
    if (!particles) return;
    if (place) particles->object().setPosition(place->position());
    particles->object().setActive(true);
    particles->emits = true;
    particles->play();
}

void Bullet::cleanUpAfter(float seconds) { later(kCleanUp, seconds); }

void Bullet::playHitSound() {
    if (bulletHitSoundEvent != SoundEventType::none) SoundController::playSoundEvent(bulletHitSoundEvent);
}

void Bullet::enableCollider(bool enabled) {
    if (!myCollider) myCollider = object().componentBelow<Collider>();
    if (myCollider) myCollider->setEnabled(enabled);
}

void Bullet::cull() { cleanUp(); }

void Bullet::cleanUp() {
    // Nothing is handed back here: the inactive object waits until its pool collects it.
    needsCull = true;
    object().setActive(false);
}

}  // namespace game
