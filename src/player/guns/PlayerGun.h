#pragma once
#include "player/guns/AutoGun.h"

namespace engine {
class ParticleSystem;
}

namespace game {

/// Base of the guns on the player's side. The firing ring decides when they shoot.
class PlayerGun : public AutoGun {
public:
    std::vector<Ref<ParticleSystem>> muzzleSystems;
    int gunLevel = 1;  // a main gun replaces only those of its own or a lower level
    bool isMainGun = true;
    bool wingCatMuzzleFlash = false;                 // each shot plays every muzzle flash
    int GunType = 0;                                 // for the sound of the firing loop
    std::vector<Ref<SceneObject>> firingTransforms;  // one bullet leaves each

    void activateShooting(bool canShoot) override;
    void stop() override;
    void restart() override;
    Routine zoomly() override { return fireFromAnywhere(); }
    void shootBullet() override;
    void created() override;

    /// One shot for the firing ring.
    void shootSequenceBullet(float bulletsPerSecond);
    void activateMuzzleFlash(bool active);
    void activateWingCatMuzzleFlash();

protected:
    static inline const std::string owner = "player";  // of all bullets of this side

    /// A bullet that steers at the target, if there is one.
    void launchMissile(float damage, const Ref<SceneObject>& target, const std::string& firedBy = owner);
    static void playWhole(ParticleSystem& system);

private:
    Routine flashMuzzle();
    Routine hideMuzzle(Ref<ParticleSystem> system);

    bool waitingToStop = false;  // a muzzle is about to be hidden
    float muzzleCountdown = 0;   // seconds the flash still stays on
    bool muzzleIsFlashing = false;
};

}  // namespace game
