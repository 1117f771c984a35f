#pragma once
#include "foundation/SingletonNode.h"
#include "progression/pilots/PilotAbility.h"

namespace game {

/// Knows which abilities the current pilot has in this run.
class VerticalProgressionController : public SingletonNode<VerticalProgressionController> {
public:
    std::vector<Ref<PilotAbility>> activeAbilities;
    float bannerDisplayTime = 3;  // seconds

    /// None counts during a daily mission.
    bool isAbilityActive(AbilityType type) const;
    /// The sum of all of that kind.
    float stackedMagnitudeForActiveAbility(AbilityType type) const;
    float stackedMagnitudeForActiveAbilityWithConditions(AbilityType type, const std::string& characterID,
                                                         const std::string& weaponId) const;
    /// Whether the current pilot has reached a new level in this run. It says so once.
    bool shouldLevelUp();
    /// For a moment.
    void showLevelProgress();
};

}  // namespace game
