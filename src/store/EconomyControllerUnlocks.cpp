// What the player owns, for good or for a while.
#include <algorithm>

#include "config/EnvironmentController.h"
#include "engine/core/Text.h"
#include "engine/data/Preferences.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"
#include "store/KnownItems.h"
#include "store/StartTime.h"

namespace game {

bool EconomyController::itemIsPermanentlyUnlocked(std::string_view id) {
    if (id.empty()) return false;
    const std::string item = engine::lowered(id);
    return read(&EconomyController::unlockOverride) || item == kRandomPilot || playerFlagForKey(item + "unlocked");
}

bool EconomyController::itemIsUnlocked(std::string_view id) {
    return itemIsPermanentlyUnlocked(id) || itemIsLimitedTimeUnlocked(id);
}

bool EconomyController::itemIsTimeLimited(std::string_view id) {
    if (itemIsPermanentlyUnlocked(id)) return false;
    const std::string start = playerStringForKey(limitedUnlockKey(id));
    return !start.empty() && start != "NO";
}

bool EconomyController::itemIsLimitedTimeUnlocked(std::string_view id) {
    return itemIsTimeLimited(id) && timeToLimitedLock(id) > Span(10);
}

std::string EconomyController::limitedUnlockKey(std::string_view id) {
    return (id.empty() ? "NULL" : engine::lowered(id)) + " tryout start time";
}

EconomyController::Span EconomyController::timeToLimitedLock(std::string_view id) {
    const std::string start = startTimeForKey(limitedUnlockKey(id));
    if (start.empty() || start == "NO") return Span(0);
    const char* const kind = engine::lowered(id).starts_with("goodguy") ? "character" : "item";
    const std::string duration = "limited time " + std::string(kind) + " unlock duration seconds";
    return timeToTimeString(start, EnvironmentController::intForKey(duration));
}

void EconomyController::unlockItem(std::string_view id) {
    const std::string item = engine::lowered(id);
    if (!itemIsUnlocked(id) && item.find("goodguy") != item.npos) incrementCharacterUnlocks();
    ZDebug::LogGreen("UNLOCK: ", id);
    setPlayerFlagForKey(item + "unlocked", true);
    post("ItemWasUnlockedNotification");
    save();
    post("checkBoostForMaterialChange");
}

void EconomyController::lockItem(std::string_view id) {
    ZDebug::LogGreen("LOCKED: ", id);
    setPlayerFlagForKey(engine::lowered(id) + "unlocked", false);
    setPlayerStringForKey(limitedUnlockKey(id), "NO");
    save();
}

void EconomyController::unlockItemForLimitedTime(std::string_view id) {
    if (itemIsPermanentlyUnlocked(id)) return;
    const std::string key = limitedUnlockKey(id);
    storeStartTime(key);
    ZDebug::LogGreen("LIMITED UNLOCK: ", key, " for ", playerStringForKey(key));
    save();
}

void EconomyController::unlockEverything() {
    if (const auto economy = instance()) economy->unlockOverride = true;
}

bool EconomyController::proModeActive() { return preferences().getInt("ProMode") == 1; }

}  // namespace game
