/*
 * Takes an enemy through one life after another. reset() gives it the values of its type and
 * leaves its collider off; update() moves it and switches on collider and guns once it is inside
 * the play area; hits and knockbacks drain its health in takeDamage(). A life ends in die() or
 * cull(), which share their clean-up and both end in leave(), back to the pool or, for a member of
 * a fleet, just switched off. The flag killed ties this together: while it is set, update() and
 * bullets pass the enemy by. What one life changes must be put right in OnExitPool() or reset(),
 * or the next life inherits it.
 */
#include "enemies/EnemyController.h"

#include "config/EnvironmentController.h"
#include "enemies/EnemyInfoController.h"
#include "enemies/bosses/EnemyBossController.h"
#include "enemies/deaths/EnemyDeathHandler.h"
#include "enemies/looks/EnemyHitAction.h"
#include "enemies/movers/Movement.h"
#include "engine/core/FetchAhead.h"
#include "engine/core/Random.h"
#include "engine/draw/Camera.h"
#include "engine/draw/models/MeshRenderer.h"
#include "engine/physics/BoxCollider.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "player/PlayerController.h"
#include "player/SecondaryMovement.h"
#include "player/bullets/Bullet.h"
#include "player/guns/AutoGun.h"
#include "player/pickups/PowerupController.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "progression/rewards/BonusCoinExploder.h"
#include "screens/cockpit/Cockpit.h"
#include "store/EconomyController.h"
#include "world/effects/VJFloaty.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

COMPONENT(EnemyController) {
    BASE(ActorThatPools);
    FIELD(enemyID);
    FIELD(guns);
    FIELD(floaty);
    FIELD(modelAnimation);
    FIELD(geometry);
    FIELD(explosionTemplates);
    FIELD(healingEffect);
    FIELD(replaceMaterial);
    FIELD(flashMaterial);
    FIELD(mainCollider);
    FIELD(hitHandler);
    FIELD(deathHandler);
    FIELD(causeKnockbackOnDeath);
    FIELD(knockbackPower);
    FIELD(knockbackDamage);
    FIELD(offCourseVectorHack);
    FIELD(shadow);
    FIELD(hasShadow);
    FIELD(shadowDistance);
    FIELD(shouldUpdateColliderAutomatically);
    FIELD(minFlavourInterval);
    FIELD(maxFlavourInterval);
    FIELD(canTakeDamage);
    MESSAGE(setInitialShotDelayOnGuns);
    MESSAGE(cull);
    MESSAGE(connectSecondaryMovement);
    MESSAGE(enteredMovementZone);
    MESSAGE(drawGizmos);
}

namespace {

constexpr float kLeastKnockback = 0.25f;    // weaker pushes are not felt
constexpr float kNearestKnockback = 0.01f;  // a source inside the enemy would push it without measure
/// Seconds. Large ones are hit a dozen times a second, and more than three white flashes are more than some people with
/// epilepsy can bear. The flash of a boss is faint.
constexpr double kBlinkPause = 0.35;

/// An effect of its own in the scene, given back after a while.
Ref<SceneObject> showEffect(const Ref<SceneObject>& blueprint, const Vector3& position, float seconds) {
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    const Ref<SceneObject> effect = factory->pooledObject(blueprint);
    if (!effect) return {};
    // Without a parent the effect stays where it began, even when the enemy flies on or is
    // switched off.
    effect->setParent(nullptr);
    effect->setPosition(position);
    // By the factory: the enemy may be back in its pool before the effect is over.
    AnimationHelper::playAfterDelay(factory, seconds, [factory, effect] {
        if (effect) factory->returnPooledObject(effect);
    });
    return effect;
}

}  // namespace

// --- Life

void EnemyController::created() {
    if (!floaty) floaty = object().componentBelow<VJFloaty>(true);
    if (!modelAnimation) modelAnimation = object().component<ModelSwapAnimation>();
    mover = ownMover_ = object().component<Movement>();
    firstShotDelays_.clear();
    // An empty slot gets a 0 so that both lists keep the same indices. reset() copies these values
    // back, because setInitialShotDelayOnGuns() changes the guns themselves.
    for (const Ref<AutoGun>& gun : guns) firstShotDelays_.push_back(gun ? gun->initialShotDelay : 0);
    if (modelAnimation) {
        // The replacement goes on before the normal material is read; the other way round, the
        // first flash would end in the old look.
        if (replaceMaterial) modelAnimation->changeMaterialOnAllFrames(replaceMaterial);
        normalMaterial = modelAnimation->getFirstMaterial();
    }
    if (hasShadow && !shadow) prepareShadow();
}

