#pragma once
#include <string>

#include "foundation/SingletonNode.h"

namespace game {

ENUM(ScoringType, Points, Coins, Kills, Collectables, Bounces, EscortSeconds = 6, DefeatWave);

/// What a daily mission asks for: a number of something.
class Objective : public Asset {
public:
    ScoringType scoringType = ScoringType::Points;
    int goalScore = 0;
    std::string icon;              // the name of what shows it
    Ref<SceneObject> scoreObject;  // what is collected or escorted
    bool allowContinue = true;

    std::string localizedName() const;
};

}  // namespace game
