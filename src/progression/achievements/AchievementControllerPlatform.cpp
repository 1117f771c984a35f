// What the store's service hears of achievements.
#include <algorithm>
#include <exception>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "services/analytics/ZoomlyWelkinAnalyticsController.h"
#include "services/leaderboards/LeaderboardController.h"
#include "store/EconomyController.h"

namespace game {

namespace {

// Achievements that only one store has, and only its service shows.
constexpr const char *mysteryMachineID = "achievement_mysteryboxes", *sherlockID = "achievement_sherlock",
                     *giftsID = "achievement_freegifts", *treasureMasterID = "achievement_treasureMaster",
                     *bossMasterID = "achievement_bossMaster", *tycoonID = "achievement_tycoon",
                     *treasureHunterID = "achievement_treasureHunter", *bossHunterID = "achievement_bossHunter",
                     *collectorID = "achievement_collector", *fanaticID = "achievement_fanatic";

/// The leaderboards know only of a sign-in at the start; the screen of achievements has one of its own.
bool platformIsThere() {
    return LeaderboardController::instance().leaderboardsAreAvailable() || gamesService().isSignedIn();
}

int raiseCounter(const char* key) { return EconomyController::incrementPlayerIntForKey(key, 1); }

}  // namespace

// --- Reports

std::optional<std::string> AchievementController::googlePlayAchievementCode(const std::string& name) {
    const std::string code = EnvironmentController::stringForKey("googlePlayAchievementCodes " + name);
    return code.empty() ? std::nullopt : std::optional(code);
}

// With incrementOnAndroid, steps is what to add. Without it, steps is the total so far out of max
// and goes out as a whole percentage: 15 of 30 become 50, and 40 of 30 are held at 100. In that
// case max must not be 0.
void AchievementController::ReportProgress(const std::string& id, int steps, int max, bool incrementOnAndroid,
                                           bool dontWait) {
    // Asking for the service may throw while it is not available yet. The report is then tried
    // once more, two frames later, with dontWait set so that a second failure ends it.
    try {
        if (!platformIsThere()) return;
    } catch (const std::exception&) {
        if (dontWait) return ZDebug::Log("[ACHIEVEMENTS] exception: achievements still not yet available; bailing");
        ZDebug::Log("[ACHIEVEMENTS] exception: achievements not yet available. Trying again in 2 frames...");
        // The lambda holds its own copy of id, since the caller's string may be gone in two
        // frames.
        AnimationHelper::playAfterFrames(this, 2,
                                         [=, this] { ReportProgress(id, steps, max, incrementOnAndroid, true); });
        return;
    }
    if (incrementOnAndroid)
        gamesService().addSteps(id, steps);
    else
        gamesService().setStepsAtLeast(id, int(std::clamp(float(steps) / float(max) * 100, 0.0f, 100.0f)));
}

void AchievementController::unlockAchievement(const std::string& id, bool unlockInEconomy) {
    // With no service there, nothing is marked as unlocked either, so unlockOnce() tries again at
    // the next event.
    if (!platformIsThere()) return;
    if (unlockInEconomy) EconomyController::unlockItem(id);
    if (!gamesService().isSignedIn()) return;
    gamesService().reportPercent(id, 100);
    ZoomlyWelkinAnalyticsController::logEventPamba("PAMBA_ACHIEVEMENT_UNLOCK", {{"achievement", id}});
}

void AchievementController::showAchievementsUI() { gamesService().showAchievements(); }

// --- What it has missed

void AchievementController::SyncAchievements() {
    // An early call, before the service is there, does not use up the one attempt.
    if (hasSynchronised || !platformIsThere()) return;
    ZDebug::Log("[ACHIEVEMENTS] Synchronizing achievement progress with platform service...");
    // Set before the answer comes, so that a call in between does not ask twice.
    hasSynchronised = true;
    LeaderboardController::instance().loadAchievementProgress([self = Ref(*this)](const auto& there) {
        // The answer may come when this controller is gone, and is dropped then.
        if (self) self->mergeIntoPlatform(there);
    });
}

void AchievementController::mergeIntoPlatform(const std::vector<GamesService::Achievement>& there) {
    ZDebug::Log("Received ", there.size(), " platform achievement infos...");
    for (const AchievementGroup& group : achievementGroups) {
        for (int level = 1; level <= group.levelCount(); ++level) {
            if (!group.levels[std::size_t(level - 1)].isOnPlatform) continue;
            const auto found = std::ranges::find(there, group.StoreIDForLevel(level), &GamesService::Achievement::id);
            // A level that the service does not list is merged as one without progress.
            mergeLevel(group, level, found == there.end() ? nullptr : &*found);
        }
    }
}

// Goes one way: what is further along here is sent out, and no progress is taken over from the
// service.
void AchievementController::mergeLevel(const AchievementGroup& group, int level,
                                       const GamesService::Achievement* there) {
    const std::string id = group.StoreIDForLevel(level);
    ZDebug::Log("Checking ", id);
    if (group.LevelUnlocked(level) && !(there && there->completed)) {
        ZDebug::Log("Achievement ", id, " is unlocked locally but not on platform - updating on social platform");
        unlockAchievement(id, true);
    }
    const double theirs = there ? there->percent : 0, ours = group.ProgressPercentForLevel(level);
    // A point of slack, because reports carry whole percentages: 33.3 here and 33 there need no
    // report, 50 here and 33 there do. After an unlock above, theirs is still the value from
    // before it.
    if (theirs >= ours - 1) return;
    ZDebug::Log("Achievement ", id, " has higher progress locally (", ours, ") than on platform (", theirs,
                ") - updating on social platform");
    ReportProgress(id, group.ProgressForLevel(level), group.requiredScore(level), false);
}

// --- The ten of one store

void AchievementController::watchFixedAchievements() {
    for (const char* id : {mysteryMachineID, sherlockID, giftsID, treasureMasterID, bossMasterID, tycoonID,
                           treasureHunterID, bossHunterID, collectorID, fanaticID})
        if (const auto code = googlePlayAchievementCode(id)) gamesService().nameAchievement(id, *code);
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "ItemWasUnlockedNotification", &AchievementController::itemWasUnlocked);
    server.addObserver(*this, "CharacterShouldUnlockNotification", &AchievementController::prizeWasWon);
    server.addObserver(*this, "BossDidDieNotification", &AchievementController::bossDidDie);
    server.addObserver(*this, "SecretCharacterShouldUnlockNotification", &AchievementController::secretWasFound);
    server.addObserver(&object(), "FreeGiftWasCollectedNotification", [this] {
        // Unlocks once the counter reads 7; the mystery machine below has the same goal with its
        // own counter.
        if (raiseCounter("FreeGiftAchievementUnlockCounter") > 6) unlockOnce(giftsID);
    });
    server.addObserver(&object(), "QuestGiftWasCollectedNotification", [this] {
        if (raiseCounter("MysteryMachineAchievementUnlockCounter") > 6) unlockOnce(mysteryMachineID);
    });
    // Coins come in great numbers, so if this one is already unlocked at the start, no observer is
    // added for them.
    if (!EconomyController::itemIsUnlocked(tycoonID))
        server.addObserver(*this, "CoinWasPickedUpNotification", &AchievementController::coinWasPickedUp);
    // Each time is another chance to sync, until the first sync has begun.
    server.addObserver(*this, "ShowFitoutDidCompleteNotification", &AchievementController::SyncAchievements);
}

