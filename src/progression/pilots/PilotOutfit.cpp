#include "progression/pilots/PilotOutfit.h"

#include <algorithm>
#include <limits>

#include "config/EnvironmentController.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "store/EconomyController.h"

namespace game {

namespace {

constexpr int kAll = std::numeric_limits<int>::max();
constexpr int kLandscapeLevel = 4;
constexpr const char* kSeenLevelKey = "_seenLevel";

/// The slots of the abilities count from 0; what is below 0 is no ability.
int slotOf(OutfitPart part) { return int(part) - int(OutfitPart::abilityOne); }
OutfitPart partOf(int slot) { return OutfitPart(int(OutfitPart::abilityOne) + slot); }
bool holds(const PilotOutfit::Keys& keys, const std::string& key) { return std::ranges::count(keys, key) > 0; }
VerticalProgressionController& levels() { return *VerticalProgressionController::instance(); }

}  // namespace

// --- What the levels bring

int PilotOutfit::openingLevel(OutfitPart part) const {
    switch (part) {
        case OutfitPart::abilityOne:
            return 1;
        case OutfitPart::plane:
            return 2;
        case OutfitPart::abilityTwo:
            return 3;
        case OutfitPart::landscape:
            return pilot_.canCycleTerrain ? 0 : kLandscapeLevel;
        case OutfitPart::abilityThree:
            return 5;
    }
    return 0;
}

bool PilotOutfit::isOpen(OutfitPart part) const {
    const int level = openingLevel(part);
    return level > 0 && pilot_.level >= level;
}

std::optional<OutfitPart> PilotOutfit::partOfLevel() const {
    for (const OutfitPart part : kParts)
        if (pilot_.level > 0 && openingLevel(part) == pilot_.level) return part;
    if (pilot_.level == kLandscapeLevel)
        return OutfitPart::plane;  // a pilot who changes landscapes by himself gets more planes
    return {};
}

void PilotOutfit::complete() {
    for (const OutfitPart part : kParts) {
        if (!isOpen(part)) continue;
        if (!isDrawn(part)) draw(part);
        if (!chosen(part).empty()) continue;
        if (const Keys offered = offers(part); !offered.empty())
            pilot_.changeAbilitySlot(slotOf(part), offered.front());
    }
}

void PilotOutfit::takeLevel() {
    complete();
    const std::optional<OutfitPart> part = partOfLevel();
    if (part && openingLevel(*part) != pilot_.level) draw(*part);
}

bool PilotOutfit::hasNews() const {
    return pilot_.level > EconomyController::playerIntForKey(pilot_.characterID + kSeenLevelKey);
}

void PilotOutfit::newsIsSeen() {
    EconomyController::setPlayerIntForKey(pilot_.characterID + kSeenLevelKey, pilot_.level);
}

// --- Choosing

const std::string& PilotOutfit::chosen(OutfitPart part) const {
    if (part == OutfitPart::plane) return pilot_.shipKey;
    return part == OutfitPart::landscape ? pilot_.terrainKey : pilot_.abilitySlot(slotOf(part));
}

auto PilotOutfit::offers(OutfitPart part) const -> Keys {
    const bool isPlane = part == OutfitPart::plane;
    Keys keys = slotOf(part) >= 0 ? abilitiesOfSlot(slotOf(part))
                : isPlane         ? pilot_.selectableShipKeys
                                  : pilot_.selectableTerrainKeys;
    if (slotOf(part) < 0 && keys.empty()) keys = {isPlane ? pilot_.defaultShipKey : pilot_.defaultTerrainKey};
    if (!chosen(part).empty() && !holds(keys, chosen(part))) keys.push_back(chosen(part));
    return keys;
}

void PilotOutfit::choose(OutfitPart part, const std::string& key) {
    if (!isOpen(part) || !holds(offers(part), key)) return;
    if (part == OutfitPart::plane)
        pilot_.changeShip(key);
    else if (part == OutfitPart::landscape)
        pilot_.changeTerrain(key);
    else
        pilot_.changeAbilitySlot(slotOf(part), key);
    wear(part);
}

/// In flight and after a crash nothing changes before the hangar.
void PilotOutfit::wear(OutfitPart part) const {
    const GameController& game = *GameController::instance();
    const Ref<PlayerController> ship = game.player;
    if (!ship || ship->currentCharacterBaseID != pilot_.characterID || ship->isDead || game.playerIsActive) return;
    if (slotOf(part) >= 0)
        levels().setupAbilities();
    else
        SpecialCharacterController::instance()->wearOutfit(pilot_);
}

// --- Lists by chance

/// Before anything was drawn, the pilot has the abilities that his line names. Those are no lists to choose from.
bool PilotOutfit::isDrawn(OutfitPart part) const {
    if (part == OutfitPart::plane) return !pilot_.selectableShipKeys.empty();
    if (part == OutfitPart::landscape) return !pilot_.selectableTerrainKeys.empty();
    return pilot_.selectableAbilityKeys != pilot_.ownAbilityKeys &&
           int(pilot_.selectableAbilityKeys.size()) > slotOf(part) * kOffersOfSlot;
}

void PilotOutfit::draw(OutfitPart part) {
    if (slotOf(part) >= 0) return drawAbilities(slotOf(part));
    const bool isPlane = part == OutfitPart::plane;
    const std::string& own = isPlane ? pilot_.defaultShipKey : pilot_.defaultTerrainKey;
    Keys others;
    if (chosen(part) != own) others.push_back(chosen(part));
    const Keys fresh = pick(isPlane ? levels().rerollAlternateShips(kAll) : levels().rerollAlternateTerrains(kAll),
                            {own, chosen(part)}, kNewKeys, part);
    others.insert(others.end(), fresh.begin(), fresh.end());
    isPlane ? pilot_.newAlternateShipKeys(std::move(others)) : pilot_.newAlternateTerrainKeys(std::move(others));
}

auto PilotOutfit::pick(Keys drawn, const Keys& taken, std::size_t count, OutfitPart part) const -> Keys {
    std::erase_if(drawn, [&](const std::string& key) { return holds(taken, key); });
    std::ranges::stable_partition(drawn, [now = offers(part)](const std::string& key) { return !holds(now, key); });
    drawn.resize(std::min(drawn.size(), count));
    return drawn;
}

/// The pilot's list holds the abilities of all slots, one slot after the other.
auto PilotOutfit::abilitiesOfSlot(int slot) const -> Keys {
    if (!isDrawn(partOf(slot))) {
        const Keys& own = pilot_.ownAbilityKeys;
        return slot < int(own.size()) ? Keys{own[std::size_t(slot)]} : Keys{};
    }
    const auto first = pilot_.selectableAbilityKeys.begin() + slot * kOffersOfSlot;
    Keys keys(first, first + std::min<std::ptrdiff_t>(kOffersOfSlot, pilot_.selectableAbilityKeys.end() - first));
    std::erase(keys, "");
    return keys;
}

void PilotOutfit::drawAbilities(int slot) {
    const OutfitPart part = partOf(slot);
    Keys taken;  // nobody is offered the same thing for two slots
    for (int other = 0; other < CharacterMeta::kAbilitySlots; ++other)
        if (other != slot)
            for (const std::string& key : offers(partOf(other))) taken.push_back(key);

    const Keys before = offers(part);  // what he has by nature, the first time
    const std::string stays = !chosen(part).empty() ? chosen(part) : before.empty() ? "" : before.front();
    Keys keys;
    if (!stays.empty()) keys.push_back(stays);
    taken.push_back(stays);
    const Keys fresh =
        pick(levels().rerollAlternateAbilities(kAll, pilot_.characterID), taken, kOffersOfSlot - keys.size(), part);
    keys.insert(keys.end(), fresh.begin(), fresh.end());
    keys.resize(kOffersOfSlot);

    Keys all = pilot_.selectableAbilityKeys == pilot_.ownAbilityKeys ? Keys{} : pilot_.selectableAbilityKeys;
    all.resize(std::max(all.size(), std::size_t((slot + 1) * kOffersOfSlot)));
    std::ranges::copy(keys, all.begin() + slot * kOffersOfSlot);
    pilot_.newAlternateAbilities(std::move(all));
}

// --- Others for coins

std::string PilotOutfit::salesKey(OutfitPart part) const { return pilot_.characterID + "_others_" + nameOf(part); }

int PilotOutfit::priceOfOthers(OutfitPart part) const {
    return EnvironmentController::intForKey("other choices cost") +
           EconomyController::playerIntForKey(salesKey(part)) *
               EnvironmentController::intForKey("other choices growth");
}

bool PilotOutfit::buyOthers(OutfitPart part) {
    const int price = priceOfOthers(part);
    if (!isOpen(part) || EconomyController::playerWallet() < price) return false;
    EconomyController::incrementWallet(-price);
    EconomyController::incrementPlayerIntForKey(salesKey(part), 1);
    draw(part);
    EconomyController::save();
    return true;
}

}  // namespace game
