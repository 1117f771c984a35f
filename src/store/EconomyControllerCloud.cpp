#include <algorithm>

#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "services/cloud/KeyValueGroup.h"
#include "services/cloud/PlatformSpecificCloudSave.h"
#include "store/EconomyController.h"

// The player store and its copy in the cloud. The letters before a cloud key tell how it is merged: "b" flags that can
// only become true, "i" numbers that can only grow, "t" tickets, "s_" texts, "g_" groups of flags.
namespace game {
namespace {

constexpr std::string_view kNewCloudSaveSystemKey = "PlayerIsOnNewCloudSaveSystem";
constexpr int kWritesPerFrame = 10;

struct CloudKey {
    std::string_view prefix, key;
};
constexpr CloudKey keysBeforeBoosts[] = {
    {"b", "hasSeenTutorial"},
    {"i", "numberOfTutorialPanelsSeen"},
    {"i", "playerTopScore"},
    {"i", "playerTotalMysteryBoxesUnlocked"},
    {"i", "playerTotalFreeGifts"},
    {"i", "playerTopBallScore"},
    {"i", "dailyRewardsUnlocked"},
    {"s_", "last daily reward time"},
    {"t", "playergoldentickets"},
    {"t", "playerGoldenTicketVorlanCurrency"},
    {"b", "hasReceivedFirstTimeTicketsGift"},
    {"b", "coinMachineIsAvailable"},
    {"b", kNewCloudSaveSystemKey},
    {"b", "goldenTicketsConverted"},
};
constexpr CloudKey keysAfterBoosts[] = {
    {"s_", "segc"},
    {"s_", "characterRentKey"},
    {"s_", "characterRentState"},
    {"s_", "characterRentDate"},
};

PlatformSpecificCloudSave& cloudSave() { return PlatformSpecificCloudSave::instance(); }

void pushToCloud(const CloudKey& each) {
    // Tickets may go before the cloud was merged: their merge takes nothing away.
    const bool isAllowed = each.prefix == "t"
                               ? EconomyController::playerFlagForKey("TicketWalletHasChangedForFirstTime")
                               : cloudSave().loadedFromCloud;
    if (isAllowed)
        cloudSave().setString(std::string(each.prefix).append(each.key),
                              EconomyController::playerStringForKey(each.key));
}

/// The group in which a key goes to the cloud; empty for none.
std::string cloudGroupOf(const std::string& key) {
    if (key.starts_with("goodguy_") && key.ends_with("unlocked")) {
        const std::string pilot = engine::replaced(engine::replaced(key, "unlocked", ""), "_gold", "");
        const auto roster = SpecialCharacterController::instance();
        if (const CharacterMeta* character = roster ? roster->getCharacterInfo(pilot) : nullptr)
            return character->characterBlock;
        ZDebug::LogWarning("We couldn't find the pilot - ", pilot);
    }
    if (key.starts_with("dailymissioncompleted") || key.starts_with("dailymissionunlocked")) {
        const std::vector<std::string> parts = engine::split(key, '-');  // prefix-year-month-day
        if (parts.size() > 3) return parts[0] + parts[1] + parts[3];
    }
    return {};
}

void setFlag(std::string_view key, std::string_view text) {
    if (MathfExtensions::parseBool(text)) EconomyController::setPlayerFlagForKey(key, true);
}

}  // namespace

bool EconomyController::isOnNewCloudSaveSystem() { return playerFlagForKey(kNewCloudSaveSystemKey); }

/// Moves a player from the cloud's older form to this one.
Routine EconomyController::mergeOldCloudSystem() {
    cloudSave().forceRefresh();
    co_await seconds(0.3);
    cloudSave().removeAllCloudKeys();
    setPlayerFlagForKey(kNewCloudSaveSystemKey, true);
    saveToCloudStore();
}

void EconomyController::saveToCloudStore(bool atOnce) {
    if (!cloudSave().canBeWritten()) return;
    const std::vector<std::string> keys = allStateKeys();
    for (const CloudKey& each : keysBeforeBoosts) pushToCloud(each);
    for (const std::string& key : keys)
        if (key.starts_with("item_") && key.ends_with("unlocked")) pushToCloud({"b", key});
    for (const CloudKey& each : keysAfterBoosts) pushToCloud(each);

    OrderedMap<std::string, KeyValueGroup> groups;
    for (const std::string& key : keys) {
        const std::string name = cloudGroupOf(key);
        if (name.empty()) continue;
        groups[name].groupKey = name;
        groups[name].storeKeyAndValue(key);
    }
    run(storeCloudKeys(std::move(groups), atOnce));
}

/// A few a frame, since there may be hundreds; a commit cannot wait for that.
Routine EconomyController::storeCloudKeys(OrderedMap<std::string, KeyValueGroup> groups, bool atOnce) {
    int written = 0;
    for (const auto& [name, group] : groups) {
        cloudSave().setString("g_" + name, group.toJson());
        if (!atOnce && written++ % kWritesPerFrame == 0) co_await nextFrame();
    }
    if (!atOnce) co_await nextFrame();
    const auto achievements = AchievementController::instance();
    if (!achievements) co_return;
    for (size_t i = 0; i < achievements->achievementGroups.size(); ++i) {
        pushToCloud({"s_", achievements->achievementGroups[i].id});
        if (!atOnce && i % kWritesPerFrame == 0) co_await nextFrame();
    }
}

void EconomyController::cloudSaveDidChange() {
    const int best = playerHighScore();
    for (const std::string& key : cloudSave().cloudKeys()) {
        ZDebug::LogCarnation("Cloud key is loading ", key);
        const std::string text = cloudSave().stringForKey(key).value_or("");
        if (key.starts_with("b")) {
            setFlag(key.substr(1), text);
        } else if (key.starts_with("i")) {
            mergeIntFromCloud(key.substr(1), MathfExtensions::parseInt(text));
        } else if (key.starts_with("t")) {
            ZDebug::Log("[EconomyController] Calling mergeTicketsFromCloud: ", key);
            mergeTicketsFromCloud(key, text);
        } else if (key.starts_with("g_")) {
            if (const auto group = KeyValueGroup::fromJson(text))
                for (const auto& [member, value] : group->groupedKeyValues) setFlag(member, value);
        } else if (key.starts_with("s_") && !text.empty()) {
            setPlayerStringForKey(key.substr(2), text);
        }
    }
    if (const auto achievements = findComponent<AchievementController>()) achievements->cloudDidBringRecords();
    post("CloudSaveWasMergedNotification", playerHighScore() > best);
}

void EconomyController::mergeIntFromCloud(const std::string& key, int number) {
    if (playerIntForKey(key) < number) setPlayerIntForKey(key, number);
    // The next save writes what is kept here, too.
    for (const auto& [name, value] : storedInts())
        if (engine::lowered(name) == key) *value = std::max(*value, number);
}

void EconomyController::mergeTicketsFromCloud(const std::string& cloudKey, const std::string& text) {
    if (cloudKey == "tplayergoldentickets") {
        const int tickets = std::max(MathfExtensions::parseInt(text), playerIntForKey("playergoldentickets"));
        if (tickets == 0) {
            ZDebug::Log("[EconomyController] Ignoring ticket restore, old tickets are at 0.");
            return;
        }
        creditOldTickets(tickets);
        ZDebug::Log("[EconomyController] Moved old ", text, " tickets over to the new system.");
    } else if (cloudKey == "tplayergoldenticketvorlancurrency") {
        playerGoldenTicket.MergeString(text);
        setPlayerStringForKey("playerGoldenTicketVorlanCurrency", playerGoldenTicket.SaveToString());
        ZDebug::Log("[EconomyController] Merged cloud tickets: ", text);
    } else {
        ZDebug::Log("[EconomyController] Key not found: \"", cloudKey, "\"");
        return;
    }
    post("PlayerGoldenTicketsDidChange");
}

}  // namespace game
