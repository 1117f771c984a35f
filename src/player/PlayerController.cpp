/*
 * Runs the ship's life from arrival through flight and hits to its end and return. Notifications
 * and command words lead into its methods; update moves the ship first and then reads the fire
 * button, whose presses reach the guns through touchDown and touchUp. Contacts that hurt go to
 * takeDamage, which spends an extra life or asks the health component. The three endings,
 * makeYourPeace, endedDailyMission and endPlayer, share isDead as their gate. Their delayed steps
 * wait in pending_ until clearPlayerNotification stops them and lowers isDead.
 */
#include "player/PlayerController.h"

#include "config/Command.h"
#include "config/CommandDispatch.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "enemies/EnemyCollider.h"
#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/effects/ParticleSystem.h"
#include "engine/physics/Collider.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/ObjectiveController.h"
#include "gameflow/daily/ObjectiveGoal.h"
#include "player/ExtraLifeControl.h"
#include "player/Health.h"
#include "player/MovementTouchControl.h"
#include "player/ShipMount.h"
#include "player/battery/GunBattery.h"
#include "player/bullets/Bullet.h"
#include "player/guns/SaturnMissiles.h"
#include "player/pickups/Powerup.h"
#include "progression/pilots/CharacterHead.h"
#include "store/EconomyController.h"
#include "ui/input/ControllerSupportManager.h"
#include "world/cameras/DeathCameraController.h"
#include "world/flipbooks/ModelSwapAnimation.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"

namespace game {

COMPONENT(PlayerController) {
    FIELD(playerMovement);
    FIELD(shieldVisual);
    FIELD(headMount);
    FIELD(colliderMount);
    FIELD(surroundings);
    FIELD(playerHealth);
    FIELD(guns);
    FIELD(saturnMissiles);
    FIELD(touchUpParticlesBuild);
    FIELD(touchUpParticlesMax);
    FIELD(weaponUpgrade);
    FIELD(wingcatUpgrade);
    FIELD(collectibleUpgrade);
    FIELD(objectiveUpgrade);
    FIELD(mainExplosion);
    FIELD(explosionSound);
    FIELD(shipMount);
    FIELD(allShipMounts);
    FIELD(regularMaterial);
    FIELD(goldMaterial);
    FIELD(flashMaterial);
    FIELD(goldSparkles);
    FIELD(extraLifeControl);
    FIELD(pitchVsVelocity);
    FIELD(killSoundWeight);
    FIELD(killMinRange);
    FIELD(killMaxRange);
    FIELD(minFlavourInterval);
    FIELD(maxFlavourInterval);
    FIELD(deathPhotoDelay);
    FIELD(deathPhotoDelayRandomness);
    FIELD(headPopCurve);
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
    MESSAGE(makeYourPeace);
    MESSAGE(playerWillMoveToFitoutPosition);
    MESSAGE(playerWillMoveToGameplayPosition);
}

namespace {

constexpr float kExtraLifeProtection = 1.5f;  // seconds

void show(const Ref<ParticleSystem>& effect, bool visible) {
    if (effect) effect->object().setActive(visible);
}

void playOnce(const Ref<ParticleSystem>& effect) {
    if (effect) AnimationHelper::playThenDeactivate(*effect);
}

Ref<SoundController> sounds() { return SoundController::instance(); }

void burst(const PlayerController& ship) {
    playOnce(ship.mainExplosion);
    SoundController::playSoundEvent(ship.explosionSound);
}

// Without a ControllerSupportManager the answer is false, which is why watchFireButton may use the
// instance after this test without checking it again.
bool hasFireButton() {
    const Ref<ControllerSupportManager> controls = ControllerSupportManager::instance();
    return controls && (ConfigurationController::KioMode() || EnvironmentController::isPCversion() ||
                        controls->LastInputType == InputType::Controller);
}

}  // namespace

// --- Start

void PlayerController::start() {
    if (!playerMovement) playerMovement = object().component<MovementTouchControl>();
    if (!playerHealth) playerHealth = object().component<Health>();
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "PlayerShouldContinueNotification", &PlayerController::continuePlayerNotification);
    server.addObserver(*this, "PlayerHeadWillChangeNotification", &PlayerController::headWillChangeNotification);
    server.addObserver(*this, "GameShouldClearNotification", &PlayerController::clearPlayerNotification);
    server.addObserver(*this, "GameShouldRestartNotification", &PlayerController::restartPlayerNotification);
    server.addObserver(*this, "EnemyDidDieNotification", &PlayerController::enemyKillSound);
    // The rest pose is read before anything moves the head; resetHead puts the head back to it
    // after popHead has thrown it away.
    headRestPosition_ = headMount->localPosition();
    headRestAngles_ = headMount->localEulerAngles();
    for (const auto& effect : {mainExplosion, weaponUpgrade, wingcatUpgrade, collectibleUpgrade, objectiveUpgrade,
                               touchUpParticlesBuild, touchUpParticlesMax})
        show(effect, false);
}

