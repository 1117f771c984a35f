/*
 * Holds the guns of one slot: at most one main gun and a list of side guns. A shot goes to the
 * main gun, then to the side guns, and last to the cockpit's display if that is shown.
 */
#include "player/battery/FiringSequenceItem.h"

#include "player/guns/PlayerGun.h"
#include "screens/cockpit/CockpitGunBattery.h"

namespace game {

void FiringSequenceItem::shoot(float bulletsPerSecond) const {
    if (mainGun) mainGun->shootSequenceBullet(bulletsPerSecond);
    for (const Ref<PlayerGun>& gun : guns) gun->shootSequenceBullet(bulletsPerSecond);
    if (const Ref<CockpitGunBattery> cockpit = CockpitGunBattery::shown()) cockpit->Fire(*this);
}

bool FiringSequenceItem::isBetterThan(const PlayerGun& gun) const {
    // A slot without a main gun is not better, nor is one of equal level, so both can be taken
    // over.
    return mainGun && mainGun->gunLevel > gun.gunLevel;
}

// Compares the gun object itself, not its type or level.
bool FiringSequenceItem::isTheSameGun(const PlayerGun& gun) const { return mainGun == &gun; }

void FiringSequenceItem::clear() {
    mainGun = nullptr;
    guns.clear();
}

std::string FiringSequenceItem::description() const {
    std::string text = mainGun ? mainGun->object().name : "";
    for (std::size_t i = 0; i < guns.size(); ++i) text += (i == 0 ? " [" : ",") + guns[i]->object().name;
    return guns.empty() ? text : text + "]";
}

}  // namespace game
