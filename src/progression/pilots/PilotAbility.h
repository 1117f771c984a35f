#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "progression/pilots/AbilityType.h"

namespace game {

/// A pilot, and a weapon of theirs.
struct PilotUpgradePair {
    std::string characterId, upgradeKey;
};

/// Changes the rules of a run for a pilot who has earned it.
class PilotAbility : public Asset {
public:
    AbilityType type = AbilityType::None;
    std::string wingcatPowerupId;  // the sidekick that it calls
    int magnitude = 0;             // percent for most kinds, a count for more missiles
    std::vector<PilotUpgradePair> pilotAndUpgrades;

    /// Without regard to letter case.
    bool usesThisPilotAndWeapon(const std::string& characterId, const std::string& weaponId) const;
};

}  // namespace game