void PlayerController::bootstrap() {
    for (const Ref<ShipMount>& mount : allShipMounts) mount->object().setActive(false);
    CommandDispatch& dispatcher = CommandDispatch::dispatcher();
    // The registered function runs long after bootstrap has returned, so it copies self and
    // action; the outer capture by reference serves only inside bootstrap.
    const auto onWord = [&](const char* word, void (PlayerController::*action)()) {
        dispatcher.registerFunction(word, [self = Ref(this), action](Command&) { (*self.*action)(); });
    };
    onWord("endPlayer", &PlayerController::endPlayer);
    dispatcher.registerFunction("changeShip",
                                [self = Ref(this)](Command& command) { self->changeShipWithKey(command[1]); });
    onWord("disableChargeUp", &PlayerController::disableChargeUp);
    onWord("enableChargeUp", &PlayerController::enableChargeUp);
    onWord("disableGuns", &PlayerController::disableGuns);
    // This lifts the block but starts no shot by itself. The guns go on with the next fireIfHeld,
    // from a new press or at the end of swoopIn.
    dispatcher.registerFunction("enableGuns", [self = Ref(this)](Command&) { self->gunsEnabled = true; });
    NotificationServer::instance().addObserver(*this, "PowerupWasPickedUp", &PlayerController::powerupWasPickedUp);
    deathCam = findComponent<DeathCameraController>();
    hideTouchUpParticles();
}

void PlayerController::bootstrapDidComplete() {
    playerMovement->fingerDown = false;
    guns->canShoot(false);
}

void PlayerController::disableChargeUp() {
    hideTouchUpParticles();
    chargeUpEnabled = false;
}

// The flag has to rise first, because setTouchupParticlesActive returns at once while it is down.
void PlayerController::enableChargeUp() {
    chargeUpEnabled = true;
    setTouchupParticlesActive(true, true);
}

// The flag alone would not silence guns that already fire: it is read in fireIfHeld, when they are
// about to start. Hence the direct call as well.
void PlayerController::disableGuns() {
    gunsEnabled = false;
    guns->canShoot(false);
}

// --- Flight

void PlayerController::update() {
    // Movement comes first, so that the velocity and the pitch below belong to this frame and not
    // to the last one.
    playerMovement->updatePosition();
    filteredVelocity = playerMovement->instantaneousVelocity.length();
    // The curve gives the drop in pitch: a value of 0.2 plays the gun and the engine at 0.8.
    const float pitch = 1 - pitchVsVelocity(filteredVelocity);
    if (guns->currentGunSource) guns->currentGunSource->setPitch(pitch);
    if (shipMount && shipMount->sourceController) shipMount->sourceController->setPitch(pitch);
    watchFireButton();
}

void PlayerController::watchFireButton() {
    const Ref<GameController> game = GameController::instance();
    if (!game->playerIsActive || game->gameIsPaused || isDead || !hasFireButton()) return;
    const ControllerSupportManager& controls = *ControllerSupportManager::instance();
    // A button that is held since before the flight fires, too: the same key has pressed "Fly!".
    if (!fingerIsDown && (controls.fireWasPressed() || controls.fireIsPressed())) touchDown();
    // While playerMovement reports a finger down, a button that is not pressed must not end the
    // fire.
    if (fingerIsDown && !playerMovement->fingerDown && !controls.fireIsPressed()) touchUp();
}

