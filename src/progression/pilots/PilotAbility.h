#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "progression/pilots/AbilityType.h"

namespace engine {
class Texture;
}

namespace game {

class GameModifier;

/// A pilot, and a weapon of theirs.
struct PilotUpgradePair {
    std::string characterId, upgradeKey;
};

/// Changes the rules of a run for a pilot who has earned it. Its name is also the key of its text.
class PilotAbility : public Asset {
public:
    AbilityType type = AbilityType::None;
    std::string wingcatPowerupId;  // the sidekick that it calls
    int magnitude = 0;             // percent for most kinds, a count for more missiles
    std::vector<PilotUpgradePair> pilotAndUpgrades;
    Ref<Texture> icon;

    // Notes for those who hand out abilities; the game does not read them.
    int slot = 0, stackableLimit = 3;
    std::string abilityToStackWith;
    bool pilotSpecific = false, displacedByOtherSidekicks = false;
    std::vector<Ref<GameModifier>> modifiers;

    /// In the player's language.
    std::string title() const;
    std::string description() const;

    bool usesThisPilot(const std::string& characterId) const;
    /// Without regard to letter case.
    bool usesThisPilotAndWeapon(const std::string& characterId, const std::string& weaponId) const;
};

}  // namespace game
