// What each kind of achievement listens to.
#include <algorithm>
#include <functional>

#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/EnemyInfoController.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/daily/ObjectiveController.h"
#include "progression/achievements/AchievementController.h"
#include "progression/achievements/AchievementGroup.h"
#include "progression/pilots/SlotItemController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"

namespace game {

namespace {

// subscribe() hands everyEnemy(), everyBoost() and everyWingman() to takeOverCountedIDs()
// uncalled, so a list is built there only when a group has old ids to take over. Without the
// component the list is empty and nothing is taken over.
std::vector<std::string> everyEnemy() {
    const Ref<EnemyInfoController> enemies = findComponent<EnemyInfoController>();
    return enemies ? enemies->allEnemyIDs() : std::vector<std::string>();
}

std::vector<std::string> everyBoost() {
    const Ref<SlotItemController> store = findComponent<SlotItemController>();
    return store ? store->allItemIDs() : std::vector<std::string>();
}

/// Then none can be rented, nor tried for the first time.
bool ownsEveryBoost() {
    const std::vector<std::string> boosts = everyBoost();
    // all_of() is true for an empty list, so without the first check a missing store would fulfil
    // the group.
    return !boosts.empty() && std::ranges::all_of(boosts, EconomyController::itemIsPermanentlyUnlocked);
}

std::vector<std::string> everyWingman() {
    return LootDropTableController::instance().allLootEntriesInChunkedTables(
        EnvironmentController::stringForKey("powerup wingcats loot table"));
}

/// Up to today: whoever never closes the game sees midnight pass without starting or returning to it.
int daysPlayedInARow() {
    const auto& calendar = EconomyController::instance()->daysInARowCalendar;
    if (!calendar) return 0;
    calendar->calculateCalendar();
    return calendar->daysInARow;
}

/// A mission that was won is not flown again.
bool hasWonEveryMission() {
    const DailyMissionController& missions = *DailyMissionController::instance();
    // With no missions loaded, 0 of 0 would pass for having won them all.
    return !missions.dailyMissionsByDate.empty() &&
           missions.completedDailyMissionCount == int(missions.dailyMissionsByDate.size());
}

int monthsOfMissionsCleared() {
    DailyMissionController::instance()->CheckMonthsCleared();
    return DailyMissionController::clearedMonthCount();
}

}  // namespace

// Picks the notifications that fit the group's scoring type. The handlers outlive this call, so
// they hold the group's address and plain values. Only the helpers that build them, follow and
// fulfilOnce, refer to locals, since they run before it returns.
void AchievementGroup::subscribe() {
    NotificationServer& server = NotificationServer::instance();
    SceneObject* owner = &controller_.object();
    const auto addOne = [this] { IncrementProgress(1); };
    const auto addAmount = [this](const Value& amount) {
        if (const int* more = amount.as<int>()) IncrementProgress(*more);
    };
    const auto meet = [this](const Value& item) { itemWasMet(item); };
    // What others count is looked at when it changes, and whenever the player comes home. Demonstrations only lend it.
    const auto follow = [&](const std::function<void()>& look) -> std::function<void()> {
        // In a demo build the caller still registers a handler, but an empty one, and the two
        // notifications below are not observed.
        if (GameController::instance()->isDemoBuild()) return [] {};
        server.addObserver(owner, "ShowFitoutDidCompleteNotification", look);
        server.addObserver(owner, "BootstrapDidCompleteNotification", look);
        return look;
    };
    const auto raiseTo = [this](int (*count)()) { return [this, count] { SetProgressIfHigher(count()); }; };
    const auto fulfilOnce = [&](bool (*isOutOfReach)(), const char* change) {
        // This can run again and again: once all levels are complete, counts() stops fulfil()
        // before it unlocks or saves anything.
        server.addObserver(owner, change, follow([this, isOutOfReach] {
                               if (isOutOfReach()) fulfil();
                           }));
    };

    // A new flight clears the progress of the open level and lets the same ids count again; levels
    // already reached stay.
    if (singleGameScore)
        server.addObserver(owner, "FirstPlayerInputNotification", [this] {
            ResetCurrentLevelProgress();
            uniqueItemsCountedSet.clear();
        });
    switch (scoringType) {
        using enum AchievementScoringType;
        case Points:
            return server.addObserver(owner, "PlayerScoreDidChange", addAmount);
        case CoinsCollected:
            return server.addObserver(owner, "CoinWasPickedUpNotification", addOne);
        case CoinsSpentOnBoosts:
            fulfilOnce(ownsEveryBoost, "ItemWasUnlockedNotification");
            return server.addObserver(owner, "CoinsSpentOnBoostNotification", addAmount);
        case BallBounces:
            return server.addObserver(owner, "BallDidBounce", addOne);
        case QuestsCompleted:
            return server.addObserver(owner, "QuestCompleted", addOne);
        case GoldenTicketsCollected:
            return server.addObserver(owner, "IncrementGoldenTicketAchievemnt",
                                      [this](const Value& tickets) { countTickets(tickets); });
        case ObjectiveGoalCollected:
            fulfilOnce(hasWonEveryMission, "DailyMissionWasCompleted");
            // Each notification adds 1, and shownAmount() divides by 60 for the texts: 300 is
            // shown as 5.
            if (scoreID == "escortseconds") return server.addObserver(owner, "EscortScoreDidIncrement", addOne);
            return server.addObserver(owner, "GotObjectiveCollectable", [this] { countGoal(); });

        case EnemiesDefeated:
            takeOverCountedIDs(everyEnemy);
            return server.addObserver(owner, "EnemyWithIDDiedNotification", meet);
        case UpgradeScreenBoostsBought:
            takeOverCountedIDs(everyBoost);
            fulfilOnce(ownsEveryBoost, "ItemWasUnlockedNotification");
            return server.addObserver(owner, "UsedBoostWithIDFromUpgradeScreen", meet);
        case SidekicksUsed:
            takeOverCountedIDs(everyWingman);
            return server.addObserver(owner, "WingCatWithIDWasSpawned", meet);

        case ConsecutiveDaysPlayed:
            // currentStreak() then tells the calendar's present count, while raiseTo() never
            // lowers the progress when a streak breaks.
            currentStreakFunction = daysPlayedInARow;
            return server.addObserver(owner, "ShowFitoutDidCompleteNotification", raiseTo(daysPlayedInARow));
        case PilotsUnlocked:
            return server.addObserver(owner, "ItemWasUnlockedNotification", follow([this] { CheckPilots(); }));
        case ObjectiveTypesCompleted:
            // A total kept elsewhere is read instead of adding 1 per event, so a notification too
            // many changes nothing: total 4 against progress 4 stays, total 5 raises it. The
            // lambda must capture nothing, since raiseTo() takes a plain function pointer.
            return server.addObserver(
                owner, "ObjectiveWasCompleted",
                follow(raiseTo([] { return ObjectiveController::instance()->numObjectiveTypesCompleted; })));
        case ObjectiveVariantsCompleted:
            return server.addObserver(
                owner, "ObjectiveWasCompleted",
                follow(raiseTo([] { return ObjectiveController::instance()->numObjectiveVariantsCompleted; })));
        case DailyMissionsCompleted:
            return server.addObserver(
                owner, "DailyMissionWasCompleted",
                follow(raiseTo([] { return DailyMissionController::instance()->completedDailyMissionCount; })));
        case DailyMissionMonthsCleared:
            return server.addObserver(owner, "DailyMissionWasCompleted", follow(raiseTo(monthsOfMissionsCleared)));
    }
}

void AchievementGroup::countTickets(const Value& tickets) {
    if (tickets.empty()) return;
    const int* amount = tickets.as<int>();
    if (!amount) return ZDebug::LogError("Notification object for PlayerGoldenTicketsDidChange is not an int!");
    // Only a gain counts; a negative amount would otherwise take progress back.
    if (*amount > 0) IncrementProgress(*amount);
}

void AchievementGroup::countGoal() {
    if (scoreID.empty()) return IncrementProgress(1);
    const Ref<Objective> objective = ObjectiveController::instance()->currentObjective;
    // Only the name is put in lower case, so scoreID has to be written that way: "gem" finds
    // "BlueGem". Without an objective or a score object nothing counts.
    if (objective && objective->scoreObject && lowered(objective->scoreObject->name).find(scoreID) != std::string::npos)
        IncrementProgress(1);
}

void AchievementGroup::CheckPilots() {
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    // The roster counts the random pilot, too. His gold form comes along with the first gold pilot.
    const int normal = roster.totalNormalCharactersUnlocked() - EconomyController::itemIsUnlocked(kRandomPilot);
    const int gold = roster.totalGoldCharactersUnlocked() - EconomyController::itemIsUnlocked(kRandomGoldPilot);
    // A scoreID other than "gold" and "secret" is taken as the id of one item, and having it
    // unlocked is worth a progress of 1.
    if (scoreID.empty())
        SetProgressIfHigher(normal + gold);
    else if (scoreID == "gold")
        SetProgressIfHigher(gold);
    else if (scoreID == "secret")
        SetProgressIfHigher(roster.totalSecretCharactersUnlocked());
    else if (EconomyController::itemIsUnlocked(scoreID))
        SetProgressIfHigher(1);
}

// --- Collections: enemies, boosts, wingmen

bool AchievementGroup::IDMatches(const std::string& itemID) const {
    // An item without an id passes every filter here; itemWasMet() then stops it for groups that
    // count unique ids.
    if (itemID.empty() || scoreID.empty()) return true;
    const std::string lowerID = lowered(itemID);
    if (lowerID.find(scoreID) != std::string::npos) return true;
    const Ref<EnemyInfoController> enemies = EnemyInfoController::instance();
    const auto type = enemies ? enemies->infoForEnemy(lowerID) : nullptr;
    return type && type->matchesTag(scoreID);
}

void AchievementGroup::itemWasMet(const Value& item) {
    const std::string* named = item.as<std::string>();
    const std::string itemID = named ? *named : "";
    if (!IDMatches(itemID)) return;
    // The difficulty has to be checked before the id is remembered: SetProgress() would refuse the
    // count, but the id would already be in the set and count later on at the right difficulty.
    if (countUniqueOnly && (itemID.empty() || !OnCorrectDifficultySetting() || uniqueItemsCountedSet.contains(itemID)))
        return;
    if (scoringType != AchievementScoringType::EnemiesDefeated) return countItem(itemID);
    // An enemy that takes the player with it does not count.
    AnimationHelper::playOnNextFrame(&controller_, [this, itemID] {
        if (!controller_.playerIsDead()) countItem(itemID);
    });
}

void AchievementGroup::countItem(const std::string& itemID) {
    countUniqueOnly ? AddToUniqueCount(itemID) : IncrementProgress(1);
}

void AchievementGroup::AddToUniqueCount(const std::string& itemID) {
    if (!uniqueItemsCountedSet.insert(itemID).second) return;  // two of a kind can die in one frame
    // Ids of a single flight stay out of the record, as they are forgotten when the next one
    // starts.
    if (!singleGameScore) progressStore.count(itemID);
    // The size of the set is the progress, so a third different id gives 3, and one that came
    // while counts() said no is made up for with the next.
    SetProgressIfHigher(int(uniqueItemsCountedSet.size()));
}

/// Older versions kept one list of ids for all groups.
void AchievementGroup::takeOverCountedIDs(std::vector<std::string> (*allIDs)()) {
    // LoadProgress() sets the mark only if the group had a record without ids of its own, so the
    // shared list is not read for new players or for groups that have switched.
    if (!countUniqueOnly || singleGameScore || !switchToOwnCountedIDs) return;
    ZDebug::Log("Switching achievement ", id, " over to own unique ID storage");
    for (const std::string& item : allIDs()) {
        if (!IDMatches(item) || !controller_.uniqueItemsCounted.contains(item)) continue;
        // The record's list takes duplicates, so the set decides whether an id goes in.
        if (!uniqueItemsCountedSet.insert(item).second) continue;
        ZDebug::Log("Adding ", item, " to unique ID store for ", id);
        progressStore.count(item);
    }
    // These items were met in earlier play, so the difficulty chosen now has no say.
    SetProgressIfHigher(int(uniqueItemsCountedSet.size()), true);
    // Saved even if the progress did not rise, so that the ids taken over are in the group's own
    // record from now on.
    SaveProgress(false);
}

}  // namespace game