void EnemyController::prepareShadow() {
    const Ref<MeshRenderer> mesh = object().componentBelow<MeshRenderer>(true);
    // Without a mesh, a factory or a default quad the shadow stays empty, and reset() and die()
    // test for that.
    const Ref<ObjectFactory> factory = mesh ? ObjectFactory::instance() : nullptr;
    shadow = factory && factory->defaultShadowQuad ? factory->pooledObject(factory->defaultShadowQuad) : nullptr;
    if (!shadow) return;
    const Vector3 extents = mesh->bounds().extents;
    shadow->setParent(object(), false);
    shadow->setPosition(object().localPosition() - Vector3::up * shadowDistance);
    shadow->setParent(mesh->object().parent());
    const Vector3 angles = shadow->localEulerAngles();
    shadow->setLocalEulerAngles({angles.x, 0, angles.z});
    // Follows the mesh's extents, a quarter larger along x and z: extents of 2, 1, 3 give a scale
    // of 2.5, 1, 3.75.
    shadow->setLocalScale({extents.x * 1.25f, extents.y, extents.z * 1.25f});
    // Hidden until reset() has asked the terrain whether it shows shadows.
    shadow->setActive(false);
}

void EnemyController::OnExitPool(ActorObjectPool&) {
    stopAll();
    takeBackOwnMover();
    shouldDropPowerup = playedAppearSound = playedKillSound = hitByBrivaneMagicMissile = false;
    isOutOfPool_ = true;
    // Once for all its lives: leaving a list of hundreds at each death would cost more than the death.
    if (std::exchange(isObserving_, true)) return;
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "ForceAllEnemiesToExitNotification", &EnemyController::flee);
    server.addObserver(*this, "GameOverNotification", &EnemyController::gameIsOver);
    server.addObserver(*this, "PlayerDidDieNotification", &EnemyController::stopLoopSounds);
    server.addObserver(*this, "PlayerShouldContinueNotification", &EnemyController::playerGoesOn);
}

void EnemyController::OnEnterPool(ActorObjectPool&) {
    stopLoopSounds();
    object().setPosition(parkPosition);
    stopAll();
    if (modelAnimation) modelAnimation->stopAnimation();
    // Makes update(), contactBegan() and playerGoesOn() ignore it while it is parked.
    killed = true;
    // The reticule comes from a pool of its own. An enemy that gets here without die() or cull()
    // still holds it and must give it back, or it would stay parked along with the enemy.
    if (targetReticule) ObjectFactory::instance()->returnPooledObject(targetReticule);
    targetReticule = nullptr;
    isOutOfPool_ = false;
}

void EnemyController::flee() {
    if (isOutOfPool_ && mover) mover->flee();
}

void EnemyController::gameIsOver() {
    if (isOutOfPool_) deactivateGuns();
}

void EnemyController::playerGoesOn() {
    // Takes up the loop that ended with PlayerDidDieNotification. An enemy that is still falling
    // has been silenced by die() and stays silent.
    if (isOutOfPool_ && !killed) startLoopSounds();
}

// A mover lent earlier is destroyed, while the enemy's own is only stopped and disabled, so that
// takeBackOwnMover() can wake it again. The cast is unchecked: the type must be one derived from
// Movement.
Movement& EnemyController::lendMover(const TypeInfo& type) {
    if (mover && mover != ownMover_) World::current().destroyNow(*mover);
    if (ownMover_) {
        ownMover_->stopAll();
        ownMover_->setEnabled(false);
    }
    auto& lent = static_cast<Movement&>(object().add(type));
    mover = lent;
    return lent;
}

void EnemyController::takeBackOwnMover() {
    if (mover == ownMover_) return;
    if (mover) World::current().destroyNow(*mover);
    mover = ownMover_;
    if (ownMover_) ownMover_->setEnabled(true);
}

void EnemyController::setDormant(bool dormant) {
    // update() still lets the mover work on a dormant enemy, but returns before the steps for
    // collider, guns and appear sound.
    isDormant_ = dormant;
    enableCollisions(false);  // until it flies in the play area
    if (floaty) floaty->object().setActive(!dormant);
    if (!dormant && secondaryMover && secondaryMover->object().isActive()) secondaryMover->startMovement();
}

