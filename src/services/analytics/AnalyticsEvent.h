/*
 * Holds the fixed texts by which the game's events are named, so that senders share one spelling.
 * The constants carry no behaviour, and what a sender passes on is the text, not the identifier;
 * in a few places the two differ. None of the texts begins with "engine", so
 * EngineAnalyticsProvider accepts them, and none with "ad_", so FirebaseAnalyticsProvider ignores
 * them. They are pointers to characters, so compare them as strings and not with a bare ==.
 */
#pragma once

namespace game {

/// The names of events as the analytics services know them. A blank at the end belongs to the name.
struct AnalyticsEvent {
    // In this first group the text is the identifier with EVENT_ in front, and none ends in a
    // blank.
    static constexpr const char* UNLOCK_MISSION = "EVENT_UNLOCK_MISSION";
    static constexpr const char* MISSION_STARTED = "EVENT_MISSION_STARTED";
    static constexpr const char* MISSION_COMPLETED = "EVENT_MISSION_COMPLETED";
    static constexpr const char* GAME_STARTED = "EVENT_GAME_STARTED";
    static constexpr const char* TICKET_ACQUIRED = "EVENT_TICKET_ACQUIRED";
    static constexpr const char* TICKET_SPENT = "EVENT_TICKET_SPENT";
    static constexpr const char* MISSION_CONTINUE_OFFERED = "EVENT_MISSION_CONTINUE_OFFERED";
    static constexpr const char* MISSION_CONTINUE_ACCEPTED = "EVENT_MISSION_CONTINUE_ACCEPTED";
    static constexpr const char* APP_OPEN = "EVENT_APP_OPEN";

