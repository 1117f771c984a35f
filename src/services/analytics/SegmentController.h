#pragma once
#include "engine/core/PerRun.h"
#include "engine/data/Enum.h"

namespace game {

ENUM(PlayerSegment, unknown = -1, continueAdWatcher = 1, earnCoinsAdWatcher, dailyMissionsPlayer, achievementHunter = 5,
     boostAdsWatcher, dailyMissionsContinueAdWatcher, boostRenterCoins, lowScore = 10, mediumScore, highScore,
     extremeScore);

/// Sorts players into groups by how they play.
struct SegmentController {
    static inline engine::PerRun<int> highscore;
    static inline engine::PerRun<unsigned> segments;  // a bit for each
    static inline engine::PerRun<int> continueAdsWatched, earnCoinsAdsWatched, continueAdsWatchedDailyMissions,
        boostAdsWatched, boostsRentedByCoins;

    static void achievedNewHighscore(int score) { highscore = score; }
    static void setPlayerInSegment(PlayerSegment segment) { *segments |= 1u << int(segment); }
    static void watchedContinueAd() { ++*continueAdsWatched; }
    static void watchedEarnCoinsAd() { ++*earnCoinsAdsWatched; }
    static void rentedBoostWithCoins() { ++*boostsRentedByCoins; }
    static inline engine::PerRun<int> achievementsScreenOpened, goldenTicketsScreenOpened, achievementsClaimed;
    static void openedAchievementScreen() { ++*achievementsScreenOpened; }
    static void openedGoldenTicketScreen() { ++*goldenTicketsScreenOpened; }
    static void achievementWasClaimed() { ++*achievementsClaimed; }
    static void watchedBoostAd() { ++*boostAdsWatched; }
    static void watchedDailyMissionsContinueAd() { ++*continueAdsWatchedDailyMissions; }
};

}  // namespace game
