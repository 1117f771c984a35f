/*
 * Moves the escorted object after its mount, turns flight time into score notifications and
 * decides what a contact does to it. The update regrows the shield and posts the points, while
 * contacts take the shield away or fail the objective; both ask flightGoesOn() first, so neither
 * happens in a pause or without an active player. The shield flag and its clock change together in
 * setShield(). The mover is fetched in created(), so follow() and start() need that to have run.
 */
#include "gameflow/daily/ObjectiveEscorted.h"

#include "enemies/EnemyCollider.h"
#include "enemies/shotmovers/MovementTransformFollower.h"
#include "engine/core/World.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/pools/ActorThatPools.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/ObjectiveController.h"
#include "player/bullets/Bullet.h"
#include "world/effects/VJPulsate.h"

namespace game {

COMPONENT(ObjectiveEscorted) {
    FIELD(shieldRegenerateTime);
    FIELD(shieldLossGracePeriod);
    FIELD(shieldVisuals);
    FIELD(shieldGenerateAnim);
    FIELD(geometry);
    FIELD(explosionTemplates);
    FIELD(ShieldPop);
}

namespace {
bool flightGoesOn() {
    const GameController& game = *GameController::instance();
    return game.playerIsActive && !game.gameIsPaused;
}
}  // namespace

void ObjectiveEscorted::created() { mover = object().component<MovementTransformFollower>(); }

void ObjectiveEscorted::start() { mover->restart(); }

void ObjectiveEscorted::follow(const Ref<SceneObject>& mount) { mover->followTransform = mount; }

void ObjectiveEscorted::update() {
    if (GameController::instance()->gameIsPaused) return;
    mover->updateWhileAlive();
    // The mover has run by now, so the object keeps following while the player is inactive; the
    // shield and the points wait.
    if (!flightGoesOn()) return;
    if (!shieldActive && (shieldRegenerateElapsed += Time::delta) > shieldRegenerateTime) setShield(true);
    // The loop keeps the rest of a second: 0.9 and a frame of 0.3 make 1.2, which posts once and
    // leaves 0.2. A long frame may post several times.
    for (elapsed += Time::delta; elapsed > 1; elapsed -= 1) post(Objective::ESCORT_SCORE_NOTIFICATION);
}

void ObjectiveEscorted::contactBegan(Collider& other) {
    ZDebug::LogPink("ESCORT: shieldActive = ", trueOrFalse(shieldActive), "; hit collider: ", other.object().name);
    // The end time starts at -1, so the first hit counts at once. A contact ignored here does not
    // prolong the grace period.
    if (playTime() < gracePeriodEndTime || !isHurtBy(other.object())) return;
    gracePeriodEndTime = playTime() + shieldLossGracePeriod;
    if (shieldActive) return setShield(false);
    explodeMe();
    ObjectiveController::instance()->FailObjective();  // takes this object away
}

/// What cannot hurt the ship cannot hurt it either; and while the player is asked to continue, nobody protects it.
bool ObjectiveEscorted::isHurtBy(const SceneObject& other) const {
    if (!flightGoesOn() || ObjectiveController::instance()->playState != ObjectivePlayState::Playing) return false;
    if (const Ref<Bullet> bullet = other.component<Bullet>()) return !bullet->isExploded;
    const Ref<EnemyCollider> enemy = other.component<EnemyCollider>();
    return enemy && enemy->damage > 0;
}

void ObjectiveEscorted::setShield(bool up) {
    shieldActive = up;
    // Cleared in both directions, so that a lost shield waits its full time.
    shieldRegenerateElapsed = 0;
    if (shieldVisuals) shieldVisuals->setActive(up);
    if (up && shieldGenerateAnim) shieldGenerateAnim->reset();
    if (!up && ShieldPop) ShieldPop->play();
}

void ObjectiveEscorted::explodeMe() {
    ObjectFactory& factory = *ObjectFactory::instance();
    const Ref<SceneObject> explosion =
        factory.pooledObject(explosionTemplates.empty() ? factory.defaultExplosionTemplate
                                                        : SystemHelper::randomElement(explosionTemplates));
    explosion->setParent(nullptr);
    explosion->setPosition(geometry->position());
    // The explosion's own component runs both routines, because this object is gone as soon as the
    // objective has failed.
    const Ref<ActorThatPools> host = explosion->component<ActorThatPools>();
    AnimationHelper::playOnNextFrame(host, [explosion] { explosion->send("startSystem"); });
    AnimationHelper::playAfterDelay(host, 5, [host] { host->returnSelfToPool(); });
}

}  // namespace game