void EnemyController::reset() {
    if (!deathHandler) deathHandler = object().component<EnemyDeathHandler>();
    takeTypeValues();
    post("EnemyWasSpawnedNotification", this);  // whoever hears it may ask how strong it is
    canBeHit = true;
    if (geometry) geometry->setActive(true);
    killed = false;
    // Lets the first hit of a life flash at once: even at play time 0 the test in blink() compares
    // 0 with -0.35 + 0.35 and lets it through.
    lastBlink_ = -kBlinkPause;
    setEnabled(true);
    // Both lengths are checked, as the public list of guns may have changed since created() noted
    // the delays.
    for (std::size_t i = 0; i < guns.size() && i < firstShotDelays_.size(); ++i)
        if (guns[i]) guns[i]->initialShotDelay = firstShotDelays_[i];
    if (secondaryMover && secondaryMover->object().isActive()) secondaryMover->startMovement();
    if (!powerups) powerups = GameController::instance()->powerups;
    if (powerups && powerups->planeShouldDropPowerup()) willDropPowerup();
    if (mover) mover->restart();
    if (modelAnimation) modelAnimation->startAnimation();
    if (const Ref<EnemyBossController> boss = object().component<EnemyBossController>()) boss->initialiseBoss();
    startFlavorSounds();
    startLoopSounds();
    // The last life may have ended in the middle of a flash, with the white material still on.
    changeMaterial(normalMaterial);
    if (mainCollider) mainCollider->setEnabled(false);
    // Drops a wish to fire left over from the last life. For the same reason turnOnGuns() has to
    // be called after reset(): an earlier call that is still waiting for the collider would be
    // forgotten here.
    gunsNeedActivation = false;
    object().send("enemyDidReset");
    offCourseVector = {};
    if (geometry) geometry->setLocalPosition({});
    if (hasShadow && shadow) {
        const Ref<TerrainMachine> terrain = GameController::instance()->terrain;
        shadow->setActive(terrain && terrain->hasShadows());
    }
    if (*Cockpit::visible && renderers.empty()) moveToCockpitLayer();
}

// An ID without an entry gives health 1, score 1 and no boss. Otherwise the health is scaled, by a
// factor of its own for bosses: 10 with a scale of 1.5 gives 15, which is also the limit for
// healing.
void EnemyController::takeTypeValues() {
    const Ref<EnemyInfoController> types = EnemyInfoController::instance();
    const std::shared_ptr<EnemyInfo> info = types ? types->infoForEnemy(enemyID) : nullptr;
    health = 1;
    scoreValue = 1;
    isBoss = info && info->isBoss;
    if (info) {
        health = info->health * (isBoss ? types->globalBossHealthScale() : types->globalHealthScale());
        scoreValue = info->score;
    }
    maxhealth = health;
}

void EnemyController::willDropPowerup() {
    // Set before the check below, so the drop is still requested at death when no reticule may
    // announce it.
    shouldDropPowerup = true;
    if (!PowerupController::presentsAreAllowed()) return;  // nothing shall promise one
    targetReticule =
        ObjectFactory::instance()->pooledObject(EnvironmentController::stringForKey("enemy target blueprint"));
    if (!targetReticule) return;
    targetReticule->setParent(object(), false);
    targetReticule->setLocalPosition({});
}

// Fills the list even when the layer does not exist, so that reset() does not search the renderers
// again in the next life.
void EnemyController::moveToCockpitLayer() {
    const int layer = World::current().layers.number("enemyPlane");
    for (MeshRenderer* renderer : object().componentsBelow<MeshRenderer>(true)) {
        renderers.push_back(renderer);
        if (layer >= 0) renderer->object().setLayer(layer);
    }
}

