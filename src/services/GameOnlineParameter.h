/*
 * Answers questions about remotely switchable settings out of the local environment settings. The
 * constants are the keys to ask with, and each getter takes the caller's default along with the
 * key. All four getters first ask isSet() and read the typed value only if there is one, so the
 * default lives with the caller and may differ from place to place.
 */
#pragma once
#include <string>

#include "config/EnvironmentController.h"

namespace game {

/// What the publisher can switch from afar. Nothing is fetched: every question gets its default, unless a setting of
/// the same name is given to try it out.
struct GameOnlineParameter {
    static constexpr const char* CONTINUE_HIDE_COIN_BANNER = "continue_hide_coin_banner";
    static constexpr const char* INTERSTITIAL_AFTER_DAILY_MISSION = "interstitial_after_daily_mission";
    static constexpr const char* INTERSTITIAL_AFTER_NEW_CHARACTER = "interstitial_after_new_character";
    static constexpr const char* INTERSTITIAL_AFTER_NEW_WEAPON = "interstitial_after_new_weapon";
    static constexpr const char* VIDEO_WHEN_NOT_ENOUGH_COIN = "video_when_not_enough_coin";
    static constexpr const char* OPEN_UI_LATEST_THING = "open_ui_latest_thing";
    static constexpr const char* OPEN_UI_TELL_FRIEND = "open_ui_tell_friend";
    static constexpr const char* OPEN_UI_PLAY_ON_OTHER_PLATFORM = "open_ui_play_on_other_platform";
    static constexpr const char* OPEN_UI_WHATS_NEW = "open_ui_whats_new";
    static constexpr const char* OPEN_UI_MORE_GAME = "open_ui_more_game";
    static constexpr const char* INTERSTITIAL_INTERVAL = "interstitial_interval";
    static constexpr const char* INTERSTITIAL_COUNTDOWN = "interstitial_countdown";
    static constexpr const char* INTERSTITIAL_GAMETIMES_AFTER_TUTORIAL = "interstitial_gametimes_after_tutorial";
    static constexpr const char* NO_INTERSTITIAL_FOR_START = "no_interstitial_for_start";
    static constexpr const char* DAILY_MISSION_DOUBLE_REWARD = "daily_mission_double_reward";
    static constexpr const char* FREE_PRIZE = "free_prize";
    // The text is what is looked up, and it ends in "hours" although the constant's name does not.
    static constexpr const char* FREE_PRIZE_COUNTDOWN_HOUR = "free_prize_countdown_hours";
    static constexpr const char* SHOW_KT = "show_kt";

    static bool GetBool(const std::string& key, bool standard) {
        return isSet(key) ? EnvironmentController::boolForKey(key) : standard;
    }
    // With nothing set, GetInt(INTERSTITIAL_COUNTDOWN, 3) gives 3; with the setting "5" the
    // environment's number is used instead.
    static int GetInt(const std::string& key, int standard) {
        return isSet(key) ? EnvironmentController::intForKey(key) : standard;
    }
    static float GetFloat(const std::string& key, float standard) {
        return isSet(key) ? EnvironmentController::floatForKey(key) : standard;
    }
    static std::string GetString(const std::string& key, const std::string& standard) {
        return isSet(key) ? EnvironmentController::stringForKey(key) : standard;
    }

private:
    // An empty text counts as not set, whatever type is asked for. A setting can therefore not be
    // used to replace a default string with an empty one.
    static bool isSet(const std::string& key) { return !EnvironmentController::stringForKey(key).empty(); }
};

}  // namespace game