// The press is remembered in fingerIsDown even if the guns may not fire yet. When the ship is
// still swooping in, fireIfHeld refuses here and is asked again on arrival.
void PlayerController::touchDown() {
    if (isDead) return;
    fingerIsDown = true;
    fireIfHeld();
    post("PlayerDidBeginShootingNotification");
    if (touchUpParticlesBuild) touchUpParticlesBuild->stop();
    hideTouchUpParticles();
    if (shipMount) shipMount->touchDown();
}

// Every start of the guns goes through this test, so a new reason to hold fire belongs here. A
// missing shipMount counts as seen; one that is switched off does not.
void PlayerController::fireIfHeld() {
    const bool isSeen = isThere_ && (!shipMount || shipMount->object().isActive());  // a mission begins anew without it
    if (fingerIsDown && isSeen && gunsEnabled && !isDead) guns->canShoot(true);
}

// Unlike touchDown, this also runs for a dead ship: the guns, fingerIsDown and the notification
// are settled in any case. Only the charging effect at the end needs a living, unprotected ship in
// an active game.
void PlayerController::touchUp() {
    if (shipMount) shipMount->touchUp();
    guns->canShoot(false);
    fingerIsDown = false;
    post("PlayerDidFinishShootingNotification");
    if (isDead || unbreakable || !GameController::instance()->playerIsActive || !chargeUpEnabled ||
        !touchUpParticlesBuild)
        return;
    show(touchUpParticlesBuild, true);
    touchUpParticlesBuild->play();
}

void PlayerController::setTouchupParticlesActive(bool build, bool max) {
    if (!chargeUpEnabled) return;
    show(touchUpParticlesBuild, build);
    show(touchUpParticlesMax, max);
}

// The same amount goes to three counters, the round, the wallet and the running game, so coins
// that are gained elsewhere would leave them out of step.
void PlayerController::gainCoins(int count) {
    EconomyController::incrementRoundWallet(count);
    EconomyController::incrementWallet(count);
    GameController::instance()->getCoinsInGame += count;
}

void PlayerController::playWeaponUpgradeParticles() { playOnce(weaponUpgrade); }
void PlayerController::playWingcatUpgradeParticles() { playOnce(wingcatUpgrade); }
void PlayerController::playCollectibleUpgradeParticles() { playOnce(collectibleUpgrade); }
void PlayerController::playObjectiveUpgradeParticles() { playOnce(objectiveUpgrade); }

// One turn of the head about its upright axis: half way, it stands at 179.95 degrees. clamp01
// holds a part outside 0 to 1 at the ends of the turn.
void PlayerController::powerupWasPickedUp() {
    AnimationHelper::lerpMe(
        this, 1,
        [this](float part) {
            headMount->setLocalEulerAngles({0, clamp01(part) * 359.9f, 0});
        },
        [this] { headMount->setLocalEulerAngles({}); });
}

// --- Hits

void PlayerController::contactBegan(Collider& other) {
    SceneObject& met = other.object();
    // What has already been switched off can still be reported as a contact; it must neither hurt
    // nor be picked up.
    if (!met.isActive()) return;
    // The first match ends the method. Components are asked before tags, so a bullet or an enemy
    // is handled as such whatever its tag says.
    if (const Ref<Bullet> bullet = met.component<Bullet>()) return bulletHit(*bullet);
    if (const Ref<EnemyCollider> enemy = met.component<EnemyCollider>()) return enemyCollision(*enemy);
    if (met.tag == "powerup") {
        if (const Ref<Powerup> pickup = met.componentAbove<Powerup>()) return pickup->applyPowerupToPlayer(*this);
        Ref<SceneObject> whole = met;  // its collider usually lies three levels down
        // Climbs three parents at most and stops early at the top, so the log names the highest
        // object reached.
        for (int level = 0; level < 3 && whole->parent(); ++level) whole = whole->parent();
        return ZDebug::LogError("POWERUP IS BUSTED!! ", whole->name);
    }
    if (met.tag == "ObjectiveGoal")
        if (const Ref<ObjectiveGoal> goal = met.componentAbove<ObjectiveGoal>()) goal->PlayerEnter(*this);
}

