/*
 * Carries a shot from launch until its object is switched off again. reset clears what the last
 * flight left behind, update moves the bullet, and explode trades the visible bullet for particles
 * and a sound. Both ways out end in cleanUp: at once when the bullet leaves the culling bounds, or
 * at the deadline cleanUpTime_ after an explosion.
 */
#include "player/Bullet.h"

#include <algorithm>

#include "enemies/Movement.h"
#include "engine/draw/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "foundation/NotificationServer.h"
#include "foundation/SystemHelper.h"
#include "gameflow/GameController.h"
#include "player/BulletDestructor.h"
#include "world/ModelSwapAnimation.h"
#include "world/SoundController.h"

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
}

void Bullet::created() { destructor = object().component<BulletDestructor>(); }

// A bullet that was reset before start keeps its flight, since a second reset would restart its
// mover.
void Bullet::start() {
    NotificationServer::instance().addObserver(*this, "PlayerDidDieNotification", &Bullet::playerHasDied);
    if (!isInFlight_) reset();
}

void Bullet::reset() {
    isInFlight_ = true;
    // cleanUpAfter keeps the earlier deadline, so one left from the last flight would end this one
    // at once.
    cleanUpTime_ = kNever;
    resetExplosionParticles();
    if (!mover) mover = object().component<Movement>();
    bullet->setActive(true);
    isExploded = false;
    needsCull = false;
    mover->restart();
    if (destructor) destructor->reset();
    enableCollider(true);
    swapper = object().component<ModelSwapAnimation>();
    if (swapper) swapper->startAnimation();
}

void Bullet::explode(const Ref<SceneObject>&) {
    static const Name bulletDidExplode("bulletDidExplode");
    object().send(bulletDidExplode);
    isExploded = true;
    enableCollider(true);  // who is hit twice looks at the flag
    bullet->setActive(false);
    playExplosion();
    // Until the deadline the object stays active but no longer moves, which leaves the particles
    // time to play.
    cleanUpAfter(explostionTimeToLive);
    playHitSound();
}

void Bullet::update() {
    if (Time::now >= cleanUpTime_) return cleanUp();
    if (isExploded) return;
    mover->updatePosition();
    // sliceTime flips with each step of the flight, so the bounds are tested on every second one.
    if (sliceTime && GameController::positionIsOutsideCullingBounds(mover->position, true, true)) cleanUp();
    sliceTime = !sliceTime;
    removeRoll();
}

void Bullet::removeRoll() {
    const Quaternion turn = object().rotation();
    // These are the heights of the turned right and up axes. A bullet on its back also has a level
    // right axis, so the sign of the up axis must tell the two apart.
    const float heightOfRight = 2 * (turn.x * turn.y + turn.w * turn.z);
    const float heightOfUp = 1 - 2 * (turn.x * turn.x + turn.z * turn.z);
    if (std::abs(heightOfRight) < 1e-6f && heightOfUp >= 0) return;  // nearly all fly level, and angles are costly
    Vector3 oilers = turn.eulerAngles();
    oilers.z = 0;
    object().setEulerAngles(oilers);
}

void Bullet::setBulletSpeed(float speed) {
    // The speed may be set before reset has looked up the mover.
    if (!mover) mover = object().component<Movement>();
    mover->speed = speed;
}

void Bullet::setDirection(SceneObject& gunTransform) {
    originalGunTransform = gunTransform;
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

// The earlier deadline wins: with one due at 5, a call at 3 for 4 seconds leaves it at 5.
void Bullet::cleanUpAfter(float seconds) { cleanUpTime_ = std::min(cleanUpTime_, Time::now + seconds); }

void Bullet::playHitSound() {
    if (bulletHitSoundEvent != SoundEventType::none) SoundController::playSoundEvent(bulletHitSoundEvent);
}

void Bullet::enableCollider(bool enabled) {
    if (!myCollider) myCollider = object().componentBelow<Collider>();
    if (myCollider) myCollider->setEnabled(enabled);
}

void Bullet::cull() { cleanUp(); }

void Bullet::cleanUp() {
    needsCull = true;
    object().setActive(false);
}

}  // namespace game
