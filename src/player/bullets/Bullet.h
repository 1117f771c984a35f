#pragma once
#include "foundation/pools/ActorThatPools.h"
#include "world/sound/SoundEventType.h"

namespace engine {
class Collider;
class ParticleSystem;
}  // namespace engine

namespace game {

class BulletDestructor;
class ModelSwapAnimation;
class Movement;

/// A projectile of anyone. It flies until it hits something or leaves the screen, and then waits to be pooled.
/// Whoever is hit looks at `isExploded`, calls `explode` with its own object, and then reads `damage`.
class Bullet : public ActorThatPools {
public:
    // --- What every frame looks at stands first, where it is fetched ahead
    Movement* mover = nullptr;  // on the same object, for all its life
    bool sliceTime = false;     // bounds are tested every second frame
    bool isExploded = false;

    // --- Set on the blueprint
    Ref<SceneObject> bullet;                              // the visible body
    std::vector<Ref<ParticleSystem>> explosionParticles;  // one of them plays
    SoundEventType bulletHitSoundEvent = SoundEventType::none;
    float explostionTimeToLive = 2;  // seconds from the hit to the end of its particles
    float damage = 1;
    bool billboardSprite = false;

    virtual void bulletDidShoot() {}
    virtual void reset();
    /// Disables this component, and so its frame calls, until the next `reset`.
    virtual void explode(const Ref<SceneObject>& hitObject);
    void update() override;
    virtual void playerHasDied() {}

    void setBulletSpeed(float speed);
    void setDirection(SceneObject& gunTransform);
    void resetExplosionParticles();
    void cull();
    void cleanUp();

    void created() override;
    void start() override;

    bool needsCull = false;
    std::string firedBy;           // "player", or the id of the enemy whose gun it was
    Ref<SceneObject> myHitObject;  // what a beam touched last
    Ref<SceneObject> originalGunTransform;

protected:
    // --- What explosions consist of, for bullets that explode in their own way
    /// The bullet counts as exploded, and gets no more frame calls; its routines go on.
    void stopFlying();
    /// One of its particle systems, by chance; where it is, or at what was hit.
    void playExplosion(const Ref<SceneObject>& place = {});
    void cleanUpAfter(float seconds);  // the earliest request holds; `reset` withdraws it
    void playHitSound();
    void enableCollider(bool enabled);

    Ref<BulletDestructor> destructor;
    Ref<Collider> myCollider;
    Ref<ModelSwapAnimation> swapper;

private:
    Movement& findMover();
    void removeRoll(const Quaternion& turn);

    bool isInFlight_ = false;
};

}  // namespace game
