/*
 * Gives the coins of a daily reward: the plain amount for day indexes up to 12 and for
 * "override_coins", otherwise a number drawn from a range that a loot table supplies as text.
 */
#include "store/DailyReward.h"

#include <charconv>
#include <optional>
#include <utility>

#include "config/DeterministicController.h"
#include "config/LootDropTableController.h"
#include "foundation/debug/ZDebug.h"

namespace game {
namespace {

// Accepts the text only if it is used up to its end and the bounds ascend: "100-200" gives 100 and
// 200, while "100-" and "200-100" give nothing.
std::optional<std::pair<int, int>> coinRange(std::string_view text) {
    const char* const end = text.data() + text.size();
    int least = 0, most = 0;
    const auto first = std::from_chars(text.data(), end, least);
    if (first.ec != std::errc() || first.ptr == end || *first.ptr != '-') return {};
    const auto second = std::from_chars(first.ptr + 1, end, most);
    if (second.ec != std::errc() || second.ptr != end || most < least) return {};
    return std::pair(least, most);
}

}  // namespace

int DailyReward::coinAmountFromRange(std::string_view seed) const {
    if (dayIndex < 13 || mysteryID == "override_coins") return coinAmount;
    const std::string coinsKey = "daily_reward_coins" + std::string(seed);
    const std::string lootKey = "daily_rewars_loot_drop" + std::string(seed);
    DeterministicController& streams = *DeterministicController::instance();
    // Both streams are fixed before the loot is dropped, and each has its own key, so drawing the
    // range does not use up numbers of the coin stream.
    PRNG& coins = streams.InitializeRandomForKeyWithFixedSeed(coinsKey);
    streams.InitializeRandomForKeyWithFixedSeed(lootKey);

    const std::string range = LootDropTableController::instance().dropLoot("daily_gift_range", lootKey);
    int amount = coinAmount;
    if (const auto limits = coinRange(range))
        amount = coins.Range(limits->first, limits->second + 1);
    else
        ZDebug::LogWarning("[ECONOMY] daily_gift_range: \"", range, "\" is not of the form 100-200");

    // Reached with an unusable range too, so the fixed seeds never outlast this call.
    streams.InitializeRandomForKeyWithUnknownSeed(lootKey);
    streams.InitializeRandomForKeyWithUnknownSeed(coinsKey);
    return amount;
}

}  // namespace game
