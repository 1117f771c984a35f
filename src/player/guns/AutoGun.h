#pragma once
#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace game {

class Bullet;
class PlayerGun;

/// Base of every gun, the player's and the enemies': fires pooled bullets by itself, with a delay that may vary.
class AutoGun : public Component {
public:
    Ref<Bullet> bulletBlueprint;
    Ref<Bullet> redBulletBlueprint;  // for the pilots' ability that makes some bullets stronger
    bool customDamage = false;       // keeps its own damage when the ring activates it
    float bulletDamage = 1;
    float bulletSpeed = -1;  // below 0.01 the gun does not fire
    float initialShotDelay = 0, shotDelay = 0;
    bool randomShotTweakage = false;
    float randomTweakagePercent = 0.15f;  // a fraction
    SoundEventType shootSound = SoundEventType::none;
    float soundPlayPercentage = 1;  // a fraction
    Ref<SceneObject> announcesTo;   // hears `gunWillShoot` shortly before each shot of the gun's own beat

    virtual void gunWillPowerdown(float /*seconds*/) {}
    virtual void activateShooting(bool canShoot);
    virtual void stop();
    virtual void restart();
    virtual Routine zoomly();
    virtual void shootOnce();
    virtual void shootBullet();
    virtual void handleSoundEvent();

    float calculateShotDelay();
    bool increaseBulletDamage();
    float newBulletDamage() const { return bulletDamage * 2; }
    float increasedSpecialWeaponDamage(const Ref<PlayerGun>& gun);

    bool canShoot = true;
    bool isShooting = false;
    std::string enemyID;  // whose bullets these are

protected:
    using Component::stop;

    /// Seconds before the first shot and between the later ones.
    struct Delays {
        float first, next;
    };
    /// The delays as a faster game and chance have them. They hold until the next `restart`.
    Delays chooseDelays(float baseDelay) const;
    /// How guns of the player's side fire by themselves: from anywhere, at their own pace whatever the difficulty.
    Routine fireFromAnywhere();
    Routine announceShot(float wait);
    static bool gameIsPaused();
    /// One bullet, straight ahead.
    void fire(const Ref<Bullet>& bulletTemplate);
    /// Each shot is heard, while `handleSoundEvent` leaves that to chance.
    void playShootSound();

    double lastShotTime = -1;
    int numberToFireRedBullet = 0;  // every how many bullets one is red; 0 is not yet worked out
    int countOfBulletsFired = 0;
};

}  // namespace game