void PlayerController::contactEnded(Collider& other) {
    if (other.object().tag != "ObjectiveGoal") return;
    if (const Ref<ObjectiveGoal> goal = other.object().componentAbove<ObjectiveGoal>()) goal->PlayerExit();
}

// The bullet is spent on the ship even if the ship is protected; isExploded keeps it from counting
// twice. The shooter is noted before the damage, so that the name is already there if this hit is
// the last.
void PlayerController::bulletHit(Bullet& bullet) {
    if (bullet.isExploded) return;
    bullet.explode(object());
    if (isDead || unbreakable || godMode) return;
    killedByEnemyID = bullet.firedBy;
    post("cameraShakeNotification");
    takeDamage(bullet.damage);
}

// Differs from bulletHit: a protected ship still shakes the camera and notes the enemy, and just
// the damage is left out. An enemy with no damage explodes without either.
void PlayerController::enemyCollision(EnemyCollider& enemy) {
    if (enemy.hasExploded) return;
    enemy.explode(object());
    if (isDead || enemy.damage <= 0) return;
    killedByEnemyID = enemy.myController->enemyID;
    post("cameraShakeNotification");
    if (!godMode && !unbreakable) takeDamage(float(enemy.damage));
}

void PlayerController::takeDamage(float damage) {
    // An extra life takes the whole hit, whatever its size: the health component never hears of
    // it.
    if (extraLifeControl && extraLifeControl->hasExtraLife()) {
        extraLifeControl->consumeExtraLife();
        unbreakableForSeconds(kExtraLifeProtection);
    } else if (const float grace = playerHealth->takeHit(damage); grace > 0 && !isDead) {
        // The grace time is only shown here. The count in protect stays as it was, so unbreakable
        // does not rise.
        run(flash(grace));  // missiles go on charging
    }
}

// Protections can overlap, so they are counted. If one of 1.5 seconds and one of 0.2 run together,
// the count goes 2, 1, 0, and the ship stays unbreakable until the longer one ends. The movement
// gets the same value.
void PlayerController::protect(int change) {
    protectors_ = std::max(0, protectors_ + change);
    unbreakable = playerMovement->playerIsUnbreakable = protectors_ > 0;
}

// Callers from outside hold at most one of the counted protections: asking twice for the same
// state changes nothing, so a repeated false cannot take away someone else's.
void PlayerController::setUnbreakable(bool protectedNow) {
    if (std::exchange(protectedByOthers_, protectedNow) != protectedNow) protect(protectedNow ? 1 : -1);
}

void PlayerController::unbreakableForSeconds(float seconds) { run(protectFor(seconds)); }

Routine PlayerController::protectFor(float time) {
    protect(1);
    // The flashing is also the clock: protection is given back when it has run its time.
    co_await flash(time);
    protect(-1);
}

// A shine lasts one frame, after which the usual materials return. With 1.5 seconds, shines start
// at least 0.11 apart during the first half second and at least 0.06 apart after that. A time of
// zero or less leaves the materials alone.
Routine PlayerController::flash(float time) {
    constexpr float kSlow = 0.11f, kFast = 0.06f;  // seconds from one to the next; it hurries in the last one
    const double end = playTime() + double(time);
    for (double next = 0; playTime() < end;) {
        const bool shines = playTime() >= next;
        if (shines) {
            showMaterial(flashMaterial, flashMaterial);
            next = playTime() + double(end - playTime() < 1 ? kFast : kSlow);
        }
        co_await nextFrame();
        if (shines) showMaterial(regularMaterial, headMaterial());
    }
}

const Ref<Material>& PlayerController::headMaterial() const { return usingGoldPilot ? goldMaterial : regularMaterial; }