void EnemyController::update() {
    if (killed || GameController::instance()->gameIsPaused) return;
    geometry.fetchAhead(), mainCollider.fetchAhead(), fetchAhead(&offCourseVector);
    if (mover) mover->updatePosition();
    // Asked a second time because the mover may have ended this life in the call above.
    if (killed || isDormant_) return;

    const Vector3 corner = GameController::instance()->enemyColliderWaypointAnchor->position();
    const Vector3 place = object().position();
    // Only the far edge and the two sides count. With the corner at x 5 and z 10, an enemy at x
    // -4, z 9 is inside; at z 12 or x 6 it is outside. One that has flown past the near edge still
    // counts as inside.
    const bool isInside = place.z < corner.z && std::fabs(place.x) < corner.x;
    if (isInside) {
        // True on the first frame inside. The collider is not switched off again when the enemy
        // flies out, and gunsNeedActivation stays set, so outside its guns are again held at their
        // first delay and go on from there when it returns.
        if (mainCollider && !mainCollider->isEnabled()) {
            mainCollider->setEnabled(true);
            if (gunsNeedActivation) turnOnGuns(gunBulletSpeed);
        }
    } else {
        // Begun anew in every frame, its guns stay at the start of their first delay until it is inside.
        if (gunsNeedActivation) turnOnGuns(gunBulletSpeed);
        // Heard while the enemy is still outside; one that starts inside plays it only if it flies
        // out later.
        if (!playedAppearSound) {
            playedAppearSound = true;
            if (const Ref<SoundController> sounds = SoundController::instance()) sounds->playEnemyAppearEvent(enemyID);
        }
    }
    easeOffCourse();
}

// The geometry closes a fifth of the gap to offCourseVector in each frame while that vector itself
// fades to zero, so a push swings out softly and comes back. From 0 towards 5 the first step
// reaches 1; with a delta of 0.02 the vector drops to 4.9, and the next step reaches 1.78.
void EnemyController::easeOffCourse() {
    if (!geometry) return;
    // The sum is NaN as soon as one part is. Let through, it would get into the local position and
    // stay there, since each new place is computed from the last.
    if (std::isnan(offCourseVector.x + offCourseVector.y + offCourseVector.z)) offCourseVector = {};
    const Vector3 place = geometry->localPosition();
    if (approximately(place, offCourseVector)) return;
    geometry->setLocalPosition(place + (offCourseVector - place) * 0.2f);
    offCourseVector = approximately(offCourseVector, {}) ? Vector3() : lerp(offCourseVector, {}, Time::delta);
}

// --- Guns

void EnemyController::turnOnGuns(float bulletSpeed) {
    object().setActive(true);
    gunBulletSpeed = bulletSpeed;
    // The first call before the collider is on only notes the speed and the wish to fire. With the
    // wish noted, calls from update() pass this test even while the collider is off. An enemy
    // without a collider starts its guns at once.
    if (mainCollider && !mainCollider->isEnabled() && !gunsNeedActivation) {
        gunsNeedActivation = true;
        return;
    }
    for (const Ref<AutoGun>& gun : guns) {
        if (!gun) {
            reportEmptyGunSlot();
        } else if (gun->object().isActive()) {
            gun->enemyID = enemyID;
            gun->restart();
            gun->bulletSpeed = bulletSpeed;
            gun->activateShooting(true);
        }
    }
}

void EnemyController::deactivateGuns() {
    for (const Ref<AutoGun>& gun : guns)
        if (gun)
            gun->stop();
        else
            reportEmptyGunSlot();
}

void EnemyController::reportEmptyGunSlot() {
    ZDebug::LogRed("GUNS ARRAY HAS A 'NONE' AHHHHHHHHHHHHHHHHH");
    ZDebug::LogRed("This is enemy: ", object().name);
}

// Does not look at the collider as turnOnGuns() does, so whoever calls it decides whether the
// enemy may fire from where it is.
void EnemyController::singleShot(float bulletSpeed) {
    for (const Ref<AutoGun>& gun : guns)
        if (gun && gun->object().isActive()) {
            gun->bulletSpeed = bulletSpeed;
            gun->shootOnce();
        }
}

// Factors multiply up within one life: a delay of 2 seconds halved twice is 0.5. reset() restores
// the delays, so this has to come after it.
void EnemyController::setInitialShotDelayOnGuns(float factor) {
    for (const Ref<AutoGun>& gun : guns)
        if (gun) gun->initialShotDelay *= factor;
}

// --- Hits

void EnemyController::contactBegan(Collider& other) {
    if (!canBeHit || killed) return;
    const Ref<Bullet> bullet = other.object().component<Bullet>();
    if (!bullet || bullet->isExploded) return;
    // Must be known before takeDamage(), which may lead straight to defaultDeath(), where it picks
    // the kind of death. Each hit sets it anew, so the last bullet decides.
    hitByBrivaneMagicMissile = other.object().tag == "BrivaneMagicMissile";
    bullet->explode(object());
    takeDamage(bullet->damage);
}

