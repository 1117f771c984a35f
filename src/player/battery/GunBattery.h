#pragma once
#include <string>
#include <vector>

#include "player/battery/FiringSequenceItem.h"
#include "player/guns/WeaponPowerupGun.h"
#include "world/sound/SoundEventType.h"

namespace game {

class AudioSourceController;

/// The sound of the firing loop once there are enough main guns of a kind.
struct GunLoopItem {
    int gunType = 0;
    SoundEventType gunLoopClip = SoundEventType::none;
    int gunTypesForClip = 0;
    int gunTypeCount = 0;  // since the last start
};

/// The ship's guns fire in turn, one slot of a ring after the other. A better weapon takes more slots.
class GunBattery : public Component {
public:
    std::vector<WeaponPowerupGun> guns;              // all weapons there are; the first is the ordinary one
    std::vector<WeaponPowerupGun> startingSequence;  // what is in the first slots when a run begins
    std::vector<GunLoopItem> gunLoops;               // the first one is the ordinary sound
    std::string sideAlongAutoUpgradeTable = "auto_upgrade_weapon_table";
    float bulletsPerSecond = 12;  // slots
    int startingSequenceLength = 10;
    Ref<PlayerGun> dummyGun;  // for missions without guns

    void created() override;

    void canShoot(bool shoots);
    /// Back to what a run begins with.
    void setGunLevelNormal();
    /// Every weapon of that name goes into the ring.
    void activateGunWithName(const std::string& key) { activateGuns(key, true); }
    void activateSpecialGunWithName(const std::string& key) { activateGunWithName(key); }
    void playerDeath();
    void startGunLoop();
    void endGunLoop();
    void deactivateAllGuns();
    void restartAllGuns();
    /// Empty for a gun that is none of these.
    std::string whichGunAmI(const Ref<PlayerGun>& gun) const;
    Ref<PlayerGun> defaultGunToUse() const;
    /// How many bullets leave the ship while each slot fires once.
    int shotsInARound() const;
    void showInCockpit() const;

    std::vector<FiringSequenceItem> firingSequence;  // the ring
    Ref<AudioSourceController> currentGunSource;     // the sound of the firing loop, while it plays

private:
    static constexpr int kSlots = 10, kSlotsToNextGun = 3;

    Routine fireInTurn();
    bool isArmed() const;
    void activateGuns(const std::string& key, bool mayChangeToSideGun);
    void addGunIntoSequence(PlayerGun& gun, bool mayChangeToSideGun);
    int addIndexForGun(const PlayerGun& gun);
    void addAutoChangeUpgrade();
    void manageDefaultShootLoop(int gunType);
    SoundEventType defaultGunLoop() const;

    SoundEventType currentGunLoop = SoundEventType::none;
    Ref<PlayerGun> defaultGun;
    RoutineHandle firing_;
    int firingIndex = 0;  // the next slot to fire
    int gunAddIndex = 0;  // where the last gun was put
};

}  // namespace game
