#include "screens/cockpit/CockpitGunBattery.h"

#include "engine/core/Text.h"
#include "engine/interface/Label.h"
#include "player/battery/FiringSequenceItem.h"
#include "player/guns/PlayerGun.h"
#include "screens/cockpit/Cockpit.h"
#include "screens/cockpit/CockpitGunSlot.h"
#include "screens/cockpit/CockpitSpecialWeapons.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(CockpitGunBattery) {
    FIELD(gunSlots);
    FIELD(cursor);
    FIELD(firingColor);
    FIELD(usedColor);
    FIELD(unusedColor);
}

namespace {

std::string nameOf(const PlayerGun& gun) {
    const std::string name = replaced(gun.object().name, "(Clone)", "");
    const std::string text = LocalizationController::stringForKey("GUN_" + name);
    return text.empty() ? name : text;
}

/// As "gun [side gun,side gun]".
std::string namesOf(const FiringSequenceItem& item) {
    std::string text = item.mainGun ? nameOf(*item.mainGun) : "";
    for (std::size_t i = 0; i < item.guns.size(); ++i) text += (i == 0 ? " [" : ",") + nameOf(*item.guns[i]);
    return item.guns.empty() ? text : text + "]";
}

}  // namespace

Ref<CockpitGunBattery> CockpitGunBattery::shown() { return *Cockpit::visible ? instance() : nullptr; }

void CockpitGunBattery::SetFiringSequence(const std::vector<FiringSequenceItem>& firingSequence) {
    slotsByGun.clear();
    for (std::size_t i = 0; i < gunSlots.size(); ++i) {
        const bool isUsed = i < firingSequence.size();
        if (isUsed) slotsByGun[&firingSequence[i]] = gunSlots[i];
        gunSlots[i]->label->text = isUsed ? namesOf(firingSequence[i]) : "";
        gunSlots[i]->background->color = isUsed ? usedColor : unusedColor;
    }
    if (const Ref<CockpitSpecialWeapons> lamps = findComponent<CockpitSpecialWeapons>())
        lamps->SetFiringSequence(firingSequence);
}

void CockpitGunBattery::Clear() {
    lastFired = nullptr;
    SetFiringSequence({});
    cursor->setPosition(gunSlots.front()->cursorPos->position());
}

void CockpitGunBattery::Fire(const FiringSequenceItem& gun) {
    StopFiring();
    const auto slot = slotsByGun.find(&gun);
    if (slot == slotsByGun.end()) return;
    lastFired = slot->second;
    cursor->setPosition(lastFired->cursorPos->position());
    lastFired->background->color = firingColor;
}

void CockpitGunBattery::StopFiring() {
    if (lastFired) lastFired->background->color = usedColor;
    lastFired = nullptr;
}

}  // namespace game
