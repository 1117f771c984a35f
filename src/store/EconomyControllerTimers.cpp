#include <cmath>

#include "config/Command.h"
#include "config/ConfigurationController.h"
#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/GameController.h"
#include "services/GameOnlineParameter.h"
#include "store/CloudTime.h"
#include "store/EconomyController.h"
#include "store/StartTime.h"
#include "store/TimeText.h"
#include "ui/language/LocalizationController.h"

// Waits for rewards and prompts.
namespace game {
namespace {

using namespace std::chrono_literals;

constexpr EconomyController::Span kAsGoodAsThere = 65s;

std::string majorVersion() { return ConfigurationController::majorVersion(); }

EconomyController::Span timeLeft(std::string_view startKey, int64_t waitSeconds) {
    if (!EconomyController::playerHasKey(startKey)) return 0s;
    return EconomyController::timeToTimeString(startTimeForKey(startKey), waitSeconds);
}

/// `name` is what the keys of the prompt begin with.
EconomyController::Span timeTillPrompt(std::string_view lastShownKey, const std::string& name) {
    if (!EconomyController::playerHasKey(lastShownKey)) return 0s;
    constexpr int day = 86400;
    const int dismissals = EconomyController::playerIntForKey(name + "Dismissed" + majorVersion());
    if (dismissals >= 5) EconomyController::setPlayerFlagForKey(name + "StopShowing" + majorVersion(), true);
    return timeLeft(lastShownKey, dismissals < 3 ? day : dismissals < 5 ? 3 * day : 5 * day);
}

}  // namespace

EconomyController::Span EconomyController::timeToTimeString(std::string_view startTime, int64_t waitSeconds) {
    const auto start = parseLocalTime(startTime);
    if (start) return Span(waitSeconds) - (CloudTime::LocalNow() - *start);
    ZDebug::LogWarning("Could not parse Time format");
    return 0s;
}

// --- Daily reward

EconomyController::Span EconomyController::timeToNextDailyReward() {
    constexpr auto key = "last daily reward time";
    if (!playerHasKey(key)) return 0s;
    const std::string text = startTimeForKey(key);
    const auto claim = parseLocalTime(text);
    if (!claim) return timeToTimeString(text, 0);
    // The next day at hour 0, with the minutes and seconds of the claim.
    const auto hour = std::chrono::floor<std::chrono::hours>(*claim - std::chrono::floor<std::chrono::days>(*claim));
    return timeToTimeString(text, Span(24h - hour).count());
}

bool EconomyController::dailyRewardAvailable() { return timeToNextDailyReward() < kAsGoodAsThere; }

float EconomyController::hoursToNextDailyReward() {
    return std::nearbyint(float(timeToNextDailyReward().count()) / 3600);
}

void EconomyController::dailyRewardDidActivate() {
    ZDebug::LogOrange("DAILY DID ACTIVATE");
    // In local time alone: it comes after the player's own midnight.
    setPlayerStringForKey("last daily reward time", timeText(CloudTime::LocalNow()));
    incrementPlayerIntForKey("dailyRewardsUnlocked", 1);
}

int EconomyController::playerTotalDailyRewards() {
    const int rewards = playerIntForKey("dailyRewardsUnlocked");
    if (rewards == 0) setPlayerIntForKey("dailyRewardsUnlocked", 1);
    return rewards;
}

void EconomyController::defineDailyReward(Command& line) {
    if (line.argCount() < 3) return line.setError("syntax error. dailyReward <day> <coins> <is mystery> <mystery id>");
    dailyRewards.push_back({line.intForArg(1), line.intForArg(2), MathfExtensions::parseBool(line[3]), line[4]});
}

const DailyReward* EconomyController::rewardForDay(int dayIndex) const {
    if (dayIndex > EnvironmentController::intForKey("daily_final_item"))
        dayIndex = EnvironmentController::intForKey("daily_final_item_repeat_start") + dayIndex % 7;
    const DailyReward* reward = nullptr;
    for (const DailyReward& row : dailyRewards) {
        if (row.dayIndex > dayIndex) break;
        reward = &row;
        if (row.dayIndex == dayIndex) break;
    }
    return reward;
}

// --- Free gift and bonus round

EconomyController::Span EconomyController::timeToNextFreeGift() {
    constexpr auto key = "last free gift time";
    if (!playerHasKey(key)) return 0s;
    const std::string wait =
        LootDropTableController::instance().dropChunkedLoot("free_gift_interval_seconds", playerTotalFreeGifts());
    return timeLeft(key, MathfExtensions::parseInt(wait));
}

bool EconomyController::freeGiftAvailable() { return timeToNextFreeGift() < kAsGoodAsThere; }

void EconomyController::freeGiftDidActivate() {
    ZDebug::LogOrange("FREE GIFT DID ACTIVATE");
    storeStartTime("last free gift time");
    incrementFreeGiftsUnlocked();
}

void EconomyController::incrementFreeGiftsUnlocked() {
    if (const auto economy = instance()) ++economy->totalFreeGifts;
}

void EconomyController::resetFreeGiftTime() {
    ZDebug::LogOrange("FREE GIFT RESET");
    setPlayerStringForKey("last free gift time", "0");  // no time: the gift is there at once
}

EconomyController::Span EconomyController::timeToBonusRound() {
    return timeLeft("last bonus round time", EnvironmentController::intForKey("bonus round interval seconds"));
}

bool EconomyController::bonusRoundAvaialble() { return timeToBonusRound() < kAsGoodAsThere; }

bool EconomyController::checkIfTimeHasPassedSinceGameStart(int seconds) {
    constexpr auto key = "time_game_first_started";
    if (!playerHasKey(key)) storeStartTime(key);
    return timeLeft(key, seconds) < 30s;
}

// --- Prompts

bool EconomyController::latestThingPopupAvailable() {
    if (ConfigurationController::KioMode() || EnvironmentController::isPCversion() ||
        playerFlagForKey("player_has_seen_bimbly"))
        return false;
    const bool isDue = timeTillShowingLatestThingPopup() < kAsGoodAsThere;
    if (!GameOnlineParameter::GetBool("open_ui_latest_thing", false)) return false;
    if (!CloudTime::IsReady()) {
        ZDebug::LogError("No cloud time available, no popup");
        return false;
    }
    const auto release = parseLocalTime(EnvironmentController::stringForKey("vessik_release_date"));
    if (release && CloudTime::LocalNow() < *release) {
        ZDebug::Log("Too early to show popup");
        return false;
    }
    return isDue;
}

EconomyController::Span EconomyController::timeTillShowingLatestThingPopup() {
    return timeTillPrompt("last latest thing popup", "LatestThing");
}

bool EconomyController::playOnOtherPlatformPopupAvailable() {
    ZDebug::Log("playOnOtherPlatformPopupAvailable()");
    if (playerFlagForKey("player_has_seen_platform_link")) return false;
    const Span left = timeTillShowingOtherPlatformPopup();
    ZDebug::Log("play on other platform time to show: ", left.count());
    return GameOnlineParameter::GetBool("open_ui_play_on_other_platform", false) && left < kAsGoodAsThere;
}

EconomyController::Span EconomyController::timeTillShowingOtherPlatformPopup() {
    return timeTillPrompt("last other platform popup", "OtherPlatform");
}

bool EconomyController::ifShareWithFriendsAvailable() {
    return !ConfigurationController::KioMode() && !EnvironmentController::isPCversion() &&
           GameOnlineParameter::GetBool("open_ui_tell_friend", false) && GameController::instance()->gotGoodScore &&
           !playerFlagForKey("shared_with_friend" + majorVersion());
}

bool EconomyController::showVoteYesPopup() {
    return ConfigurationController::majorReleaseVersion() == "2.2" && !playerFlagForKey("HasShownVoteYesPopup");
}

// --- Texts

std::string EconomyController::timeToString(Span time) {
    const int64_t hours = time / 1h % 24, minutes = time / 1min % 60;
    const std::string inHours = LocalizationController::stringForKey("SHOW_TIME_HOURS", hours);
    const std::string inMinutes = LocalizationController::stringForKey("SHOW_TIME_MINUTES", minutes);
    return hours == 0 ? inMinutes : minutes == 0 ? inHours : inHours + " " + inMinutes;
}

std::string EconomyController::timeToSimpleString(Span time) {
    if (time <= 0s) return "00:00:00";
    char text[16];
    std::snprintf(text, sizeof text, "%02d:%02d:%02d", int(time / 1h % 24), int(time / 1min % 60),
                  int(time.count() % 60));
    return text;
}

}  // namespace game
