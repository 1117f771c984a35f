#pragma once

namespace game {

// The pilots and boosts that the code knows by their ids; all others are known to the content alone.
inline constexpr const char *kFirstPilot = "goodguy_cat_zoomly", *kRandomPilot = "goodguy_random",
                            *kRandomGoldPilot = "goodguy_random_gold";
inline constexpr const char *kNoBoost = "item_single_gun", *kBallBoost = "item_mode_ball";

/// Where the player store keeps the boost that the player has chosen.
inline constexpr const char* kChosenBoostKey = "slot item selected";

}  // namespace game