void EnemyController::takeDamage(float damage) {
    // NaN would pass into health, and as no comparison with it is true, the enemy could never die.
    if (!canTakeDamage || std::isnan(damage)) return;
    // Healing is left out, or the ability would strengthen the boss. With a magnitude of 20, a hit
    // of 10 becomes 12.
    if (isBoss && damage >= 0) {
        const Ref<VerticalProgressionController> pilots = VerticalProgressionController::instance();
        if (pilots && pilots->isAbilityActive(AbilityType::BossHunter))
            damage += damage * pilots->stackedMagnitudeForActiveAbility(AbilityType::BossHunter) / 100;
    }
    // The limit matters for healing: at 8 of 10, a damage of -5 gives 10, not 13.
    health = std::min(health - damage, maxhealth);
    if (damage < 0) showHealing();
    if (hitHandler) hitHandler->enemyWasHit(damage);
    if (flashMaterial) blink();
    if (!killed && health <= 0) die();
}

void EnemyController::blink() {
    // After a flash at 1.0 a hit at 1.2 shows nothing, and one at 1.4 flashes again. The damage
    // counts either way.
    if (!isBoss && playTime() < lastBlink_ + kBlinkPause) return;
    lastBlink_ = playTime();
    changeMaterial(flashMaterial);
    AnimationHelper::playAfterFrames(this, 2, [this] { changeMaterial(normalMaterial); });
}

void EnemyController::showHealing() {
    const Ref<SceneObject> blueprint =
        healingEffect ? healingEffect : ObjectFactory::instance()->defaultExplosionTemplate;
    if (const Ref<SceneObject> effect = showEffect(blueprint, geometry->position(), 2)) effect->send("startSystem");
    if (!GameController::instance()->playerIsActive) return;  // it would fly over what comes after the flight
    const Ref<BonusCoinExploder> exploder = findComponent<BonusCoinExploder>();
    if (const Ref<Camera> camera = Camera::main(); camera && exploder) {
        const Vector3 seen = camera->worldToViewport(geometry->position());
        exploder->explodeHealth(5, {seen.x, seen.y});
    }
}

// Spreads like a wave: the farther the enemy, the later and weaker it is felt. Power 2 at range 4
// with speed 8 gives a push of 0.5 after half a second, and a damage of 10 becomes 2.5 one frame
// later. At range 10 the push is 0.2, too weak, and the damage is dropped with it. Heights are
// ignored, and the speed must be above 0.
void EnemyController::knockbackFromPosition(const Vector3& source, float power, float propagationSpeed, float damage) {
    const auto flat = [](const Vector3& point) { return Vector3{point.x, 0, point.z}; };
    const Vector3 player = flat(GameController::instance()->player->object().position());
    const float range = std::max(distance(flat(source), flat(geometry->position())), kNearestKnockback);
    const float push = power / range;
    if (push < kLeastKnockback) return;
    AnimationHelper::playAfterDelay(this, range / propagationSpeed, [=, this] {
        // The player's place is the one at the time of the call, the enemy's is read when the wave
        // arrives. Pushes add up.
        offCourseVector += (player - flat(geometry->position())).normalized() * push * offCourseVectorHack;
        AnimationHelper::playOnNextFrame(this, [=, this] { takeDamage(damage / range); });
    });
}

// Replaces any push still at work, where a knockback adds to it. The push leads away from the
// point: geometry at x 3 and a point at x 1 give 2 along x, times the factor.
void EnemyController::setOffcoursePosition(const Vector3& point) {
    const Vector3 way = geometry->position() - point;
    offCourseVector = Vector3{way.x, 0, way.z} * offCourseVectorHack;
}

// The geometry does not jump back; easeOffCourse() brings it home a fifth of the way per frame.
void EnemyController::resetOffCourseVector() { offCourseVector = {}; }

bool EnemyController::canBeTargeted() const {
    return mainCollider && mainCollider->isEnabled() && mover && mover->hasBeenVisible;
}

void EnemyController::enableCollisions(bool enabled) {
    if (mainCollider) mainCollider->setEnabled(enabled);
}

// Leaves the collider alone: bullets still touch it, but contactBegan() ignores them. Damage from
// knockbacks still counts, and reset() makes the enemy hittable again.
void EnemyController::forceCollisionOverride(bool hittable) { canBeHit = hittable; }

