#pragma once
#include <functional>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class Collider;
class Material;
class ParticleSystem;
}  // namespace engine

namespace game {

class AudioSourceController;
class Bullet;
class Command;
class DeathCameraController;
class EnemyCollider;
class ExtraLifeControl;
class GunBattery;
class Health;
class ModelSwapAnimation;
class MovementTouchControl;
class SaturnMissiles;
class ShipMount;

/// The player's ship.
class PlayerController : public Component {
public:
    // --- Set by the scene
    Ref<MovementTouchControl> playerMovement;
    Ref<SceneObject> shieldVisual;
    Ref<SceneObject> headMount;      // below it stands the pilot's head
    Ref<SceneObject> colliderMount;  // holds what can be hit
    // They come into the flight with the ship. In the hangar they would cut through it.
    std::vector<Ref<SceneObject>> surroundings;
    Ref<Health> playerHealth;
    Ref<GunBattery> guns;
    Ref<SaturnMissiles> saturnMissiles;
    Ref<ParticleSystem> touchUpParticlesBuild, touchUpParticlesMax;  // the charge, growing and full
    Ref<ParticleSystem> weaponUpgrade, wingcatUpgrade, collectibleUpgrade, objectiveUpgrade;
    Ref<ParticleSystem> mainExplosion;
    SoundEventType explosionSound = SoundEventType::explosionPlayer;
    std::vector<Ref<ShipMount>> allShipMounts;
    Ref<Material> regularMaterial, goldMaterial, flashMaterial;  // none: the model's own colours
    Ref<SceneObject> goldSparkles;
    Ref<ExtraLifeControl> extraLifeControl;
    Curve pitchVsVelocity;
    float killSoundWeight = 0, killMinRange = 0, killMaxRange = 100;
    float minFlavourInterval = 5, maxFlavourInterval = 15;  // seconds
    float deathPhotoDelay = 0.45f, deathPhotoDelayRandomness = 0.15f;
    Curve headPopCurve;

    // --- Its state, read and written by others
    std::string currentCharacterID;      // with "_gold" for a gold pilot
    std::string currentCharacterBaseID;  // without "_gold"
    Ref<ShipMount> shipMount;
    Ref<ModelSwapAnimation> swapper;  // the pilot's head
    bool unbreakable = false;
    bool isDead = false;
    std::string killedByEnemyID;
    bool godMode = false;
    bool chargeUpEnabled = true;
    bool gunsEnabled = true;
    bool usingGoldPilot = false;
    bool fingerIsDown = false;
    float filteredVelocity = 0;
    static inline PerRun<bool> suppressHeadReset;

    void start() override;
    void update() override;
    void bootstrap();
    void bootstrapDidComplete();

    void touchDown();
    void touchUp();
    /// Invulnerable and flashing. Calls may overlap: the protection lasts until the last one is over.
    void unbreakableForSeconds(float seconds);
    void setUnbreakable(bool protectedNow);
    void gainCoins(int count);
    void playWeaponUpgradeParticles();
    void playWingcatUpgradeParticles();
    void playCollectibleUpgradeParticles();
    void playObjectiveUpgradeParticles();
    void changeShipWithKey(const std::string& shipKey);
    void resetHead();
    void SetGoldSparkles(bool show);
    void endedDailyMission();
    void playerWillMoveToDailyMissionPosition();
    void playerWillMoveToFitoutPosition();
    void playerWillMoveToGameplayPosition();
    void makeYourPeace();

    /// From the object that carries the ship's collider.
    void contactBegan(Collider& other) override;
    void contactEnded(Collider& other) override;

private:
    void continuePlayerNotification();
    void headWillChangeNotification();
    void clearPlayerNotification();
    void restartPlayerNotification();
    void enemyKillSound();
    void powerupWasPickedUp();

    void endPlayer();
    void disableChargeUp();
    void enableChargeUp();
    void disableGuns();

    void watchFireButton();
    void fireIfHeld();
    void swoopIn();
    void showAt(const Vector3& place, const Vector3& placeOfSurroundings);
    void setTouchupParticlesActive(bool build, bool max);
    void hideTouchUpParticles() { setTouchupParticlesActive(false, false); }

    void bulletHit(Bullet& bullet);
    void enemyCollision(EnemyCollider& enemy);
    void takeDamage(float damage);
    void protect(int change);
    Routine protectFor(float time);
    Routine flash(float time);
    const Ref<Material>& headMaterial() const;
    void showMaterial(const Ref<Material>& ship, const Ref<Material>& head);

    void startLoopSounds();
    void stopLoopSounds();
    void startFlavorSounds();
    void stopFlavorSounds();

    void beginEnd();
    void fallApart();
    void popHead();
    void comeAlive();
    void changeShip(const Ref<ShipMount>& mount);
    /// A step of a death; clearing the run cancels it.
    void soon(float delay, std::function<void()> step);

    bool isThere_ = true;  // and not in the hangar or on its way from there
    RoutineHandle swoop_;
    int protectors_ = 0;  // how many calls make it invulnerable now
    bool protectedByOthers_ = false;
    std::vector<RoutineHandle> pending_;
    Ref<AudioSourceController> loopController;
    RoutineHandle flavorSoundPlayer;
    Ref<DeathCameraController> deathCam;
    Vector3 headRestPosition_, headRestAngles_;
};

}  // namespace game
