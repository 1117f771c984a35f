/*
 * Fires the slots of a ring in turn and manages which guns stand in them. canShoot starts or stops
 * the firing routine and its sound. setGunLevelNormal fills the ring with the base loadout, and
 * activateGuns adds weapons by key, replacing main guns or joining side guns to a slot. The kinds
 * of main gun added decide which firing sound plays, and changes to the ring are passed on to the
 * cockpit.
 */
#include "player/battery/GunBattery.h"

#include <algorithm>

#include "config/LootDropTableController.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/battery/UpgradeController.h"
#include "player/guns/PlayerGun.h"
#include "screens/cockpit/CockpitGunBattery.h"
#include "world/sound/AudioSourceController.h"
#include "world/sound/SoundController.h"

namespace game {

RECORD(GunLoopItem) {
    FIELD(gunType);
    FIELD(gunLoopClip);
    FIELD(gunTypesForClip);
}

COMPONENT(GunBattery) {
    FIELD(guns);
    FIELD(startingSequence);
    FIELD(gunLoops);
    FIELD_NAMING(sideAlongAutoUpgradeTable, "loot table");
    FIELD(bulletsPerSecond);
    FIELD(startingSequenceLength);
    FIELD(dummyGun);
}

void GunBattery::created() {
    // The ring gets its length here; later code changes what is in the slots, not their number.
    firingSequence.resize(std::size_t(startingSequenceLength));
    if (guns.empty()) throw std::runtime_error("it has no guns");
    // Only the ordinary gun is made now. The others are made when first needed.
    guns[0].initGun(object());
    defaultGun = guns[0].gun;
    currentGunLoop = defaultGunLoop();
}

// --- Firing

void GunBattery::canShoot(bool shoots) {
    // Ends a firing routine that already runs, so that a repeated call does not fire the ring
    // twice as fast.
    stopAll();
    if (shoots) {
        startGunLoop();
        firing_ = run(fireInTurn());
    } else {
        endGunLoop();
    }
}

// With 12 slots a second each waits 1/12 second, so a ring of 10 takes about 0.83 seconds.
// firingIndex outlives the routine: firing resumes at the next slot unless setGunLevelNormal has
// set it back.
Routine GunBattery::fireInTurn() {
    while (!firingSequence.empty() && bulletsPerSecond > 0) {
        if (firingIndex >= int(firingSequence.size())) firingIndex = 0;
        firingSequence[std::size_t(firingIndex++)].shoot(bulletsPerSecond);
        co_await secondsOfPlay(1 / bulletsPerSecond);
    }
    ZDebug::Log("NOTHING IN THE FIRING SEQUENCE. BAILING!");
}

void GunBattery::startGunLoop() {
    if (currentGunSource) currentGunSource->stopSource();
    // Unarmed ships get no sound, and the empty source tells addGunIntoSequence to start it with
    // the first real gun.
    currentGunSource = isArmed() ? SoundController::playSoundEvent(currentGunLoop) : nullptr;
}

// A dummy main gun does not count, but any side gun does.
bool GunBattery::isArmed() const {
    return std::ranges::any_of(firingSequence, [this](const FiringSequenceItem& slot) {
        return !slot.guns.empty() || (slot.mainGun && slot.mainGun != dummyGun);
    });
}

void GunBattery::endGunLoop() {
    if (currentGunSource) currentGunSource->stopSource();
    currentGunSource = nullptr;
    if (const Ref<CockpitGunBattery> cockpit = CockpitGunBattery::shown()) cockpit->StopFiring();
}

void GunBattery::playerDeath() {
    deactivateAllGuns();
    endGunLoop();
    stopAll();
}

void GunBattery::deactivateAllGuns() {
    for (WeaponPowerupGun& weapon : guns) weapon.deactivate();
}

void GunBattery::restartAllGuns() {
    for (WeaponPowerupGun& weapon : guns) weapon.reset();
}

// --- What is in the ring

void GunBattery::setGunLevelNormal() {
    // Modifiers applied earlier in this frame may have added guns, which a revert now would throw
    // out again.
    if (UpgradeController::instance()->lastModifierUpgradeFrame == Time::frame) {
        ZDebug::Log("[GUN BATTERY] Aborting revert to base loadout - modifiers were applied this frame");
        return;
    }
    ZDebug::Log("[GUN BATTERY] revert to base loadout");
    const Ref<PlayerGun> base = defaultGunToUse();
    deactivateAllGuns();
    for (std::size_t i = 0; i < firingSequence.size(); ++i) {
        FiringSequenceItem& slot = firingSequence[i];
        slot.clear();
        // Every slot first gets the base gun. A starting main gun then replaces it, while a side
        // gun joins it. With one of each in startingSequence, slot 0 has the new main gun alone,
        // slot 1 the base gun and the side gun, and the rest only the base gun.
        slot.setMainGun(base);
        if (i >= startingSequence.size()) continue;
        WeaponPowerupGun& weapon = startingSequence[i];
        if (!weapon.gun) weapon.initGun(object());
        if (weapon.gun->isMainGun)
            slot.setMainGun(weapon.gun);
        else
            slot.addGun(weapon.gun);
    }
    firingIndex = 0;
    gunAddIndex = 0;
    currentGunLoop = defaultGunLoop();
    // The counts start over too, so a special firing sound has to be reached again.
    for (GunLoopItem& loop : gunLoops) loop.gunTypeCount = 0;
    showInCockpit();
}

Ref<PlayerGun> GunBattery::defaultGunToUse() const {
    const Ref<DailyMissionController> missions = DailyMissionController::instance();
    const bool hasNoGuns = missions && (missions->ModifierIsActive(GameModifier::GUN_NONE) ||
                                        missions->ModifierIsActive(GameModifier::GUN_NONE_TO_START));
    return hasNoGuns ? dummyGun : defaultGun;
}

// Entries may share a key; each match takes its own turn at finding a slot.
void GunBattery::activateGuns(const std::string& key, bool mayChangeToSideGun) {
    for (std::size_t i = 1; i < guns.size(); ++i) {  // the ordinary gun comes by itself
        if (!SystemHelper::stringsMatch(guns[i].powerupKey, key)) continue;
        if (!guns[i].gun) guns[i].initGun(object());
        addGunIntoSequence(*guns[i].gun, mayChangeToSideGun);
    }
}

void GunBattery::addGunIntoSequence(PlayerGun& gun, bool mayChangeToSideGun) {
    const int index = addIndexForGun(gun);
    // A main gun finds no slot when each one tried already holds it or a better one. The pick-up
    // then becomes a weapon from the loot table; that call passes false, so a second failure ends
    // there instead of drawing again.
    if (index < 0) {
        if (mayChangeToSideGun) addAutoChangeUpgrade();
        return;
    }
    FiringSequenceItem& slot = firingSequence[std::size_t(index)];
    if (gun.isMainGun) {
        slot.setMainGun(gun);
        manageDefaultShootLoop(gun.GunType);
    } else {
        slot.addGun(gun);
    }
    if (firing_.isRunning() && !currentGunSource) startGunLoop();  // the first gun of a ship that had none
    showInCockpit();
}

// Steps of 3 round 10 spread the guns out: from 0 the order is 3, 6, 9, 2, 5, 8, 1, 4, 7, 0. As 3
// and 10 share no factor, ten tries meet each number once, and numbers beyond a shorter ring are
// skipped. A side gun takes the first slot that exists. The place is remembered for the next gun,
// and a failed search ends where it began.
int GunBattery::addIndexForGun(const PlayerGun& gun) {
    for (int tries = 0; tries < kSlots; ++tries) {
        gunAddIndex = (gunAddIndex + kSlotsToNextGun) % kSlots;
        if (gunAddIndex >= int(firingSequence.size())) continue;
        const FiringSequenceItem& slot = firingSequence[std::size_t(gunAddIndex)];
        if (!gun.isMainGun || (!slot.isBetterThan(gun) && !slot.isTheSameGun(gun))) return gunAddIndex;
    }
    return -1;
}

void GunBattery::addAutoChangeUpgrade() {
    ZDebug::Log("[GUN BATTERY] Serquence Full: Auto-change powerup to side-along");
    activateGuns(LootDropTableController::instance().dropLoot(sideAlongAutoUpgradeTable), false);
}

void GunBattery::manageDefaultShootLoop(int gunType) {
    for (GunLoopItem& loop : gunLoops) {
        // The count rises only for the matching type. With gunTypesForClip at 3, the third main
        // gun of that type changes the sound. If several entries have reached their number, the
        // last in the list wins.
        if (loop.gunType != gunType || ++loop.gunTypeCount < loop.gunTypesForClip) continue;
        currentGunLoop = loop.gunLoopClip;
        // A playing loop is restarted to change its sound; otherwise the choice waits for the next
        // startGunLoop.
        if (currentGunSource) startGunLoop();
    }
}

SoundEventType GunBattery::defaultGunLoop() const {
    return gunLoops.empty() ? SoundEventType::none : gunLoops[0].gunLoopClip;
}

int GunBattery::shotsInARound() const {
    int shots = 0;
    const auto count = [&shots](const Ref<PlayerGun>& gun) {
        // A gun without firing transforms still counts as one shot: a main gun with 2 and a side
        // gun with none make 3.
        if (gun) shots += std::max(1, int(gun->firingTransforms.size()));
    };
    for (const FiringSequenceItem& slot : firingSequence) {
        count(slot.mainGun);
        std::ranges::for_each(slot.guns, count);
    }
    return shots;
}

// Weapons whose gun has not been made yet are passed over, and if several entries hold the gun,
// the last key is returned.
std::string GunBattery::whichGunAmI(const Ref<PlayerGun>& gun) const {
    std::string key;
    for (const WeaponPowerupGun& weapon : guns)
        if (weapon.gun && weapon.gun == gun) key = weapon.powerupKey;
    return key;
}

void GunBattery::showInCockpit() const {
    if (const Ref<CockpitGunBattery> cockpit = CockpitGunBattery::shown()) cockpit->SetFiringSequence(firingSequence);
}

}  // namespace game