void EnemyController::connectSecondaryMovement(const Ref<SecondaryMovement>& movement) { secondaryMover = movement; }

void EnemyController::enteredMovementZone() {
    if (const Ref<EnemyBossController> boss = object().component<EnemyBossController>()) boss->startBossActions(health);
}

// --- The end

void EnemyController::die() {
    if (killed) return;
    // Set before any notice goes out, so that damage dealt by a listener cannot start a second
    // death.
    killed = true;
    if (!std::exchange(playedKillSound, true))
        if (const Ref<SoundController> sounds = SoundController::instance()) sounds->playEnemyKillEvent(enemyID);
    cleanUpForDeath();
    if (shadow) shadow->setActive(false);
    if (const Ref<AchievementController> achievements = AchievementController::instance())
        achievements->CountUniqueItem(enemyID);
    post("EnemyDidDieNotification", this);
    post("EnemyWithIDDiedNotification", enemyID);
    object().send("enemyDidDie");
    // Now, however long it takes to fall: the player may crash before a boss has blown up.
    if (const Ref<EconomyController> economy = EconomyController::instance()) economy->enemyDidDie(scoreValue);
    if (deathHandler) {
        if (shouldDropPowerup) post("TryToDropPowerupNotification", this);  // else the handler says what it leaves
        // The handler decides how long dying takes; the enemy leaves only when this callback runs.
        // It holds a Ref and tests it, as the enemy may be gone by then.
        return deathHandler->handleDeath(*this, [self = Ref(this)] {
            if (self) self->completeDeath();
        });
    }
    defaultDeath();
    post("TryToDropPowerupNotification", this);
    AnimationHelper::playAfterDelay(this, 3, [this] { completeDeath(); });
}

void EnemyController::cleanUpForDeath() {
    cleanupSounds();
    deactivateGuns();
    if (secondaryMover) secondaryMover->stopMovement();
    if (targetReticule) ObjectFactory::instance()->returnPooledObject(targetReticule);
    // Cleared so that OnEnterPool() does not return the same reticule twice.
    targetReticule = nullptr;
    if (const Ref<EnemyBossController> boss = object().component<EnemyBossController>()) {
        post("BossWasKilled");
        if (const Ref<EconomyController> economy = EconomyController::instance()) economy->incrementRoundBossesKilled();
        boss->killBossActions();
    }
}

void EnemyController::defaultDeath() {
    // Where and how it died is known now; in the next frame it may be back in its pool.
    const Vector3 place = geometry->position();
    // Run by the factory, so that stopAll() on the enemy does not cut it off.
    ObjectFactory::instance()->run(showDeath(this, place, hitByBrivaneMagicMissile));
    post("EnemyWasDestroyedNotification", this);
    post("cameraSmallShakeNotification");
    if (causeKnockbackOnDeath)
        EnemyInfoController::instance()->knockbackAllActiveEnemies(place, knockbackPower, knockbackDamage);
    vanish();
}

// Takes its arguments by value: the coroutine goes on after defaultDeath() has returned, when a
// reference to its local place would dangle. Being static, it touches the enemy only through the
// tested Ref.
Routine EnemyController::showDeath(Ref<EnemyController> enemy, Vector3 place, bool polymorphed) {
    co_await nextFrame();
    if (!enemy) co_return;
    if (polymorphed)
        enemy->polymorphAt(place);
    else
        enemy->explodeAt(place);
}

void EnemyController::vanish() {
    geometry->setActive(false);
    if (modelAnimation) modelAnimation->stopAnimation();
    enableCollisions(false);
    // One that vanishes alive still needs its update(). reset() enables the component again.
    if (killed) setEnabled(false);  // it has seconds to wait for its pool: frames can pass it by
}

void EnemyController::explodeMe() { explodeAt(geometry->position()); }

void EnemyController::explodeAt(const Vector3& position) {
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    const Ref<SceneObject> blueprint = explosionTemplates.empty() ? factory->defaultExplosionTemplate
                                                                  : SystemHelper::randomElement(explosionTemplates);
    const Ref<SceneObject> explosion = showEffect(blueprint, position, 5);
    if (!explosion) return;
    // The start message follows a frame after the effect was placed, and the factory sends it
    // because the enemy may be pooled by then.
    AnimationHelper::playOnNextFrame(factory, [explosion] {
        if (explosion) explosion->send("startSystem");
    });
}