void PlayerController::showMaterial(const Ref<Material>& ship, const Ref<Material>& head) {
    if (shipMount) shipMount->setMeshMaterial(ship);
    if (swapper) swapper->changeMaterialOnAllFrames(head);
}

// --- Sounds

void PlayerController::enemyKillSound() {
    // The weight is held against a random number: at killMaxRange or above, every kill may sound;
    // below killMinRange, none does.
    if (Random::range(killMinRange, killMaxRange) <= killSoundWeight && sounds())
        sounds()->playPlayerKillSound(currentCharacterBaseID);
}

void PlayerController::startLoopSounds() {
    stopLoopSounds();
    if (sounds()) loopController = sounds()->playPlayerLoopEvent(currentCharacterBaseID);
}

void PlayerController::stopLoopSounds() {
    if (loopController) loopController->stopSource();
    loopController = nullptr;
}

// Each sound plans the next one with a newly drawn pause. The handle holds the one that is
// waiting, so stopping it ends the whole chain.
void PlayerController::startFlavorSounds() {
    stopFlavorSounds();
    flavorSoundPlayer =
        AnimationHelper::playAfterDelay(this, Random::range(minFlavourInterval, maxFlavourInterval), [this] {
            if (sounds()) sounds()->playPlayerFlavorEvent(currentCharacterBaseID);
            startFlavorSounds();
        });
}

void PlayerController::stopFlavorSounds() { stop(flavorSoundPlayer); }

// Both kinds of sound go by currentCharacterBaseID, so they fall silent before the head changes
// and begin again in comeAlive.
void PlayerController::headWillChangeNotification() {
    stopLoopSounds();
    stopFlavorSounds();
}

// --- Death

void PlayerController::makeYourPeace() {
    // isDead rises before anything else happens, so a second hit or another ending that comes
    // meanwhile returns at once and no death is counted twice.
    if (std::exchange(isDead, true)) return;
    SetGoldSparkles(false);
    beginEnd();
    EconomyController::incrementTotalDeaths(1);
    EconomyController::incrementPlayerCharacterDeaths(currentCharacterID, 1);
    object().broadcast("activateSecondaryMovement", false);
    playerMovement->playerDied();
    if (deathCam) deathCam->prepareShot();
    // The randomness goes both ways: a delay of 1 with 0.2 puts the photo between 0.8 and 1.2
    // seconds.
    const float photo = deathPhotoDelay + Random::range(-deathPhotoDelayRandomness, deathPhotoDelayRandomness);
    soon(photo, [this] {
        if (deathCam) deathCam->takePhoto();
    });
    soon(1, [this] {
        if (sounds()) sounds()->playPlayerDeathEvent(currentCharacterBaseID);
    });
    burst(*this);
    fallApart();
    GameController::instance()->playerDidDie();
}

// The end of a mission is no death: nothing is added to the death counts, no photo is taken and
// playerDidDie is not called. The explosion comes unless the mission was completed.
void PlayerController::endedDailyMission() {
    if (std::exchange(isDead, true)) return;
    beginEnd();
    object().broadcast("activateSecondaryMovement", false);
    playerMovement->playerDied();
    if (ObjectiveController::instance()->playState == ObjectivePlayState::Completed)
        object().broadcast("celebrate");
    else
        burst(*this);
    fallApart();
    chargeUpEnabled = false;
}

void PlayerController::beginEnd() {
    hideTouchUpParticles();
    // The message starts at the parent and not at this object, whose own makeYourPeace answers to
    // the same name.
    if (const Ref<SceneObject> parent = object().parent()) parent->sendUp("makeYourPeace");
    guns->playerDeath();
    if (shieldVisual) shieldVisual->setActive(false);
    if (playerHealth->shieldVisuals) playerHealth->shieldVisuals->setActive(false);
}

// The collider goes at once, so that nothing more can hit the ship, while hull and head stay for a
// tenth of a second under the explosion.
void PlayerController::fallApart() {
    soon(0.1f, [this] {
        shipMount->object().setActive(false);
        shipMount->stopShipEngine();
        popHead();
    });
    colliderMount->setActive(false);
    post("PlayerDidDieNotification");
    stopLoopSounds();
    stopFlavorSounds();
}

