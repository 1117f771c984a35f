#pragma once
#include <array>
#include <chrono>
#include <memory>
#include <string>
#include <string_view>
#include <utility>
#include <vector>

#include "engine/core/Component.h"
#include "store/CalendarController.h"
#include "store/DailyReward.h"
#include "store/PersistentStorage.h"
#include "store/VorlanCurrency.h"

namespace game {

class Command;
struct KeyValueGroup;

/// All that the player has. Keys may be in any letter case. Changes stay in memory until `save`; before the store is
/// loaded they are dropped, and defaults are read. Its sources: EconomyController.cpp (the start, coins, tickets),
/// EconomyControllerValues.cpp, and so on with Scores, Unlocks, Timers (waits, rewards, prompts) and Cloud.
class EconomyController : public Component {
public:
    using Span = std::chrono::seconds;  // what is left of a wait; negative when overdue

    /// The one in the scene; an error in the log when there is none.
    static Ref<EconomyController> instance();

    // --- Values by key
    static bool playerHasKey(std::string_view key);
    static std::string playerStringForKey(std::string_view key, std::string_view standard = {});
    static void setPlayerStringForKey(std::string_view key, std::string_view text);
    static bool playerFlagForKey(std::string_view key);
    static void setPlayerFlagForKey(std::string_view key, bool on);
    static int playerIntForKey(std::string_view key, int standard = 0);
    static void setPlayerIntForKey(std::string_view key, int value);
    static float playerFloatForKey(std::string_view key, float standard = 0);
    static void setPlayerFloatForKey(std::string_view key, float value);
    /// Gives the new value.
    static int incrementPlayerIntForKey(std::string_view key, int amount);
    static void removeKey(std::string_view key);
    std::vector<std::string> allStateKeys() const;

    /// To the disk and to the cloud. A panel tells the player when there is no space for it.
    static void save();
    /// To the disk only; false if it did not take it.
    bool saveLocalEconomicState();
    /// For people to read.
    void dumpState(const std::string& filePath) const;

    // --- Start-up
    void bootstrap();
    void bootstrapDidComplete();
    bool economyControllerHasFinishedBooting() const;

    // --- Coins
    static int playerWallet() { return read(&EconomyController::playerWalletAmount); }
    /// A negative amount spends. Does not save.
    static void incrementWallet(int amount);
    /// Coins that are the player's but still have to fly into the wallet. Saves, and every save counts them in, so that
    /// leaving in the middle of the show costs nothing. A negative amount takes a promise back.
    static void promiseCoins(int amount);
    /// Promised coins arrive.
    static void deliverCoins(int amount);
    void cheat(int amount);
    static int playerRoundWallet() { return read(&EconomyController::playerWalletRoundAmount); }
    static void incrementRoundWallet(int amount);
    static void resetRoundWallet();

    // --- Golden tickets
    static int playerGoldenTickets();
    /// A negative amount spends. Saves. With `show` the displays follow at once.
    static void incrementGoldenTickets(int amount, std::string_view source, bool show);
    static bool goldenTicketsUnlocked() { return true; }
    void checkForTicketConversion();
    void showTicketExplosion(int tickets);

    // --- The score of the run, and the best of all runs
    static int playerScore() { return read(&EconomyController::score).current; }
    static int playerCurrentScore() { return playerScore(); }
    static int playerScoreMax() { return read(&EconomyController::score).max; }
    static int playerLastScore() { return read(&EconomyController::score).last; }
    static int playerHighScore() { return read(&EconomyController::score).top; }
    static int playerTopScore() { return playerHighScore(); }
    static void incrementCurrentScore(int amount);
    static void setCurrentScore(int amount);
    static void syncTopScore();
    static void resetHighScore();
    static void updateLastScore();

    // --- The same for the ball game
    static int playerBallScore() { return read(&EconomyController::ballScore).current; }
    static int playerLastBallScore() { return read(&EconomyController::ballScore).last; }
    static int playerTopBallScore() { return read(&EconomyController::ballScore).top; }
    static int playerHighBallScore() { return playerTopBallScore(); }
    static int playerBallScoreMax() { return playerTopBallScore(); }
    static int maxBallScore() { return playerTopBallScore(); }
    static void incrementCurrentBallScore(int amount);
    static void setCurrentBallScore(int amount);
    static void syncTopBallScore();
    static bool checkForNewBallHighScore();
    static void resetBallHighScore();
    static void updateLastBallScore();
    static bool ballModeActive();

    // --- Kills, deaths and time played
    /// Each enemy that dies, with what it is worth.
    void enemyDidDie(int scoreValue);
    static void incrementTotalKills(int amount);
    static int playerKills() { return read(&EconomyController::runKills); }
    static int playerTopKills() { return read(&EconomyController::topKills); }
    static int playerTotalKills() { return read(&EconomyController::totalKills); }
    static int playerDeaths() { return read(&EconomyController::playerTotalDeaths); }
    static void incrementTotalDeaths(int amount);
    static int getPlayerCharacterDeaths(std::string_view pilot);
    static void incrementPlayerCharacterDeaths(std::string_view pilot, int amount);
    void incrementRoundBossesKilled() { ++bossesKilledThisRound; }
    void resetBossesKilled() { bossesKilledThisRound = 0; }
    static float totalPlaySeconds() { return read(&EconomyController::totalPlayTime); }
    static float incremenTotalPlaySeconds(float seconds);
    static int playerTotalMysteryBoxes() { return read(&EconomyController::totalMysteryBoxesUnlocked); }
    static int playerTotalFreeGifts() { return read(&EconomyController::totalFreeGifts); }

