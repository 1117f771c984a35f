/*
 * Keeps one word of segment flags and a row of counters for the player, and saves both as one
 * list. The static methods work on the component that bootstrap has put into booted, and do
 * nothing before that. bootstrap loads the stored values first; bootstrapDidComplete then makes up
 * once for what was done before segments were kept. Scores are sorted by tiers, which come from a
 * command and can be changed by remote settings.
 */
#include "services/analytics/SegmentController.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "config/SharedCommands.h"
#include "engine/core/Text.h"
#include "engine/services/RemoteSettings.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/device/SystemHelper.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/daily/DailyMissionController.h"
#include "progression/achievements/AchievementController.h"
#include "services/analytics/GameStateList.h"
#include "store/EconomyController.h"
#include "store/SaturatedSum.h"

namespace game {

COMPONENT(SegmentController) {
    MESSAGE(bootstrap);
    MESSAGE(bootstrapDidComplete);
}

const SharedWord scoreTiersWord("setScoreSegmentTiers", SegmentController::setScoreSegmentTiers);

namespace {

constexpr const char* kSegmentsKey = "segc";

/// True once for each player.
bool isFirstCheck(const char* key) {
    // Asking is what sets the flag, before the caller's work is done. A second call with the same
    // key gives false.
    if (EconomyController::playerFlagForKey(key)) return false;
    EconomyController::setPlayerFlagForKey(key, true);
    return true;
}

}  // namespace

bool ScoreTier::setRange(const std::string& range) {
    const std::vector<std::string> ends = split(range, '-');
    if (ends.size() != 2) return false;
    // Both ends are parsed before either is stored, so "100-x" leaves the old range whole.
    const auto low = MathfExtensions::tryParseInt(ends[0]), high = MathfExtensions::tryParseInt(ends[1]);
    if (!low || !high) return false;
    lowestValue = *low;
    highestValue = *high;
    return true;
}

PlayerSegment ScoreTier::segment() const {
    if (SystemHelper::stringsMatch(key, "segmentScoreLowerTier")) return PlayerSegment::lowScore;
    if (SystemHelper::stringsMatch(key, "segmentScoreHigherTier")) return PlayerSegment::highScore;
    if (SystemHelper::stringsMatch(key, "segmentScoreExtremeTier")) return PlayerSegment::extremeScore;
    // A key that matches none of the three counts as the medium tier.
    return PlayerSegment::mediumScore;
}

// --- The start

void SegmentController::bootstrap() {
    booted = this;
    // The stored values must be in before the boot is counted: 7 stored boots become 8. Counted
    // first, 1 would be merged with 7 and this boot lost.
    addStored();
    counters_[bootCount] = saturatedSum(counters_[bootCount], 1);
    listening_ = remoteSettings().whenUpdated([this] { refreshTiers(); });
    NotificationServer::instance().addObserver(*this, "CloudStoreDidUpdateNotification",
                                               &SegmentController::cloudDidUpdate);
}

/// Only now are the tiers, the achievements and the threshold of a hunter known.
void SegmentController::bootstrapDidComplete() {
    if (isFirstCheck("CheckedForPastSegmentActivity")) checkPastActivity();
    if (isFirstCheck("CheckedForHighscore")) achievedNewHighscore(EconomyController::playerTopScore());
}

void SegmentController::checkPastActivity() {
    if (const Ref<DailyMissionController> missions = findComponent<DailyMissionController>()) {
        if (missions->hasPlayedDailyMission()) setPlayerInSegment(PlayerSegment::dailyMissionsPlayer);
        // The total replaces the counter instead of being added to it, as it already includes what
        // was counted before.
        counters_[dailyMissionsCompleted] = missions->completedDailyMissionCount;
    }
    if (const Ref<AchievementController> achievements = findComponent<AchievementController>())
        counters_[achievementsClaimed] = achievements->numberOfAchievementsClaimed();
    checkForHunter();
    // The counters above were assigned directly, without count, so they need a save of their own.
    save();
}

// --- The player store

/// Nothing that is known here gets less.
void SegmentController::addStored() {
    GameStateList stateList(kSegmentsKey);
    // stateFlags has no key here, so its changes reach the store only through save of this class,
    // as the first value of the list.
    stateFlags.clear(stateFlags.intValue() | stateList.nextInt());
    // The greater number wins: 5 here and 7 in the store give 7. A list from before a counter
    // existed gives 0 for it and changes nothing. Values are found by position, so a new counter
    // belongs at the end, just before kCounters.
    for (int& counter : counters_) counter = std::max(counter, stateList.nextInt());
}

void SegmentController::save() const {
    GameStateList stateList(kSegmentsKey);
    // The constructor has loaded the old values. Without the reset the new ones would be appended
    // behind them, and the next load would read the old ones.
    stateList.reset();
    stateList.pushState(stateFlags.intValue());
    for (const int counter : counters_) stateList.pushState(counter);
    stateList.save();
}

/// The store now holds what another device has counted, which the next save would wipe out.
void SegmentController::cloudDidUpdate() {
    addStored();
    // Merging the flags can leave two score segments set, one from each device. Sorting the merged
    // best score again clears the tiers that do not fit, and saves the result.
    achievedNewHighscore(counters_[highscore]);
}

// --- What players do

void SegmentController::setSegment(PlayerSegment segment, bool isIn) {
    const auto self = instance();
    if (!self || segment == PlayerSegment::unknown) return;
    self->stateFlags.setFlag(int(segment), isIn);
    self->save();
}

bool SegmentController::isPlayerInSegment(PlayerSegment segment) {
    if (!instance() || !instance()->stateFlags[int(segment)]) return false;
    ZDebug::Log("[SegmentController] Hey, we are in the segment of ", nameOf(segment));
    return true;
}

void SegmentController::count(Counter counter) {
    const auto self = instance();
    if (!self) return;
    // The sum is saturated, so that a full counter does not overflow into negative numbers.
    self->counters_[counter] = saturatedSum(self->counters_[counter], 1);
    self->save();
}

void SegmentController::achievementWasClaimed() {
    count(achievementsClaimed);
    // The claim is counted first, so the one that reaches the threshold already makes the player a
    // hunter.
    if (const auto self = instance()) self->checkForHunter();
}

void SegmentController::checkForHunter() {
    if (counters_[achievementsClaimed] >=
        EnvironmentController::intForKey("achievementHunterRequiredAchievementClaims"))
        setPlayerInSegment(PlayerSegment::achievementHunter);
}

// --- Scores

void SegmentController::achievedNewHighscore(int highScore) {
    const auto self = instance();
    if (!self) return;
    // Each tier is set or cleared, so the player leaves the old one when entering the next. With
    // tiers 100-500 and 500-1000, a score of 500 is only in the first and 501 only in the second.
    for (const ScoreTier& tier : self->scoreTiers)
        self->stateFlags.setFlag(int(tier.segment()), tier.lowestValue < highScore && highScore <= tier.highestValue);
    // Stored without a comparison with the old value, so callers must pass the best score, not
    // just the latest.
    self->counters_[highscore] = highScore;
    self->save();
}

void SegmentController::setScoreSegmentTiers(Command& command) {
    command.recapitalize();  // remote settings mind the case of their keys
    ScoreTier tier{.key = command[1], .defaultValue = command[2]};
    // A tier enters the list only with a valid range, which refreshTiers can then rely on.
    if (!tier.setRange(tier.defaultValue)) return command.setError("a name and a range such as 100-500 are needed");
    if (const auto self = instance()) self->scoreTiers.push_back(std::move(tier));
}

void SegmentController::refreshTiers() {
    // A remote text that is no range leaves the tier with the one it had. The flags are not sorted
    // again here; that happens with the next call of achievedNewHighscore.
    for (ScoreTier& tier : scoreTiers) tier.setRange(remoteSettings().getText(tier.key, tier.defaultValue));
}

}  // namespace game