void EnemyController::polymorphAt(const Vector3& position) {
    post("brivanePolymorphKilledEnemy", this);
    showEffect(ObjectFactory::instance()->brivaneCritter, position, 2);
}

void EnemyController::completeDeath() { leave(); }

// Leaves within the same call, without the score, kill sound, drop and explosion that die()
// brings.
void EnemyController::cull() {
    cleanUpForDeath();
    object().send("enemyDidCull");
    post("EnemyWasCulledNotification", this);
    leave();
}

void EnemyController::leave() {
    if (!belongsToFleet) return returnSelfToPool();
    // For pooled enemies OnEnterPool() sets this; a fleet member never gets there, and cull() has
    // not set it.
    killed = true;
    object().setActive(false);
}

// --- Looks

void EnemyController::drawGizmos() {
    Gizmos::current().color = Color{1, 0.92f, 0, 1};
    GizmoExtensions::DrawCross(object().position(), 0.5f);
    if (geometry) Gizmos::DrawLine(object().position(), geometry->position());
}

void EnemyController::changeMaterial(const Ref<Material>& material) {
    if (modelAnimation) modelAnimation->changeMaterialOnAllFrames(material);
}

void EnemyController::takeOwnMaterial() {
    if (!modelAnimation || modelAnimation->modelsToSwap.empty()) return;
    if (const Ref<MeshRenderer> first = modelAnimation->modelsToSwap[0]->component<MeshRenderer>())
        normalMaterial = first->ownMaterial();
    changeMaterial(normalMaterial);
}

// Needs both floaty and modelAnimation; neither is tested here.
void EnemyController::attachGeometry(const Ref<SceneObject>& blueprint) {
    SceneObject& made = instantiate(*blueprint, &floaty->object());
    made.setLocalPosition({});
    made.setLocalRotation({});
    made.setLocalScale(Vector3::one);
    addModel(made);
}

void EnemyController::addModel(const Ref<SceneObject>& model) {
    // Only the first model stays visible; the later ones wait for the animation to swap them in.
    if (!modelAnimation->modelsToSwap.empty()) model->setActive(false);
    modelAnimation->modelsToSwap.push_back(model);
}

void EnemyController::destroyModels() { modelAnimation->destroyFrames(); }

void EnemyController::moveModelsToPosition(const Vector3& localPosition) {
    for (const Ref<SceneObject>& model : modelAnimation->modelsToSwap) model->setLocalPosition(localPosition);
}

Bounds EnemyController::autoSizeCollider(float sizeFactor) {
    const std::vector<MeshRenderer*> parts = object().componentsBelow<MeshRenderer>();
    if (parts.empty()) return {object().position(), {}};
    // Starts from a real part, as an empty box would draw the origin into the result.
    Bounds bounds = parts[0]->bounds();
    for (const MeshRenderer* part : parts) bounds.include(part->bounds());
    if (shouldUpdateColliderAutomatically && mainCollider) {
        mainCollider->center = {};
        mainCollider->size = bounds.size() * sizeFactor;
    }
    return bounds;
}

// --- Sounds

void EnemyController::startFlavorSounds() {
    // Keeps a single timer running. When it fires, playFlavorSound(true) comes back here and draws
    // a new random pause, so the chain lasts until stopFlavorSounds().
    stopFlavorSounds();
    flavorSoundPlayer = AnimationHelper::playAfterDelay(this, Random::range(minFlavourInterval, maxFlavourInterval),
                                                        [this] { playFlavorSound(true); });
}

void EnemyController::stopFlavorSounds() { stop(flavorSoundPlayer); }

void EnemyController::playFlavorSound(bool repeat) {
    if (const Ref<SoundController> sounds = SoundController::instance()) sounds->playEnemyFlavorEvent(enemyID);
    if (repeat) startFlavorSounds();
}

void EnemyController::startLoopSounds() {
    // Otherwise the handle of a loop still playing would be overwritten, and nothing here could
    // stop it.
    stopLoopSounds();
    if (const Ref<SoundController> sounds = SoundController::instance())
        loopController = sounds->playEnemyLoopEvent(enemyID);
}

void EnemyController::stopLoopSounds() {
    if (loopController) loopController->stopSource();
    loopController = nullptr;
}

void EnemyController::cleanupSounds() {
    stopFlavorSounds();
    stopLoopSounds();
}

}  // namespace game
