#pragma once
#include <deque>
#include <optional>
#include <set>
#include <string>
#include <vector>

#include "engine/draw/Texture.h"
#include "engine/services/GamesService.h"
#include "foundation/SingletonNode.h"
#include "progression/achievements/AchievementGroup.h"

namespace game {

class PlayerController;

/// Has all achievements, announces those that are reached, and tells the store's service of them
/// (AchievementControllerPlatform.cpp).
class AchievementController : public SingletonNode<AchievementController> {
public:
    float popupDisplayTime = 3;  // seconds
    std::vector<Ref<Texture>> allIcons;

    std::deque<AchievementGroup> achievementGroups;  // in the order of the screen
    std::set<std::string> uniqueItemsCounted;

    void bootstrap();
    /// Once the configuration has defined them.
    void InitializeAchievements();
    /// The cloud's records are in the player store now, in place of this device's: the best of both is kept.
    void cloudDidBringRecords();
    /// By the name of its file, in any folder and letter case.
    Ref<Texture> iconNamed(const std::string& name) const;
    /// The group that "achievement_NAME_2" belongs to, if any.
    AchievementGroup* groupOfLevel(std::string id);
    static int ticketsForALevel();

    /// True the first time that an id comes.
    bool CountUniqueItem(const std::string& itemId);
    /// The levels that are reached, paid or not.
    int numberOfAchievementsClaimed() const { return countLevels(&AchievementGroup::LevelUnlocked); }
    int numberOfUnclaimedRewards() const { return countLevels(&AchievementGroup::isUnclaimed); }
    void ResetAll();
    void ShowNextAchievement();
    bool playerIsDead();
    /// Progress comes in showers, with every coin and point: all of one shower share a save.
    void saveSoon(bool alsoToCloud);

    // --- The store's service. Without it, or with nobody signed in, these do nothing.
    /// The id that the game is registered with: the setting "googlePlayAchievementCodes <name>".
    static std::optional<std::string> googlePlayAchievementCode(const std::string& name);
    void ReportProgress(const std::string& id, int steps, int max, bool incrementOnAndroid, bool dontWait = false);
    void unlockAchievement(const std::string& id, bool unlockInEconomy);
    /// Tells it what it has missed, once after each start of the game.
    void SyncAchievements();
    static void showAchievementsUI();

private:
    void defineAchievement(Command& line);
    void DefineAchievementLevel(Command& line);
    void HandleAchievementNotification(const Value& reached);
    int countLevels(bool (AchievementGroup::*test)(int) const) const;
    Routine saveAfterShower();
    Routine showBanner();

    void mergeIntoPlatform(const std::vector<GamesService::Achievement>& there);
    void mergeLevel(const AchievementGroup& group, int level, const GamesService::Achievement* there);
    void watchFixedAchievements();
    void unlockOnce(const char* id);
    void coinWasPickedUp();
    void itemWasUnlocked();
    void prizeWasWon();
    void bossDidDie();
    void secretWasFound();

    bool hasSynchronised = false;
    std::string uniqueItemsString;
    std::deque<AchievementDisplayData> queuedAchievementDisplays;
    Ref<PlayerController> player;
    RoutineHandle banner_;
    bool saveIsDue_ = false, cloudSaveIsDue_ = false;
};

}  // namespace game
