/*
 * Runs the life of an unlocker, from waiting for a pilot to retiring for good. Two lasting
 * observers follow the change of pilot: before it the deed's own listeners are dropped, after it
 * checkForActivation decides whether to add them again. Derived classes add theirs with listenFor
 * and report success through unlockMyCharacter or countTowards, both of which end in retire().
 */
#include "progression/secrets/SimpleCharacterUnlocker.h"

#include <algorithm>
#include <utility>

#include "enemies/EnemyInfoController.h"
#include "foundation/debug/ZDebug.h"
#include "progression/offers/SecretUnlockOffer.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(SimpleCharacterUnlocker) {
    FIELD_NAMING(unlockCharacterID, "pilot");
    FIELD_NAMING(playableCharacters, "pilot");
    FIELD(useAnyCharacter);
}

void SimpleCharacterUnlocker::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "CharacterWillChangeNotification", &SimpleCharacterUnlocker::deactivateUnlocker);
    server.addObserver(*this, "CharacterDidChangeNotification", &SimpleCharacterUnlocker::checkForActivation);
}

void SimpleCharacterUnlocker::stopObserving() {
    NotificationServer& server = NotificationServer::instance();
    server.removeObserver(&object(), "CharacterWillChangeNotification");
    server.removeObserver(&object(), "CharacterDidChangeNotification");
}

void SimpleCharacterUnlocker::deactivateUnlocker() {
    unlockerIsActive = false;
    // The list is emptied as it is taken, so a second call finds nothing to remove.
    for (const std::string& notification : std::exchange(listensFor_, {}))
        NotificationServer::instance().removeObserver(&object(), notification);
}

bool SimpleCharacterUnlocker::shouldActivateForPlayableCharacter(const std::string& pilot) {
    return useAnyCharacter || std::ranges::any_of(playableCharacters, [&](const std::string& each) {
               // An entry "bob" accepts "bob" and "bob_gold".
               return pilot == each || pilot == each + "_gold";
           });
}

void SimpleCharacterUnlocker::checkForActivation(const Value& pilot) {
    // Without this, two changes in a row would register the same listeners twice.
    deactivateUnlocker();
    const std::string* id = pilot.as<std::string>();
    if (!shouldStayActive() || !shouldActivateForPlayableCharacter(id ? *id : std::string())) return;
    // Set before activation, as activateUnlocker may unlock at once, and retire() must then have
    // the last word on the flag.
    unlockerIsActive = true;
    activateUnlocker();
}

bool SimpleCharacterUnlocker::shouldStayActive() {
    if (!EconomyController::itemIsUnlocked(unlockCharacterID)) return true;
    // The pilot may have been unlocked by other means, so the check itself also ends the
    // listening.
    retire();
    return false;
}

void SimpleCharacterUnlocker::unlockMyCharacter() {
    ZDebug::Log("unlockCharacterID: ", unlockCharacterID);
    SecretUnlockOffer::pilotWasEarned(unlockCharacterID);
    retire();
}

void SimpleCharacterUnlocker::retire() {
    deactivateUnlocker();
    stopObserving();
}

int SimpleCharacterUnlocker::countTowards(const std::string& key, int needed) {
    const int count = EconomyController::incrementPlayerIntForKey(key, 1);
    // With 3 needed, the first two calls only store 1 and 2; the third unlocks.
    if (count >= needed) unlockMyCharacter();
    return count;
}

bool SimpleCharacterUnlocker::enemyHasTag(const std::string& enemyID, const std::string& tag) {
    const auto info = EnemyInfoController::instance()->infoForEnemy(enemyID);
    return info && std::ranges::count(info->tags, tag);
}

}  // namespace game