    // --- Counters. Those of the session start again whenever the game comes to the front.
    static void incrementAdsPerSession() { incrementPlayerIntForKey("playerSessionAdCount", 1); }
    static void incrementRoundsPerSession() { incrementPlayerIntForKey("playerSessionRoundCount", 1); }
    static void incrementContinuesPurchasedPerSession() { incrementPlayerIntForKey("playerContinuePurchasedCount", 1); }
    static void incrementContinuesWithAdsPerSession() { incrementPlayerIntForKey("playerContinueWithAdCount", 1); }
    static void incrementBoostsPurchasedPerSession() { incrementPlayerIntForKey("playerBoostPurchasedCount", 1); }
    static void incrementBoostsWithAdsPerSession() { incrementPlayerIntForKey("playerBoostWithAdCount", 1); }
    static void incrementMysteryBoxPurchasedPerSession() {
        incrementPlayerIntForKey("playerMysteryBoxPurchasedCount", 1);
    }
    static void incrementBoostsActivated() { incrementPlayerIntForKey("playerBoostsActivated", 1); }
    static void incrementCharacterUnlocks() { incrementPlayerIntForKey("playerCharacterCount", 1); }

    // --- Unlocks of pilots and items, by id
    static bool itemIsUnlocked(std::string_view id);
    static bool itemIsPermanentlyUnlocked(std::string_view id);
    /// Was lent to the player, whether or not the time is over.
    static bool itemIsTimeLimited(std::string_view id);
    static bool itemIsLimitedTimeUnlocked(std::string_view id);
    static std::string limitedUnlockKey(std::string_view id);
    static Span timeToLimitedLock(std::string_view id);
    static void unlockItem(std::string_view id);
    static void lockItem(std::string_view id);
    static void unlockItemForLimitedTime(std::string_view id);
    static void unlockCharacterForLimitedTime(std::string_view id) { unlockItemForLimitedTime(id); }
    /// Until the game ends.
    static void unlockEverything();
    static bool proModeActive();
    static bool proZoomActive() { return proModeActive(); }

    // --- Waits. What is due within 65 seconds is there.
    static Span timeToTimeString(std::string_view startTime, int64_t waitSeconds);
    static Span timeToNextDailyReward();
    static bool dailyRewardAvailable();
    static float hoursToNextDailyReward();
    static void dailyRewardDidActivate();
    static int playerTotalDailyRewards();
    /// Null when there is none for that day.
    const DailyReward* rewardForDay(int dayIndex) const;
    static Span timeToNextFreeGift();
    static bool freeGiftAvailable();
    static void freeGiftDidActivate();
    static void incrementFreeGiftsUnlocked();
    static void resetFreeGiftTime();
    static Span timeToBonusRound();
    static bool bonusRoundAvaialble();
    static bool checkIfTimeHasPassedSinceGameStart(int seconds);

    // --- Prompts. The more often one is dismissed, the longer it stays away.
    static bool latestThingPopupAvailable();
    static Span timeTillShowingLatestThingPopup();
    static bool playOnOtherPlatformPopupAvailable();
    static Span timeTillShowingOtherPlatformPopup();
    static bool ifShareWithFriendsAvailable();
    static bool showVoteYesPopup();

    /// Hours and minutes in the player's language.
    static std::string timeToString(Span time);
    /// "03:20:00"
    static std::string timeToSimpleString(Span time);

    // --- Cloud
    static bool isOnNewCloudSaveSystem();
    /// Adds what other devices have earned; nothing here gets less.
    void cloudSaveDidChange();
    /// Brings the player store up to date with the numbers that are counted beside it.
    void storeNumbers();

    int soonToBeGiftWalletAmount = 0;  // the balance with the coins that are still flying
    int bossesKilledThisRound = 0;
    std::unique_ptr<PersistentStorage> stateHolder;  // none until the boot has loaded it
    std::unique_ptr<CalendarController> daysInARowCalendar;
    std::vector<DailyReward> dailyRewards;  // by ascending day

private:
    static void useTestPrefs();
    struct Score {
        int current = 0, max = 0, last = 0, top = 0;

        void increment(int amount);
        void set(int amount);
    };
    using StoredInt = std::pair<std::string_view, int*>;

    template <class T>
    static T read(T EconomyController::*field) {
        const EconomyController* economy = instance();
        return economy ? economy->*field : T();
    }
    std::array<StoredInt, 9> storedInts();

    void mergeSecondarySavePosition();
    void loadEconomicState();
    void saveEconomicState();
    void gameClearNotification();
    void defineDailyReward(Command& line);
    void creditOldTickets(int amount);

    void saveToCloudStore(bool atOnce = false);
    Routine mergeOldCloudSystem();
    Routine storeCloudKeys(OrderedMap<std::string, KeyValueGroup> groups, bool atOnce);
    void mergeIntFromCloud(const std::string& key, int number);
    void mergeTicketsFromCloud(const std::string& cloudKey, const std::string& text);

    int playerWalletAmount = 0;
    int promisedCoins = 0;
    int playerWalletRoundAmount = 0;
    VorlanCurrency playerGoldenTicket;
    int playerGoldenTicketAmount = 0;  // of the time before the ledger
    Score score, ballScore;
    int runKills = 0, topKills = 0, totalKills = 0;
    int totalMysteryBoxesUnlocked = 0;
    int totalFreeGifts = 0;
    int playerTotalDeaths = 0;
    float totalPlayTime = 0;
    bool unlockOverride = false;
};

}  // namespace game