// The counters run on past their goals and lead here again; the check keeps it to one unlock.
void AchievementController::unlockOnce(const char* id) {
    if (!EconomyController::itemIsUnlocked(id)) unlockAchievement(id, true);
}

void AchievementController::coinWasPickedUp() {
    // Up to a counter of 999 each coin adds one step of 1000; from 1000 on, the achievement is
    // unlocked instead.
    if (raiseCounter("TycoonAchievementUnlockCounter") < 1000) return ReportProgress(tycoonID, 1, 1000, true);
    unlockOnce(tycoonID);  // each unlock saves the game
}

void AchievementController::itemWasUnlocked() {
    const int pilots = SpecialCharacterController::instance()->totalNormalCharactersUnlocked();
    // The difference from the stored count tells how many pilots are new; an unlock that adds none
    // ends below.
    const int more = pilots - EconomyController::playerIntForKey("NewCharacterUnlockProgress");
    if (more == 0) return;
    // Stored before anything is unlocked, so if an unlock brings this notification again, it ends
    // at the check above.
    EconomyController::setPlayerIntForKey("NewCharacterUnlockProgress", pilots);
    // From 7 to 9 pilots, the collector gets 2 more steps of 10, while the fanatic gets the total,
    // 9 of 30, which goes out as 30 percent. With the tenth pilot the collector is unlocked and
    // the fanatic stands at 33.
    if (pilots > 9)
        unlockOnce(collectorID);
    else if (!EconomyController::itemIsUnlocked(collectorID))
        ReportProgress(collectorID, more, 10, true);
    if (pilots >= 30)
        unlockOnce(fanaticID);
    else if (!EconomyController::itemIsUnlocked(fanaticID))
        ReportProgress(fanaticID, pilots, 30, false);
}

void AchievementController::prizeWasWon() {
    const int prizes = raiseCounter("ClawMachineAchievementUnlockCounter");
    // Below 20 each prize is one step for the first achievement; 20 unlock it, and 50 the second,
    // which gets no steps before that.
    if (prizes < 20) return ReportProgress(treasureHunterID, 1, 20, true);
    unlockOnce(treasureHunterID);
    if (prizes >= 50) unlockOnce(treasureMasterID);
}

void AchievementController::bossDidDie() {
    const int bosses = raiseCounter("BossKillerAchievementUnlockCounter");
    // The first boss is enough for this one; the next needs 20.
    unlockOnce(bossHunterID);
    if (bosses >= 20) unlockOnce(bossMasterID);
}

void AchievementController::secretWasFound() {
    const int found = raiseCounter("SecretUnlockAchievementUnlockCounter");
    // Five secrets are enough by either count: the finds counted here, or the secret pilots
    // unlocked by now.
    if (found > 4 || SpecialCharacterController::instance()->totalSecretCharactersUnlocked() > 4)
        unlockOnce(sherlockID);
}

}  // namespace game
