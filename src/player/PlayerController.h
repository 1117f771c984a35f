#pragma once
#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "world/SoundEventType.h"

namespace engine {
class Collider;
class Material;
class ParticleSystem;
}

namespace game {

class AudioSourceController;
class Command;
class DeathCameraController;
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
    Ref<Health> playerHealth;
    Ref<GunBattery> guns;
    Ref<SaturnMissiles> saturnMissiles;
    Ref<ParticleSystem> touchUpParticlesBuild, touchUpParticlesMax;  // the charge, growing and full
    Ref<ParticleSystem> weaponUpgrade, wingcatUpgrade, collectibleUpgrade, objectiveUpgrade;
    Ref<ParticleSystem> mainExplosion;
    SoundEventType explosionSound = SoundEventType::explosionPlayer;
    std::vector<Ref<ShipMount>> allShipMounts;
    Ref<Material> regularMaterial, goldMaterial, flashMaterial;
    Ref<SceneObject> goldSparkles;
    Ref<ExtraLifeControl> extraLifeControl;
    Curve pitchVsVelocity;
    float killSoundWeight = 0, killMinRange = 0, killMaxRange = 100;
    float minFlavourInterval = 5, maxFlavourInterval = 15;  // seconds
    float deathPhotoDelay = 0.45f, deathPhotoDelayRandomness = 0.15f;
    Curve headPopCurve;
    Ref<SceneObject> headDeathDestination;

    // --- Its state, read and written by others
    std::string currentCharacterID;      // with "_gold" for a gold pilot
    std::string currentCharacterBaseID;  // without it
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
    /// Invulnerable and flashing. The protection ends when the last who asked for it is done.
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
    int protectors_ = 0;
    Ref<AudioSourceController> loopController;
    RoutineHandle flavorSoundPlayer;
    Ref<DeathCameraController> deathCam;
    Vector3 headRestPosition_, headRestAngles_;
};

}  // namespace game
