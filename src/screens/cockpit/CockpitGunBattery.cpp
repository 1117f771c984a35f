/*
 * Draws the firing ring as a list of slots and marks the one that fires. `SetFiringSequence` gives
 * each ring item a slot, writes its text and, when `lampStep` is set, groups equal names into
 * rows. `Fire` then finds the slot by the item's address, moves the cursor there and colours it,
 * and `StopFiring` takes the colour back. The sequence must therefore be set before `Fire` can
 * show anything.
 */
#include "screens/cockpit/CockpitGunBattery.h"

#include <algorithm>

#include "engine/core/Text.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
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
    FIELD(lampStep);
    FIELD(tallestRow);
    FIELD(roomForRows);
}

namespace {

std::string nameOf(const PlayerGun& gun) {
    const std::string name = replaced(gun.object().name, "(Clone)", "");
    // When the lookup gives no text, the object's own name without "(Clone)" is shown, so a gun
    // does not appear nameless.
    const std::string text = LocalizationController::stringForKey("GUN_" + name);
    return text.empty() ? name : text;
}

/// As "gun [side gun,side gun]".
std::string namesOf(const FiringSequenceItem& item) {
    // A main gun A with side guns B and C gives "A [B,C]". With no side guns the brackets are left
    // out.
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
        // The key is the address of the element in the caller's vector. A copy of the item, or a
        // vector that has since moved its elements, no longer matches. Items beyond the number of
        // slots get no entry and are not drawn.
        if (isUsed) slotsByGun[&firingSequence[i]] = gunSlots[i];
        gunSlots[i]->label->text = isUsed ? textFor(firingSequence[i]) : "";
        gunSlots[i]->background->color = isUsed ? usedColor : unusedColor;
    }
    // Has to follow the loop, since rows are formed from the label texts just written.
    if (lampStep > 0) sortIntoRows();
    if (const Ref<CockpitSpecialWeapons> lamps = findComponent<CockpitSpecialWeapons>())
        lamps->SetFiringSequence(firingSequence);
}

/// Rows have room for the main guns. What fires beside them has its lamps below, at `CockpitSpecialWeapons`.
std::string CockpitGunBattery::textFor(const FiringSequenceItem& item) const {
    // An item without a main gun still lists its side guns in row mode, because its row would
    // otherwise have no name.
    return lampStep > 0 && item.mainGun ? nameOf(*item.mainGun) : namesOf(item);
}

/// Ten times the same name would tell nothing: each is written once, before the lamps of all its slots.
void CockpitGunBattery::sortIntoRows() {
    std::vector<std::string> names;
    std::vector<int> lamps;
    std::vector<std::size_t> rows;
    for (const Ref<CockpitGunSlot>& slot : gunSlots) {
        // Rows are numbered by first appearance. Slots reading A, B, A get rows 0, 1, 0. Unused
        // slots all have empty text and so share one row.
        const auto row = std::size_t(std::ranges::find(names, slot->label->text) - names.begin());
        if (row == names.size()) names.push_back(slot->label->text), lamps.push_back(0);
        rows.push_back(row);
    }
    // Rows shrink only when they would not fit. With 100 units of room and a tallest row of 40,
    // two rows are 40 high, but four are 25.
    const float height = std::min(tallestRow, roomForRows / float(names.size()));
    for (std::size_t i = 0; i < gunSlots.size(); ++i) {
        const int lamp = lamps[rows[i]]++;
        gunSlots[i]->label->setEnabled(lamp == 0);
        // Centres the rows on zero, the first on top. Two rows of height 40 lie at 20 and -20,
        // three at 40, 0 and -40.
        const float y = (float(names.size() - 1) / 2 - float(rows[i])) * height;
        gunSlots[i]->object().component<WidgetRect>()->setAnchoredPosition({lampStep * float(lamp), y});
        gunSlots[i]->label->object().component<WidgetRect>()->setHeight(height);
    }
}

void CockpitGunBattery::Clear() {
    lastFired = nullptr;
    SetFiringSequence({});
    // Placed last because setting the empty sequence may have moved the slots. At least one slot
    // must exist.
    cursor->setPosition(gunSlots.front()->cursorPos->position());
}

void CockpitGunBattery::Fire(const FiringSequenceItem& gun) {
    // The previous slot is put out before the search, so an item without a slot leaves no lamp
    // lit.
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
