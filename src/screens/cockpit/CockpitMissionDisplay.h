#pragma once
#include <vector>

#include "engine/interface/Label.h"

namespace game {

class ModifierListing;
struct DailyMission;

/// The goal and the rules of the daily mission; empty in other flights.
class CockpitMissionDisplay : public Component {
public:
    Ref<Label> objectiveListing;
    std::vector<Ref<ModifierListing>> modifierListings;
    Color modifierColorPositive, modifierColorNegative, modifierColorNeutral;

    void bootstrap();
    void UpdateModifierFields(const DailyMission* mission);

private:
    void showCurrentMission();
};

}  // namespace game
