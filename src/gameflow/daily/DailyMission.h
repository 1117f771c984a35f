#pragma once
#include <chrono>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"

namespace game {

class GameModifier;
class GameModifierPack;
class Objective;

/// The mission of one day. How far the player has come with it stands in the player store.
struct DailyMission : std::enable_shared_from_this<DailyMission> {
    using Date = std::chrono::year_month_day;

    static constexpr const char* DAILY_MISSION_COMPLETE_NOTIFICATION = "DailyMissionWasCompleted";
    static constexpr const char* DAILY_MISSION_STARTED_NOTIFICATION = "DailyMissionWasStarted";

    Date date{};
    std::string quest;  // the name of the one that is played
    Ref<Objective> objective;
    std::vector<Ref<GameModifier>> modifiers;
    Ref<GameModifierPack> modifierPack;  // from which the rules came, if any
    std::string pilot;
    std::string terrain;  // its table of tiles

    /// The arguments of its line.
    std::string tsvString() const;
    /// The day as analytics knows it: "dd/MM/yy".
    std::string dateID() const;
    /// The day as the player store knows it: "2027-3-5".
    std::string dateKey() const;

    std::string completedStateKey() const { return "dailymissioncompleted-" + dateKey(); }
    std::string unlockedStateKey() const { return "dailymissionunlocked-" + dateKey(); }
    std::string cumulativeScoreKey() const;
    bool isCompleted() const;
    /// The player has bought the mission after its day.
    bool isUnlocked() const;
    /// False when the player has not the coins.
    bool buy() const;
    int cumulativeScore() const;
    void setCumulativeScore(int score) const;

    /// Brings its pilot and its landscape, before the take-off.
    void setupMission();
    void Preview() const;
    void Start();
    /// Pays the tickets, once.
    void Complete() const;
    void End();

private:
    void setPilot() const;
    void setTerrain() const;
    void greetPlayer() const;
    void applyModifiers() const;
};

}  // namespace game
