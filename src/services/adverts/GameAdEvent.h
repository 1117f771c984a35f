/*
 * Gives adverts a shared vocabulary: what can happen to one, which formats exist, and the
 * placement texts sent along with a show. Entries without a number count on from the one before,
 * so AdClosed is 1002 and AdPayRevenue 2002, and an entry put in the middle shifts those after it.
 */
#pragma once
#include "engine/data/Enum.h"

namespace game {

/// What becomes of an advert.
ENUM(GameAdEvent, AdError = -1, AdOpened = 1001, AdClosed, AdLoaded, AdLoadFail, AdOpenFail, AdOpening, AdReward = 2001,
     AdPayRevenue);

// The Orlix service has only two formats, and its mapping sends out as interstitial whatever is
// not Rewarded.
ENUM(GameAdFormat, Interstitial, Rewarded, Offerwall);

/// Where the game shows adverts, as the advert service knows these places.
struct GameAdPlacement {
    static constexpr const char* AFTER_DAILY_MISSION = "after_daily_mission";
    static constexpr const char* AFTER_NEW_BUBBLE = "after_new_bubble";
    static constexpr const char* BEFORE_FITOUT = "before_fitout";
    // Spellings differ from place to place, snake case here and camel case there, and must stay as
    // they are because the service matches them as text.
    static constexpr const char* RENT_BUTTON_WAS_PRESSED = "rentButtonWasPressed";
    static constexpr const char* DOUBLE_AWARD_WITH_AD = "doubleAwardWithAd";
    static constexpr const char* CONTINUE_WITH_AD = "continueWithAd";
    static constexpr const char* DAILY_MISSIONS_CONTINUE = "DailyMissionsContinue";
    static constexpr const char* PURCHASE_MYSTERY_WAS_BOX_PRESSED_FREE = "purchaseMysteryWasBoxPressedFree";
    static constexpr const char* GET_BOOST_WITH_ADS = "getBoostWithAds";
    static constexpr const char* SHOW_VIDEO_AD_FOR_PRIZE = "showVideoAdForPrize";
    static constexpr const char* INFO_BUTTON_WAS_PRESSED = "infoButtonWasPressed";
    static constexpr const char* EARN_COINS_WAS_PRESSED = "earnCoinsWasPressed";
    static constexpr const char* DEBUG_SETTINGS = "debug_settings";
};

}  // namespace game