/// It leaps at the player and falls out of his sight, but stays whole: nothing may fly through the camera.
void PlayerController::popHead() {
    const Vector3 from = headMount->position();
    const Quaternion turnedFrom = headMount->rotation();
    const SceneObject& camera = Camera::main()->object();
    // Both points are worked out once in world space, so a camera that moves later does not bend
    // the path.
    const Vector3 up = camera.toWorld({0, 3, 8}), down = camera.toWorld({0, -5.5f, 14});
    const Quaternion turnedTo = Quaternion::look(camera.position() - from);
    pending_.push_back(AnimationHelper::lerpMe(
        this, 0.85f, headPopCurve,
        [=, this](float part) {
            // Three nested lerps make a curve that starts at from, is drawn towards up and ends at
            // down. At a part of 0.5 the weights are a quarter, a half and a quarter.
            headMount->setPosition(lerp(lerp(from, up, part), lerp(up, down, part), part));
            headMount->setRotation(slerp(turnedFrom, turnedTo, part + 0.1f));
        },
        [this] { headMount->setActive(false); }));
}

// A quiet end without explosion or popHead: the hull stays visible, steering is cut off, and the
// collider follows after 2.5 seconds.
void PlayerController::endPlayer() {
    if (std::exchange(isDead, true)) return;
    beginEnd();
    playerMovement->ignoreInput = true;
    const Ref<GameController> game = GameController::instance();
    game->playerDidDie();
    soon(2.5f, [this] { colliderMount->setActive(false); });
    game->startGameTerrain();
    shipMount->stopShipEngine();
    SetGoldSparkles(false);
}

// Steps that an ending delays go through here, since those outside pending_ could not be called
// back when the player returns sooner.
void PlayerController::soon(float delay, std::function<void()> step) {
    pending_.push_back(AnimationHelper::playAfterDelay(this, delay, std::move(step)));
}

// --- Back again

void PlayerController::clearPlayerNotification() {
    ZDebug::Log("PlayerController.clearPlayerNotification()");
    // Without this, a player who continues one second after endPlayer would lose the collider 1.5
    // seconds later.
    for (const RoutineHandle step : std::exchange(pending_, {}))
        stop(step);  // what an earlier death still had in store
    if (shieldVisual) shieldVisual->setActive(false);
    playerHealth->restart();
    playerMovement->playerDied();
    resetHead();
    hideTouchUpParticles();
    isDead = false;
    if (extraLifeControl) extraLifeControl->reset();
    // Lets go of a press from before the end. A button that is still held then counts as a new one
    // in watchFireButton.
    touchUp();
    object().broadcast("activateSecondaryMovement", true);
}

// Neither isDead nor pending_ is touched here, so clearPlayerNotification has to run before it, as
// it does for a daily mission.
void PlayerController::restartPlayerNotification() {
    ZDebug::Log("RESTART PLAYER");
    comeAlive();
    chargeUpEnabled = gunsEnabled = true;
    hideTouchUpParticles();
    guns->setGunLevelNormal();
    if (saturnMissiles) saturnMissiles->resetMissileDamage();
    killedByEnemyID.clear();
}

void PlayerController::continuePlayerNotification() {
    ZDebug::Log("PlayerController.continuePlayerNotification()");
    clearPlayerNotification();
    comeAlive();
    playerMovement->ignoreInput = false;  // whoever was taken out of the flight has steered no more
    // Hidden last, because the touchUp in clearPlayerNotification can start the charging effect
    // again.
    hideTouchUpParticles();
}

void PlayerController::comeAlive() {
    startFlavorSounds();
    startLoopSounds();
    playerMovement->restart();
    resetHead();
    SetGoldSparkles(usingGoldPilot);
    if (shieldVisual) shieldVisual->setActive(true);
}

