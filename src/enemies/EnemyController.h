#pragma once
#include <string>

#include "foundation/pools/ActorThatPools.h"

namespace engine {
class BoxCollider;
class Material;
class MeshRenderer;
}  // namespace engine

namespace game {

class AudioSourceController;
class AutoGun;
class EnemyDeathHandler;
class EnemyHitAction;
class ModelSwapAnimation;
class Movement;
class PowerupController;
class SecondaryMovement;
class VJFloaty;

/// Every enemy: comes from a pool, flies in, fires when it is in the play area, takes hits, dies or leaves.
class EnemyController : public ActorThatPools {
public:
    // --- What every frame looks at stands first, where it is fetched ahead
    bool killed = false;
    Ref<Movement> mover;
    Ref<SceneObject> geometry;      // what is seen; knockbacks push it off the course
    Ref<BoxCollider> mainCollider;  // what bullets hit

    // --- Set on the blueprint
    std::vector<Ref<AutoGun>> guns;
    Ref<VJFloaty> floaty;                    // found below it when not set
    Ref<ModelSwapAnimation> modelAnimation;  // on the same object when not set
    std::vector<Ref<SceneObject>> explosionTemplates;
    Ref<SceneObject> healingEffect;
    Ref<Material> replaceMaterial, flashMaterial;
    Ref<EnemyHitAction> hitHandler;
    Ref<EnemyDeathHandler> deathHandler;
    bool causeKnockbackOnDeath = false;
    float knockbackPower = 2, knockbackDamage = 0;
    float offCourseVectorHack = 1;  // a factor for every push
    Ref<SceneObject> shadow;
    bool hasShadow = true;
    float shadowDistance = 2;
    bool shouldUpdateColliderAutomatically = true;
    float minFlavourInterval = 5, maxFlavourInterval = 15;  // seconds
    bool canTakeDamage = true;

    // --- Its state, read by others
    std::string enemyID;     // a spawn point sets it; the members of a fleet have it from the blueprint
    std::string spawnPoint;  // the name of where it came from
    int scoreValue = 1;
    float health = 1, maxhealth = 1;
    bool isBoss = false;
    bool shouldDropPowerup = false;
    bool belongsToFleet = false;  // it came from no pool, and waits switched off for the fleet's next flight
    Ref<SecondaryMovement> secondaryMover;

    void created() override;
    void update() override;
    void contactBegan(Collider& other) override;
    void drawGizmos();
    void OnEnterPool(ActorObjectPool& pool) override;
    void OnExitPool(ActorObjectPool& pool) override;

    /// Begins a new life. Called by the spawn point after `setDormant(false)`.
    virtual void reset();
    /// Less than 0 heals.
    virtual void takeDamage(float damage);
    /// A dormant one waits for its turn: unseen, unarmed and harmless.
    void setDormant(bool dormant);

    void turnOnGuns(float bulletSpeed);
    void deactivateGuns();
    void singleShot(float bulletSpeed);
    /// A factor, not a time.
    void setInitialShotDelayOnGuns(float factor);

    void die();
    void cull();
    void defaultDeath();
    void explodeMe();
    void vanish();         // nobody sees it or runs into it; its effects go on
    void completeDeath();  // back to the pool

    void knockbackFromPosition(const Vector3& source, float power, float propagationSpeed, float damage);
    void setOffcoursePosition(const Vector3& point);
    void resetOffCourseVector();

    /// The enemy's own mover makes way for one of that type, until the enemy goes back to its pool.
    Movement& lendMover(const TypeInfo& type);

    bool canBeTargeted() const;
    void enableCollisions(bool enabled);
    void forceCollisionOverride(bool canBeHit);

    void connectSecondaryMovement(const Ref<SecondaryMovement>& movement);
    void enteredMovementZone();

    // --- For bosses that change their looks
    void attachGeometry(const Ref<SceneObject>& blueprint);
    void addModel(const Ref<SceneObject>& model);
    void destroyModels();
    void moveModelsToPosition(const Vector3& localPosition);
    Bounds autoSizeCollider(float sizeFactor);
    void updateCollider() { autoSizeCollider(0.8f); }
    void changeMaterial(const Ref<Material>& material);
    /// From now on, what is done to its material does not show on others of its kind.
    void takeOwnMaterial();

    void startFlavorSounds();
    void stopFlavorSounds();
    void playFlavorSound(bool repeat);
    void startLoopSounds();
    void stopLoopSounds();
    void cleanupSounds();

protected:
    void flee();
    void gameIsOver();
    void playerGoesOn();
    void takeBackOwnMover();
    void prepareShadow();
    void takeTypeValues();
    void willDropPowerup();
    void moveToCockpitLayer();
    void easeOffCourse();
    void reportEmptyGunSlot();
    void blink();
    void showHealing();
    void cleanUpForDeath();
    void leave();
    static Routine showDeath(Ref<EnemyController> enemy, Vector3 place, bool polymorphed);
    void explodeAt(const Vector3& position);
    void polymorphAt(const Vector3& position);

    std::vector<float> firstShotDelays_;  // of the guns, as the blueprint has them
    Ref<Movement> ownMover_;
    Ref<Material> normalMaterial;
    Ref<PowerupController> powerups;
    Ref<SceneObject> targetReticule;
    Ref<AudioSourceController> loopController;
    RoutineHandle flavorSoundPlayer;
    Vector3 offCourseVector;
    Vector3 parkPosition{0, 100, 0};
    bool playedAppearSound = false, playedKillSound = false;
    bool hitByBrivaneMagicMissile = false;
    bool gunsNeedActivation = false;
    float gunBulletSpeed = 0;
    bool canBeHit = false;
    double lastBlink_ = -1;  // in play time
    bool isOutOfPool_ = false, isObserving_ = false, isDormant_ = false;
    std::vector<Ref<MeshRenderer>> renderers;
};

}  // namespace game
