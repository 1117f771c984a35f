/*
 * Fills one row of a leaderboard from an entry: name, rank, score, pilot and boost, with icons and
 * marks for the player and friends. setup works on its own copy of the entry, where a pilot that
 * is not enabled is replaced before text and icon are looked up. The colour and text size of the
 * banner are set apart from that, through show.
 */
#include "screens/records/LeaderboardListing.h"

#include "engine/interface/Image.h"
#include "engine/interface/Label.h"
#include "engine/interface/WidgetRect.h"
#include "progression/pilots/ItemIconCache.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "store/KnownItems.h"
#include "ui/language/LocalizationController.h"

namespace game {

COMPONENT(LeaderboardListing) {
    FIELD(nameText);
    FIELD(rankText);
    FIELD(scoreText);
    FIELD(pilotText);
    FIELD(boostText);
    FIELD(normalTextSize);
    FIELD(focusedTextSize);
    FIELD(selfImage);
    FIELD(friendImage);
    FIELD(bannerImage);
    FIELD(icon);
    FIELD(boostIcon);
}

void LeaderboardListing::setup(const LeaderboardEntry& entry) {
    constexpr int kIconSize = 128;
    leaderboardEntry = entry;
    // Another player may have a newer game, or a doctored one.
    const SpecialCharacterController& roster = *SpecialCharacterController::instance();
    // Both references point into the copy, so replacing the pilot changes leaderboardEntry and
    // leaves the caller's entry as it was.
    std::string &pilot = leaderboardEntry.pilotKey, &boost = leaderboardEntry.boostKey;
    if (!roster.characterIsEnabled(pilot)) pilot = kRandomPilot;
    // A boost counts only if it costs coins or tickets. With neither, its text is empty and its
    // icon hidden.
    const bool hasBoost = roster.costForItem(boost) > 0 || roster.ticketCostForItem(boost) > 0;

    // The name comes from another player, so it is shown as written and not read as markup.
    nameText->hasTags = false;
    nameText->text = entry.displayName;
    rankText->text = std::to_string(entry.rank);
    scoreText->text = std::to_string(entry.score);
    pilotText->text = LocalizationController::stringForKey(pilot);
    boostText->text = hasBoost ? LocalizationController::stringForKey(boost) : "";
    icon->picture = ItemIconCache::IconForItem(pilot, false, true, false, kIconSize);
    boostIcon->picture = hasBoost ? ItemIconCache::IconForItem(boost, true, true, false, kIconSize) : nullptr;
    // Rows can be filled again, so each icon is switched on as well as off.
    for (const Ref<Image>& image : {icon, boostIcon}) image->object().setActive(bool(image->picture));
    selfImage->setActive(entry.isCurrentPlayer);
    // The player's own row carries only the mark for himself, even if the entry also says friend.
    friendImage->setActive(entry.isFriend && !entry.isCurrentPlayer);
}

void LeaderboardListing::setBannerColours(Color colour) {
    lastBannerColour = colour;
    revertFocus();
}

void LeaderboardListing::show(Color colour, int textSize) {
    bannerImage->color = colour;
    // Only name and rank change size; the other texts keep theirs.
    nameText->greatestSize = rankText->greatestSize = float(textSize);
}

WidgetRect& LeaderboardListing::rectTransform() { return *object().component<WidgetRect>(); }

}  // namespace game