void PlayerController::resetHead() {
    // This skips more than the head: the ship mount and the collider are not switched on again
    // either.
    if (*suppressHeadReset) return;
    ZDebug::Log("PlayerController.resetHead()");
    headMount->setActive(true);
    headMount->setLocalEulerAngles(headRestAngles_);
    headMount->setLocalPosition(headRestPosition_);
    if (shipMount) {
        shipMount->object().setActive(true);
        shipMount->startShipEngine();
        shipMount->setMeshMaterial(regularMaterial);
    }
    if (const Ref<CharacterHead> head = headMount->componentBelow<CharacterHead>(true)) {
        ZDebug::Log("PlayerController.resetHead() head: ", head->object().name);
        if (const Ref<ModelSwapAnimation> flipBook = head->object().component<ModelSwapAnimation>()) {
            // The animation stands still while its frames get their material and are prepared, and
            // starts again afterwards.
            flipBook->stopAnimation();
            flipBook->changeMaterialOnAllFrames(headMaterial());
            flipBook->prepModels();
            flipBook->startAnimation();
        }
    }
    colliderMount->setActive(true);
}

// Only the mount's name is lowered, so the key must come in lower case. An unknown key leaves the
// ship as it is.
void PlayerController::changeShipWithKey(const std::string& shipKey) {
    for (const Ref<ShipMount>& mount : allShipMounts)
        if (lowered(mount->object().name) == shipKey) return changeShip(mount);
}

// The old engine stops before its mount goes dark; the new one is started by resetHead. The mount
// must not be null.
void PlayerController::changeShip(const Ref<ShipMount>& mount) {
    if (shipMount) {
        shipMount->stopShipEngine();
        shipMount->object().setActive(false);
    }
    shipMount = mount;
    shipMount->object().setActive(true);
    resetHead();
}

// With isThere_ down the guns stay silent until swoopIn has ended. A swoop that is still running
// is stopped first, or it would overwrite the places set here.
void PlayerController::playerWillMoveToFitoutPosition() {
    isThere_ = false;
    stop(swoop_);
    showAt({}, Vector3::forward * -100);  // behind the camera
    if (shipMount) shipMount->moveToFitout(true);
    resetHead();
    post("CycleTerrain");
}

void PlayerController::playerWillMoveToGameplayPosition() {
    ZDebug::Log("PlayerController.playerWillMoveToGameplayPosition()");
    if (shipMount) shipMount->moveToFitout(false);
    swoopIn();
}

/// It has left the hangar upwards, past the camera, and comes back from below. Only what one sees of it does: it can be
/// steered at once, but fires when it is there.
void PlayerController::swoopIn() {
    constexpr float kWay = 5, kTime = 0.35f;
    isThere_ = false;
    stop(swoop_);
    swoop_ = AnimationHelper::lerpMe(
        this, kTime, AnimationHelper::curveWithType(AnimationCurveType::easeOut),
        [this](float part) {
            // Runs from 5 units behind up to the place itself: a part of 0 gives -5, 0.5 gives
            // -2.5 and 1 gives 0.
            const Vector3 place = Vector3::forward * (kWay * (part - 1));
            showAt(place, place);
        },
        [this] {
            isThere_ = true;
            fireIfHeld();
        });
}

void PlayerController::showAt(const Vector3& place, const Vector3& placeOfSurroundings) {
    // It is the mount's parent that moves, so a ship mount has to hang below another object.
    if (shipMount) shipMount->object().parent()->setLocalPosition(place);
    for (const Ref<SceneObject>& each : surroundings) each->setLocalPosition(placeOfSurroundings);
}

void PlayerController::playerWillMoveToDailyMissionPosition() {
    ZDebug::Log("PlayerController.playerWillMoveToDailyMissionPosition()");
    // Must fall first: both calls below reach resetHead, which would otherwise leave head, hull
    // and collider as they are.
    suppressHeadReset = false;
    clearPlayerNotification();
    restartPlayerNotification();
    playerMovement->dailyMissionStart();
    unbreakableForSeconds(0.2f);
}

void PlayerController::SetGoldSparkles(bool visible) {
    if (!goldSparkles) return;
    goldSparkles->setActive(visible);
    if (!visible) return;
    if (const Ref<ParticleSystem> sparkles = goldSparkles->componentBelow<ParticleSystem>()) sparkles->play();
}

}  // namespace game
