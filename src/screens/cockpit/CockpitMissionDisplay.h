#pragma once
#include <vector>

#include "engine/interface/Label.h"

namespace game {

class ModifierListing;
struct DailyMission;

/// The goal and the rules of the daily mission.
class CockpitMissionDisplay : public Component {
public:
    Ref<Label> objectiveListing;
    Ref<SceneObject> badge;  // in place of the goal in other flights
    std::vector<Ref<ModifierListing>> modifierListings;
    Color modifierColorPositive, modifierColorNegative, modifierColorNeutral;

    void bootstrap();
    void UpdateModifierFields(const DailyMission* mission);

private:
    void showCurrentMission();
};

}  // namespace game
