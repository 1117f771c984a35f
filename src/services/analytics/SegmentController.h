#pragma once
#include <array>
#include <memory>
#include <string>
#include <vector>

#include "engine/core/Component.h"
#include "engine/core/PerRun.h"
#include "engine/data/Enum.h"
#include "services/analytics/GameStateFlags.h"

namespace game {

class Command;

/// The number is that of its bit in the stored word.
ENUM(PlayerSegment, unknown = -1, continueAdWatcher = 1, earnCoinsAdWatcher, dailyMissionsPlayer, achievementHunter = 5,
     boostAdsWatcher, dailyMissionsContinueAdWatcher, boostRenterCoins, lowScore = 10, mediumScore, highScore,
     extremeScore);

/// Best scores above `lowestValue`, up to and with `highestValue`.
struct ScoreTier {
    std::string key;  // also that of its remote setting
    std::string defaultValue;
    int lowestValue = 0, highestValue = 0;

    /// "100-500". False, and no change, for anything else.
    bool setRange(const std::string& range);
    PlayerSegment segment() const;
};

/// Sorts players into groups by how they play. Each change goes to the player store at once.
class SegmentController : public Component {
public:
    /// None before the boot has come to it: what happens until then is not counted.
    static Ref<SegmentController> instance() { return *booted; }

    void bootstrap();
    void bootstrapDidComplete();
    /// setScoreSegmentTiers KEY LOW-HIGH
    static void setScoreSegmentTiers(Command& command);

    static void setPlayerInSegment(PlayerSegment segment) { setSegment(segment, true); }
    static void removePlayerFromSegment(PlayerSegment segment) { setSegment(segment, false); }
    static bool isPlayerInSegment(PlayerSegment segment);

    static void achievedNewHighscore(int highScore);
    static void watchedContinueAd() { count(continueAdsWatched); }
    static void watchedEarnCoinsAd() { count(earnCoinsAdsWatched); }
    static void watchedBoostAd() { count(boostAdsWatched); }
    static void watchedDailyMissionsContinueAd() { count(continueAdsWatchedDailyMissions); }
    static void playedDailyMission() { count(dailyMissionsPlayed); }
    static void completedDailyMission() { count(dailyMissionsCompleted); }
    static void openedGoldenTicketScreen() { count(goldenTicketsScreenOpened); }
    static void openedAchievementScreen() { count(achievementsScreenOpened); }
    static void rentedBoostWithCoins() { count(boostsRentedByCoins); }
    static void achievementWasClaimed();

private:
    /// In the order in which they are stored, behind the flags.
    enum Counter {
        bootCount,
        continueAdsWatched,
        earnCoinsAdsWatched,
        dailyMissionsPlayed,
        goldenTicketsScreenOpened,
        achievementsScreenOpened,
        reserved,
        boostAdsWatched,
        continueAdsWatchedDailyMissions,
        boostsRentedByCoins,
        achievementsClaimed,
        dailyMissionsCompleted,
        highscore,
        kCounters
    };

    static void setSegment(PlayerSegment segment, bool isIn);
    static void count(Counter counter);
    void addStored();
    void save() const;
    void cloudDidUpdate();
    void checkPastActivity();
    void checkForHunter();
    void refreshTiers();

    static inline PerRun<Ref<SegmentController>> booted;
    GameStateFlags stateFlags;
    std::array<int, kCounters> counters_{};
    std::vector<ScoreTier> scoreTiers;
    std::shared_ptr<void> listening_;
};

}  // namespace game
