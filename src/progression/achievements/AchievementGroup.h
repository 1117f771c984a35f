#pragma once
#include <functional>
#include <set>
#include <string>
#include <vector>

#include "engine/draw/Texture.h"
#include "gameflow/DifficultyController.h"
#include "progression/achievements/AchievementRecord.h"

namespace game {

class AchievementController;
class AchievementGroup;
class Command;

/// What a group counts.
ENUM(AchievementScoringType, Points, CoinsCollected, PilotsUnlocked, EnemiesDefeated, ObjectiveTypesCompleted,
     ConsecutiveDaysPlayed, UpgradeScreenBoostsBought, CoinsSpentOnBoosts, SidekicksUsed, BallBounces,
     DailyMissionsCompleted, DailyMissionMonthsCleared, GoldenTicketsCollected, ObjectiveVariantsCompleted,
     ObjectiveGoalCollected, QuestsCompleted);

struct AchievementLevel {
    int requiredScore = 0;
    std::string googlePlayAchievementID;
    std::string storeID;        // under which the store's service hears of it
    bool isOnPlatform = false;  // the store's service knows this level
};

/// A level that was reached.
struct AchievementDisplayData {
    const AchievementGroup* group = nullptr;
    int level = 0;

    std::string ToString() const;
};

/// One thing to count, and the levels that it reaches one after the other. Levels count from 1.
/// AchievementGroup.cpp keeps the progress, AchievementGroupCounting.cpp listens to the game.
class AchievementGroup {
public:
    static constexpr const char* ACHIEVEMENT_UNLOCKED_NOTIFICATION = "AchievementUnlockedNotification";

    std::string id;  // also the key of its record in the player store, and of its name in the texts
    std::string descriptionKey;
    std::string scoreID;  // only what has this in its id, or as a tag, counts; empty for everything
    std::string steamStatID;
    Ref<Texture> icon;
    std::vector<AchievementLevel> levels;
    AchievementScoringType scoringType = AchievementScoringType::Points;
    bool singleGameScore = false;         // starts anew with each flight
    bool resetProgressEachLevel = false;  // a level counts from the end of the one before
    bool countUniqueOnly = false;
    bool countInDailyMissions = false;
    bool saveWithAllProgress = false;
    bool showCurrentStreak = false;
    std::vector<DifficultyLevel> difficultyLevelsRequired;  // empty for all

    /// From a line "defineAchievement". One that makes no sense gets its error, and the group no levels.
    AchievementGroup(AchievementController& controller, Command& line);
    AchievementGroup(const AchievementGroup&) = delete;  // its observers know where it is
    void DefineLevel(Command& line);
    void Initialize();

    // --- How far it is
    int levelCount() const { return int(levels.size()); }
    int requiredScore(int level) const { return levels.at(std::size_t(level - 1)).requiredScore; }
    /// The first that is not reached, or the last.
    int currentLevel() const;
    bool allLevelsComplete() const;
    int currentStreak() const;
    bool LevelUnlocked(int level) const { return state(level).unlocked; }
    int ProgressForLevel(int level) const { return state(level).progress; }
    bool GotTicketForLevel(int level) const { return state(level).gotTicket; }
    bool isUnclaimed(int level) const { return LevelUnlocked(level) && !GotTicketForLevel(level); }
    double ProgressPercentForLevel(int level) const;
    std::string StoreIDForLevel(int level) const;

    // --- For the player to read
    /// Seconds of escort are told in minutes.
    int shownAmount(int amount) const { return scoreID == "escortseconds" ? amount / 60 : amount; }
    std::string LocalizedName(int level) const;
    std::string LocalizedDescription(int level) const;

    // --- Going on
    void IncrementProgress(int amount);
    void SetProgress(int progress, bool ignoreDifficulty = false);
    bool SetProgressIfHigher(int progress, bool ignoreDifficulty = false);
    /// Reaches all levels: nothing is left that could count for them.
    void fulfil();
    void GrantTicketForLevel(int level);
    void ResetToZero();
    void ResetCurrentLevelProgress();
    bool OnCorrectDifficultySetting() const;
    bool IDMatches(const std::string& itemID) const;
    void AddToUniqueCount(const std::string& itemID);
    void CheckPilots();

    void LoadProgress();
    /// Into the player store at once; the disk follows when the controller sees fit.
    void SaveProgress(bool cloudSave);
    /// After the cloud has put another device's record into the player store.
    void mergeStoredProgress();

private:
    const AchievementRecord::Level& state(int level) const { return progressStore.levels.at(std::size_t(level - 1)); }
    AchievementRecord::Level& state(int level) { return progressStore.levels.at(std::size_t(level - 1)); }
    bool counts(bool ignoreDifficulty) const;
    void unlock(int level);
    void rememberCountedIDs();

    void subscribe();
    void takeOverCountedIDs(std::vector<std::string> (*allIDs)());
    void itemWasMet(const Value& item);
    void countItem(const std::string& itemID);
    void countTickets(const Value& tickets);
    void countGoal();

    AchievementController& controller_;
    AchievementRecord progressStore;
    std::set<std::string> uniqueItemsCountedSet;
    bool switchToOwnCountedIDs = false;
    std::function<int()> currentStreakFunction;
};

}  // namespace game
