/*
 * Holds the progress of one achievement group and moves it from level to level. The constructor
 * and DefineLevel() read the configuration; Initialize() then loads the record and only after that
 * starts listening to the game. Counted progress comes through SetProgress(), which asks counts()
 * first, then stores the value or unlocks the level, and saves. The lists levels and
 * progressStore.levels run in parallel, with level n at index n - 1, so both must keep the same
 * length.
 */
#include "progression/achievements/AchievementGroup.h"

#include <algorithm>
#include <cctype>

#include "config/Command.h"
#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/draw/Texture.h"
#include "engine/services/GamesService.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/achievements/AchievementController.h"
#include "store/EconomyController.h"
#include "store/SaturatedSum.h"
#include "ui/language/LocalizationController.h"

namespace game {

namespace {

/// A line has no empty columns: "--" stands for one.
std::string columnOf(const Command& line, int index) { return line[index] == "--" ? "" : line[index]; }

/// None unless all thresholds are numbers above 0.
std::vector<AchievementLevel> levelsWithThresholds(const std::string& id, const std::string& thresholds) {
    std::vector<AchievementLevel> levels;
    for (const std::string& piece : split(thresholds, ',')) {
        // A piece that is no number becomes 0 and is turned down like one, so "100,abc" gives no
        // levels rather than one.
        const int score = MathfExtensions::tryParseInt(trimmed(piece)).value_or(0);
        if (score <= 0) return {};
        // The size is read before the new level goes in, so levels 1, 3 and 5 start out as known
        // to the platform and 2 and 4 do not. "10,20" for a group x gives the store ids x_1 and
        // x_2; DefineLevel() can replace both settings.
        levels.push_back({score, "", id + '_' + std::to_string(levels.size() + 1), levels.size() % 2 == 0});
    }
    return levels;
}

}  // namespace

std::string AchievementDisplayData::ToString() const {
    return "AchievementDisplayData: " + group->id + " lvl " + std::to_string(level);
}

// --- What the configuration says

AchievementGroup::AchievementGroup(AchievementController& controller, Command& line)
    : id(line[1]), descriptionKey(line[2]), scoreID(columnOf(line, 5)), steamStatID(line[13]), controller_(controller) {
    using MathfExtensions::parseBool;
    const auto type = enumNames(scoringType).value(line[4]);
    if (line.argCount() < 15 || !type) {
        line.setError("achievement " + id + (type ? " needs 15 columns" : " counts what nobody knows: " + line[4]));
        return;
    }
    scoringType = AchievementScoringType(*type);
    icon = controller.iconNamed(columnOf(line, 3));
    singleGameScore = parseBool(line[7]);
    resetProgressEachLevel = parseBool(line[8]);
    countUniqueOnly = parseBool(line[9]);
    countInDailyMissions = parseBool(line[10]);
    saveWithAllProgress = parseBool(line[11]);
    showCurrentStreak = parseBool(line[15]);
    for (const std::string& name : split(columnOf(line, 14), ','))
        if (!name.empty())
            difficultyLevelsRequired.push_back(DifficultyController::getDifficultyFromString(trimmed(name)));
    levels = levelsWithThresholds(id, line[6]);
    if (levels.empty()) line.setError("the thresholds of achievement " + id + " must be numbers above 0: " + line[6]);
    progressStore.levels.resize(levels.size());
}

void AchievementGroup::DefineLevel(Command& line) {
    const std::string& name = line[1];
    // Only the last character tells the level: "score_3" means level 3, and a name that does not
    // end in a digit means level 1.
    const int number = std::isdigit(static_cast<unsigned char>(name.back())) ? name.back() - '0' : 1;
    if (number < 1 || number > levelCount()) return line.setError("achievement " + id + " has no such level: " + name);
    AchievementLevel& level = levels[std::size_t(number - 1)];
    level.isOnPlatform = MathfExtensions::parseBool(line[2]);
    level.storeID = columnOf(line, 4).empty() ? name : line[4];
    // The column decides whether the level gets a code at all; its text is used only if the
    // controller has none for this name.
    if (!columnOf(line, 3).empty())
        level.googlePlayAchievementID = AchievementController::googlePlayAchievementCode(name).value_or(line[3]);
}

void AchievementGroup::Initialize() {
    ZDebug::Log("[ACHIEVEMENTS] '", id, "' initializing...");
    LoadProgress();
    // The codes are named before subscribe(), since taking over old ids there can already unlock a
    // level.
    for (int level = 1; level <= levelCount(); ++level)
        if (const std::string& code = levels[std::size_t(level - 1)].googlePlayAchievementID; !code.empty())
            gamesService().nameAchievement(StoreIDForLevel(level), code);
    subscribe();
    switchToOwnCountedIDs = false;
}

// --- How far it is

int AchievementGroup::currentLevel() const {
    // The last level is returned whether it is reached or not: with three levels, 1 and 2 unlocked
    // gives 3, and so does all three unlocked. Whoever needs an open level asks
    // allLevelsComplete() first.
    int level = 1;
    while (level < levelCount() && LevelUnlocked(level)) ++level;
    return level;
}

bool AchievementGroup::allLevelsComplete() const {
    // This is true for a group without levels, too, so counts() turns such a group away.
    return std::ranges::all_of(progressStore.levels, &AchievementRecord::Level::unlocked);
}

int AchievementGroup::currentStreak() const {
    return currentStreakFunction ? currentStreakFunction() : ProgressForLevel(currentLevel());
}

double AchievementGroup::ProgressPercentForLevel(int level) const {
    return LevelUnlocked(level) ? 100 : double(ProgressForLevel(level)) / requiredScore(level) * 100;
}

std::string AchievementGroup::StoreIDForLevel(int level) const {
    const std::string& named = levels.at(std::size_t(level - 1)).storeID;
    if (!named.empty()) return named;
    return levelCount() == 1 ? id : id + '_' + std::to_string(level);
}

std::string AchievementGroup::LocalizedName(int level) const {
    return LocalizationController::stringForKey(id, shownAmount(requiredScore(level)));
}

std::string AchievementGroup::LocalizedDescription(int level) const {
    const int amount = shownAmount(requiredScore(level));
    const std::string text = LocalizationController::stringForKey(descriptionKey, amount);
    return amount == 1 ? replaced(text, "bosses", "boss") : text;
}

// --- Going on

bool AchievementGroup::OnCorrectDifficultySetting() const {
    return difficultyLevelsRequired.empty() ||
           std::ranges::count(difficultyLevelsRequired, DifficultyController::instance()->currentDifficulty) > 0;
}

bool AchievementGroup::counts(bool ignoreDifficulty) const {
    if (!ignoreDifficulty && !OnCorrectDifficultySetting()) return false;
    if (!EconomyController::goldenTicketsUnlocked() || allLevelsComplete()) return false;
    // Left null for a group that counts in daily missions, so that the last line lets it through;
    // for the others a mission under way stops the count.
    const Ref<DailyMissionController> daily = countInDailyMissions ? nullptr : DailyMissionController::instance();
    return !daily || !daily->currentDailyMission;
}

void AchievementGroup::IncrementProgress(int amount) {
    SetProgress(saturatedSum(ProgressForLevel(currentLevel()), amount));
}

bool AchievementGroup::SetProgressIfHigher(int progress, bool ignoreDifficulty) {
    // The result tells only whether the value was higher; SetProgress() can still turn it down
    // through counts().
    if (progress <= ProgressForLevel(currentLevel())) return false;
    SetProgress(progress, ignoreDifficulty);
    return true;
}

void AchievementGroup::SetProgress(int progress, bool ignoreDifficulty) {
    if (!counts(ignoreDifficulty)) return;
    const int level = currentLevel(), required = requiredScore(level);
    if (progress < required) {
        state(level).progress = progress;
        if (levels[std::size_t(level - 1)].isOnPlatform)
            controller_.ReportProgress(StoreIDForLevel(level), progress, required, false);
        return SaveProgress(false);
    }
    // Unlocking first moves currentLevel() on, so the call below works on the next level instead
    // of this one again.
    unlock(level);
    // With thresholds 10 and 25, a progress of 30 unlocks level 1 and carries 30 on, which unlocks
    // level 2 as well. If each level starts anew, 20 are carried and level 2 stands at 20 of 25.
    const int carried = resetProgressEachLevel ? progress - required : progress;
    if (level < levelCount() && carried > 0) SetProgress(carried);
    SaveProgress(true);
}

void AchievementGroup::unlock(int level) {
    state(level).progress = requiredScore(level);
    state(level).unlocked = true;
    if (levels[std::size_t(level - 1)].isOnPlatform) controller_.unlockAchievement(StoreIDForLevel(level), false);
    post(ACHIEVEMENT_UNLOCKED_NOTIFICATION, Value::of(AchievementDisplayData{this, level}));
}

void AchievementGroup::fulfil() {
    if (!counts(true)) return;
    // counts() has made sure that a level is still open, so currentLevel() is not one already
    // reached. One save at the end covers them all.
    for (int level = currentLevel(); level <= levelCount(); ++level) unlock(level);
    SaveProgress(true);
}

void AchievementGroup::GrantTicketForLevel(int level) {
    if (GotTicketForLevel(level))
        return ZDebug::LogError("[ACHIEVEMENTS] Tried to grant achievement reward for '", id, "' level ", level,
                                " but it has already been granted!");
    // First the mark: the tickets save the game, and no file may have the one without the other.
    state(level).gotTicket = true;
    SaveProgress(true);
    const int tickets = AchievementController::ticketsForALevel();
    EconomyController::incrementGoldenTickets(tickets, "achievementReward", false);
    // Groups that count golden tickets listen for this name in subscribe(), so both must be
    // spelled alike.
    post("IncrementGoldenTicketAchievemnt", tickets);
}

void AchievementGroup::ResetToZero() {
    progressStore = AchievementRecord::read("", levels.size());
    // An id left in the set would be refused as already counted, though the record has begun anew.
    uniqueItemsCountedSet.clear();
    SaveProgress(false);
}

void AchievementGroup::ResetCurrentLevelProgress() {
    // With all levels reached, currentLevel() is the last of them, and its full progress would be
    // wiped.
    if (allLevelsComplete()) return;
    state(currentLevel()).progress = 0;
    SaveProgress(false);
}

// --- The record

void AchievementGroup::LoadProgress() {
    const bool hadRecord = EconomyController::playerHasKey(id);
    const std::string text = EconomyController::playerStringForKey(id);
    progressStore = AchievementRecord::read(text, levels.size());
    rememberCountedIDs();
    if (progressStore.hasCountedIDs)
        return ZDebug::Log(id, " found ", uniqueItemsCountedSet.size(), " unique items saved");
    // A record without its own ids is an old one, and subscribe() then fills them in from the
    // shared list. A new player has no record and nothing to take over.
    switchToOwnCountedIDs = hadRecord;
    if (!countUniqueOnly) return;
    ZDebug::Log(id, " does not countain its own unique IDs store. prior progress? ", trueOrFalse(hadRecord));
    ZDebug::Log(id, " loaded save string: ", text);
}

void AchievementGroup::rememberCountedIDs() {
    for (std::string& each : progressStore.counted()) uniqueItemsCountedSet.insert(std::move(each));
}

void AchievementGroup::SaveProgress(bool cloudSave) {
    EconomyController::setPlayerStringForKey(id, progressStore.text());
    if (cloudSave || saveWithAllProgress) controller_.saveSoon(cloudSave);
}

void AchievementGroup::mergeStoredProgress() {
    if (!EconomyController::playerHasKey(id)) return;
    // Either side may be ahead, so the higher values win: 5 here and 8 there give 8. Levels that
    // arrive unlocked are neither reported nor announced from here.
    progressStore.merge(AchievementRecord::read(EconomyController::playerStringForKey(id), levels.size()));
    rememberCountedIDs();
    SaveProgress(false);
}

}  // namespace game
