/*
 * Counts completed missions in the save, under a key of its pilot's own, and mirrors the number in
 * missionCounter. Activation also unlocks when the saved count already suffices.
 */
#include "progression/secrets/CompleteDailyMissionsUnlocker.h"

#include "foundation/debug/ZDebug.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(CompleteDailyMissionsUnlocker) {
    BASE(SimpleCharacterUnlocker);
    FIELD(numberOfMissions);
}

void CompleteDailyMissionsUnlocker::activateUnlocker() {
    missionCounter = EconomyController::playerIntForKey(counterKey());
    listenFor("ObjectiveWasCompleted", &CompleteDailyMissionsUnlocker::missionWasCompleted);
    if (missionCounter >= numberOfMissions) unlockMyCharacter();
}

void CompleteDailyMissionsUnlocker::missionWasCompleted() {
    // Missions completed while the unlocker should not be active are not counted.
    if (!shouldStayActive()) return;
    missionCounter = countTowards(counterKey(), numberOfMissions);
    ZDebug::Log("MISSION COMPLETED: missionCounter =  ", missionCounter);
}

}  // namespace game
