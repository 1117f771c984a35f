#pragma once
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

ENUM(ScoringType, Points, Coins, Kills, Collectables, Bounces, EscortSeconds = 6, DefeatWave);

/// What a daily mission asks for: a number of something.
class Objective : public Asset {
public:
    static constexpr const char* ESCORT_SCORE_NOTIFICATION = "EscortScoreDidIncrement";
    static constexpr const char* OBJECTIVE_COMPLETE_NOTIFICATION = "ObjectiveWasCompleted";
    static constexpr const char* OBJECTIVE_STARTED_NOTIFICATION = "ObjectiveWasStarted";
    static constexpr const char* OBJECTIVE_FAILED_NOTIFICATION = "ObjectiveWasFailed";

    ScoringType scoringType = ScoringType::Points;
    int goalScore = 0;
    Ref<SceneObject> scoreObject;  // the blueprint of what is collected or escorted
    std::string icon;              // the name of what shows it
    bool failOnMiss = false;       // no goal may get away
    bool allowContinue = true;
    bool cumulativeScore = false;  // all tries of one day add up
    bool collectInOrder = false;
    bool fixedNumberInName = false;            // else those that differ only in their digits share their texts
    float minSpawnTime = 4, maxSpawnTime = 6;  // seconds between two goals

    // For the script that composes the missions
    std::vector<std::string> questBlacklist, tags;
    float chance = 1;

    std::string number_stripped_name() const;
    std::string localizedNameKey() const { return "objective_name_" + number_stripped_name(); }
    std::string localizedDescriptionKey() const { return "objective_hint_" + number_stripped_name(); }
    std::string localizedName() const { return textWithGoal(localizedNameKey()); }
    std::string localizedHint() const { return textWithGoal(localizedDescriptionKey()); }
    std::string completedStateKey() const { return "objectivecompleted-" + name; }
    /// Of signs that are named like the icons, only its own stays.
    void showIconAmong(const std::vector<Ref<SceneObject>>& signs) const;

private:
    std::string textWithGoal(const std::string& key) const;
};

}  // namespace game