    // The publisher's: how far players get and what they look at.
    static constexpr const char* PAMBA_COIN_PRIZE_MAINUI_SHOW = "PAMBA_COIN_PRIZE_MAINUI_SHOW";
    // Showing and clicking are separate events, for the main screen and for the banner alike, so a
    // rate of clicks needs both names.
    static constexpr const char* PAMBA_COIN_PRIZE_MAINUI_CLICK = "PAMBA_COIN_PRIZE_MAINUI_CLICK";
    static constexpr const char* PAMBA_COIN_PRIZE_BANNER_SHOW = "PAMBA_COIN_PRIZE_BANNER_SHOW";
    static constexpr const char* PAMBA_COIN_PRIZE_BANNER_CLICK = "PAMBA_COIN_PRIZE_BANNER_CLICK";
    static constexpr const char* PAMBA_TICKET_PRIZE_MAINUI_SHOW = "PAMBA_TICKET_PRIZE_MAINUI_SHOW";
    // The blank starts here: the click has one, while the matching show above has none. One name
    // can therefore not be made from the other by swapping the last word.
    static constexpr const char* PAMBA_TICKET_PRIZE_MAINUI_CLICK = "PAMBA_TICKET_PRIZE_MAINUI_CLICK ";
    // From here down to PAMBA_DAILY_MISSION_COIN_UNLOCK each text ends in a blank. An editor or
    // script that trims strings would turn them into different events. The spelling SUCCESSED is
    // part of the name as well.
    static constexpr const char* PAMBA_COIN_PRIZE_SUCCESSED = "PAMBA_COIN_PRIZE_SUCCESSED ";
    static constexpr const char* PAMBA_COIN_PRIZE_NONREPETITIVE = "PAMBA_COIN_PRIZE_NONREPETITIVE ";
    static constexpr const char* PAMBA_TICKET_PRIZE_SUCCESSED = "PAMBA_TICKET_PRIZE_SUCCESSED ";
    static constexpr const char* PAMBA_TICKET_PRIZE_NONREPETITIVE = "PAMBA_TICKET_PRIZE_NONREPETITIVE ";
    static constexpr const char* PAMBA_VIDEO_GAMEOVER_GET_COIN_SHOW = "PAMBA_VIDEO_GAMEOVER_GET_COIN_SHOW ";
    static constexpr const char* PAMBA_VIDEO_REVIVE_SHOW = "PAMBA_VIDEO_REVIVE_SHOW ";
    static constexpr const char* PAMBA_VIDEO_PRIZE_NOT_ENOUGH_COIN_SHOW = "PAMBA_VIDEO_PRIZE_NOT_ENOUGH_COIN_SHOW ";
    static constexpr const char* PAMBA_VIDEO_DAILY_MISSION_REVIVE_SHOW = "PAMBA_VIDEO_DAILY_MISSION_REVIVE_SHOW ";
    static constexpr const char* PAMBA_VIDEO_NORMAL_CLICK = "PAMBA_VIDEO_NORMAL_CLICK ";
    static constexpr const char* PAMBA_VIDEO_DAILY_MISSION_CLICK = "PAMBA_VIDEO_DAILY_MISSION_CLICK ";
    // The text says DAILY_FREE_PRIZE where the identifier says only FREE_PRIZE, so look for the
    // text when searching the collected events.
    static constexpr const char* PAMBA_VIDEO_FREE_PRIZE = "PAMBA_VIDEO_DAILY_FREE_PRIZE ";
    static constexpr const char* PAMBA_VIDEO_DAILY_MISSION_DOUBLEREWARD = "PAMBA_VIDEO_DAILY_MISSION_DOUBLEREWARD ";
    static constexpr const char* PAMBA_VIDEO_SUCCESSED = "PAMBA_VIDEO_SUCCESSED ";
    static constexpr const char* PAMBA_VIDEO_CLOSE = "PAMBA_VIDEO_CLOSE ";
    static constexpr const char* PAMBA_VIDEO_FAILED = "PAMBA_VIDEO_FAILED ";
    static constexpr const char* PAMBA_VIDEO_RENT_CHARACTER = "PAMBA_VIDEO_RENT_CHARACTER ";
    static constexpr const char* PAMBA_INTERSTITIAL_SHOW = "PAMBA_INTERSTITIAL_SHOW ";
    static constexpr const char* PAMBA_DAILY_MISSION_START = "PAMBA_DAILY_MISSION_START ";
    static constexpr const char* PAMBA_DAILY_MISSION_COMPLETE = "PAMBA_DAILY_MISSION_COMPLETE ";
    static constexpr const char* PAMBA_DAILY_MISSION_FAILED = "PAMBA_DAILY_MISSION_FAILED ";
    static constexpr const char* PAMBA_DAILY_MISSION_COIN_UNLOCK = "PAMBA_DAILY_MISSION_COIN_UNLOCK ";
    // The blanks stop here, in the middle of the daily mission names, so the group does not follow
    // one pattern.
    static constexpr const char* PAMBA_DAILY_MISSION_DATE_CLICK = "PAMBA_DAILY_MISSION_DATE_CLICK";
    static constexpr const char* PAMBA_DAILY_MISSION_BACK = "PAMBA_DAILY_MISSION_BACK";
    static constexpr const char* PAMBA_DAILY_MISSION_PLAY = "PAMBA_DAILY_MISSION_PLAY";
    static constexpr const char* PAMBA_DAILY_MISSION_DETAIL_BACK = "PAMBA_DAILY_MISSION_DETAIL_BACK";
    static constexpr const char* PAMBA_SHARE_NORMAL = "PAMBA_SHARE_NORMAL";
    // The last text with a blank at its end; its neighbour for normal sharing has none.
    static constexpr const char* PAMBA_SHARE_HIGH_SCORE = "PAMBA_SHARE_HIGH_SCORE ";
    static constexpr const char* PAMBA_GET_COIN_FROM_ONE_GAME = "PAMBA_GET_COIN_FROM_ONE_GAME";
    // The amounts are part of the names and nothing here checks them, so the sender has to pick
    // the right band. Read as inclusive at both ends, the names up to 601_2000 join without gaps:
    // 10 belongs to 1_10, 11 to 11_30 and 45 to 31_50. There is no band for 0, so a game without
    // coins has no name to send.
    static constexpr const char* PAMBA_GET_COIN_1_10 = "PAMBA_GET_COIN_1_10";
    static constexpr const char* PAMBA_GET_COIN_11_30 = "PAMBA_GET_COIN_11_30";
    static constexpr const char* PAMBA_GET_COIN_31_50 = "PAMBA_GET_COIN_31_50";
    static constexpr const char* PAMBA_GET_COIN_51_100 = "PAMBA_GET_COIN_51_100";
    static constexpr const char* PAMBA_GET_COIN_101_200 = "PAMBA_GET_COIN_101_200";
    static constexpr const char* PAMBA_GET_COIN_201_350 = "PAMBA_GET_COIN_201_350";
    static constexpr const char* PAMBA_GET_COIN_351_600 = "PAMBA_GET_COIN_351_600";
    static constexpr const char* PAMBA_GET_COIN_601_2000 = "PAMBA_GET_COIN_601_2000";
    // The number 2000 stands in this name and in the one above, so the names alone do not settle
    // where exactly 2000 coins belong; the sender's comparison does.
    static constexpr const char* PAMBA_GET_COIN_2000_MAX = "PAMBA_GET_COIN_2000_MAX";
    static constexpr const char* PAMBA_WEAPON_UNLOCK = "PAMBA_WEAPON_UNLOCK";
    static constexpr const char* PAMBA_WEAPON_USE = "PAMBA_WEAPON_USE";
    static constexpr const char* PAMBA_WEAPON_RENT = "PAMBA_WEAPON_RENT";
    static constexpr const char* PAMBA_ACHIEVEMENT_UNLOCK = "PAMBA_ACHIEVEMENT_UNLOCK";
    static constexpr const char* PAMBA_ACHIEVEMENT_CLICK = "PAMBA_ACHIEVEMENT_CLICK";
    static constexpr const char* PAMBA_DIFFICULTY_CHANGE = "PAMBA_DIFFICULTY_CHANGE";
    static constexpr const char* PAMBA_START_GAME = "PAMBA_START_GAME";
    // For steps 1 to 4 the text is the same as the identifier, number included.
    static constexpr const char* PAMBA_TUTORIAL_GUIDE_1 = "PAMBA_TUTORIAL_GUIDE_1";
    static constexpr const char* PAMBA_TUTORIAL_GUIDE_2 = "PAMBA_TUTORIAL_GUIDE_2";
    static constexpr const char* PAMBA_TUTORIAL_GUIDE_3 = "PAMBA_TUTORIAL_GUIDE_3";
    static constexpr const char* PAMBA_TUTORIAL_GUIDE_4 = "PAMBA_TUTORIAL_GUIDE_4";
    // The numbering ends in the identifiers only: this one sends FIRST_DIE. Building the text from
    // a step number would work up to 4 and then name events that are not listed here.
    static constexpr const char* PAMBA_TUTORIAL_GUIDE_5 = "PAMBA_TUTORIAL_FIRST_DIE";
    // Sends FREE_BONUS, so here too the step number never reaches the service.
    static constexpr const char* PAMBA_TUTORIAL_GUIDE_6 = "PAMBA_TUTORIAL_FREE_BONUS";
    static constexpr const char* PAMBA_DAILYREWARD_SHOW = "PAMBA_DAILYREWARD_SHOW";
    static constexpr const char* PAMBA_DAILYREWARD_GET = "PAMBA_DAILYREWARD_GET";
    static constexpr const char* PAMBA_FREE_PRIZE_SHOW = "PAMBA_FREE_PRIZE_SHOW";
};

}  // namespace game
