/*
 * Counts downed enemies while one landscape is in view and reports the pilot as earned once there
 * are enough. Entering the landscape loads the stored count and starts listening for deaths;
 * leaving it stops that. didStart tells whether the listener is in place, so it is neither added
 * nor removed twice.
 */
#include "world/terrain/SpecialTerrainWestern.h"

#include <utility>

#include "engine/core/Text.h"
#include "foundation/NotificationServer.h"
#include "progression/offers/SecretUnlockOffer.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(SpecialTerrainWestern) {
    FIELD_NAMING(spaceTableName, "landscape");
    FIELD_NAMING(unlockCharacterID, "pilot");
    FIELD(enemiesToKill);
}

namespace {
constexpr const char* kWesternCounterKey = "GunGunUnlockDeathCounter";
}

void SpecialTerrainWestern::start() {
    NotificationServer::instance().addObserver(*this, "TerrainDidChangeNotification",
                                               &SpecialTerrainWestern::terrainDidChange);
}

void SpecialTerrainWestern::terrainDidChange(const Value& table) {
    // The whole name has to match here, apart from letter case; a longer name that merely begins
    // the same ends the count.
    if (lowered(table.toText()) != lowered(spaceTableName)) return cleanUp();
    if (didStart || EconomyController::itemIsUnlocked(unlockCharacterID)) return;
    deathCounter = EconomyController::playerIntForKey(kWesternCounterKey);
    NotificationServer::instance().addObserver(*this, "EnemyDidDieNotification", &SpecialTerrainWestern::countKill);
    didStart = true;
}

void SpecialTerrainWestern::cleanUp() {
    if (std::exchange(didStart, false))
        NotificationServer::instance().removeObserver(&object(), "EnemyDidDieNotification");
}

// Each kill is stored at once, so a count loaded as 42 is stored as 43 after the next one. With
// enemiesToKill at 100, the hundredth reports the pilot, and so does each later kill while the
// pilot is still locked. Once it is unlocked, the count is no longer stored.
void SpecialTerrainWestern::countKill() {
    if (++deathCounter >= enemiesToKill) {
        if (EconomyController::itemIsUnlocked(unlockCharacterID)) return;
        SecretUnlockOffer::pilotWasEarned(unlockCharacterID);
    }
    EconomyController::setPlayerIntForKey(kWesternCounterKey, deathCounter);
}

}  // namespace game
