/*
 * Fills and empties two slots beside the ship, driven by notifications and the frame update. A
 * pickup or the pilot's ability leads to powerupWithID(), which builds the wingman, sets its time
 * and mounts it, if need be in place of the one with less time left. update() then moves each
 * active wingman and counts its time down, and sendAway() starts its exit. shouldBeShooting
 * remembers the player's fire, so that newcomers join in.
 */
#include "player/wingmen/WingmanController.h"

#include <algorithm>

#include "config/EnvironmentController.h"
#include "config/LootDropTableController.h"
#include "enemies/shotmovers/MovementTransformFollower.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"
#include "foundation/extensions/MathfExtensions.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"
#include "gameflow/Newcomers.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/pickups/PowerupController.h"
#include "player/wingmen/Wingman.h"
#include "progression/achievements/AchievementController.h"
#include "progression/pilots/VerticalProgressionController.h"

namespace game {

COMPONENT(WingmanController) {
    FIELD(spawnPoint);
    FIELD(leftWingmanMount);
    FIELD(rightWingmanMount);
}

namespace {

// Seconds that a wingman stays; its own setting wins over the common one unless it is empty. The
// ability's percentage is taken of the time already doubled: 10 seconds become 20 with the
// modifier, and 25 with an ability magnitude of 25 as well.
float timeToLiveOf(const std::string& name) {
    const std::string common = "wingman time to live", own = common + " " + name;
    float time = EnvironmentController::floatForKey(EnvironmentController::stringForKey(own).empty() ? common : own);
    if (DailyMissionController::instance()->ModifierIsActive(GameModifier::BOOST_BOSOM_BUDDIES)) time *= 2;
    const Ref<VerticalProgressionController> abilities = VerticalProgressionController::instance();
    if (abilities && abilities->isAbilityActive(AbilityType::ExtendedSidekicks))
        time += time * abilities->stackedMagnitudeForActiveAbility(AbilityType::ExtendedSidekicks) / 100;
    return time;
}

/// None unless the pilot has a sidekick of his own.
Ref<VerticalProgressionController> keeperOfSidekicks() {
    const Ref<VerticalProgressionController> abilities = VerticalProgressionController::instance();
    return abilities && abilities->isAbilityActive(AbilityType::ChibiSidekick) ? abilities : nullptr;
}

}  // namespace

void WingmanController::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "WingmanShouldUpgradeNotification", &WingmanController::powerupWingman);
    server.addObserver(*this, "StartSpecificWingcatNotification", &WingmanController::startSidekick);
    server.addObserver(*this, "PlayerDidBeginShootingNotification", &WingmanController::startZoomly);
    server.addObserver(*this, "PlayerDidFinishShootingNotification", &WingmanController::stopZoomly);
    server.addObserver(*this, "GameOverNotification", &WingmanController::gameOverNotification);
    server.addObserver(*this, "GameShouldClearNotification", &WingmanController::gameShouldClearNotification);
}

// --- Coming

void WingmanController::powerupWingman() {
    LootDropTableController& loot = LootDropTableController::instance();
    const int collected = PowerupController::powerupsCollected();
    const std::string id = Newcomers::drawFromPresent("powerup wingcats loot table");
    ZDebug::Log("[WINGCATS] Powerup collected. Total: ", collected);
    powerupWithID(id, false);
    // These two come alone; after others, the number of powerups collected decides whether the
    // same one comes a second time.
    if (id == "wingcat_point_doubler" || id == "wingcat_timecat") return;
    if (MathfExtensions::parseBool(loot.dropChunkedLoot("powerup_double_wingcat", collected))) powerupWithID(id, false);
}

/// Called whenever there is room. A sidekick that has stayed need not come again.
void WingmanController::startSidekick(const std::string& wingcatID) {
    // One that already flies along is remembered as the sidekick, and no second one is made; one
    // that is leaving does not count.
    for (const Ref<Wingman>& each : {leftWingman, rightWingman})
        if (each && each->wingmanActive && each->object().name == wingcatID)
            return VerticalProgressionController::instance()->storeWingcatReference(wingcatID, each->object());
    powerupWithID(wingcatID, true);
}

void WingmanController::powerupWithID(const std::string& wingcatID, bool isSidekick) {
    AchievementController::instance()->CountUniqueItem(wingcatID);
    post("WingCatWithIDWasSpawned", wingcatID);
    const Ref<SceneObject> made =
        ObjectFactory::instance()->createObject(wingcatID, spawnPoint->position(), {}, object());
    if (!made) return;
    const Ref<Wingman> wingman = made->component<Wingman>();
    // mountNewWingman() and updateSlot() use the mover unchecked, so a wingman without one goes no
    // further.
    if (!wingman || !wingman->mover) {
        destroy(made);
        return ZDebug::LogError("The blueprint \"", wingcatID, "\" needs a Wingman and a MovementTransformFollower.");
    }
    wingman->timeToLive = timeToLiveOf(made->name);
    wingman->wingmanActive = true;
    // startZoomly() acts only when shooting begins, so one that comes in the middle of it must be
    // told here.
    wingman->activateGuns(shouldBeShooting);
    if (isSidekick) VerticalProgressionController::instance()->storeWingcatReference(wingcatID, made);
    mountNewWingman(*wingman);
}

void WingmanController::mountNewWingman(Wingman& newcomer) {
    newcomer.arrive();
    // An empty left place is taken first, then an empty right one; with both full, the one with
    // less time yields. With 4 seconds left on the left and 9 on the right the newcomer goes left;
    // at a tie it goes right.
    const bool goesLeft = !leftWingman || (rightWingman && leftWingman->timeToLive < rightWingman->timeToLive);
    Ref<Wingman>& slot = goesLeft ? leftWingman : rightWingman;
    sendAway(slot);
    slot = newcomer;
    newcomer.mover->followTransform = goesLeft ? leftWingmanMount : rightWingmanMount;
}

// --- Flying along

void WingmanController::startZoomly() {
    // A repeated notification ends here, since activateGuns(true) would restart the guns in
    // mid-fire.
    if (std::exchange(shouldBeShooting, true)) return;
    for (const Ref<Wingman>& each : {leftWingman, rightWingman})
        if (each && each->wingmanActive) each->activateGuns(true);
}

void WingmanController::stopZoomly() {
    shouldBeShooting = false;
    for (const Ref<Wingman>& each : {leftWingman, rightWingman})
        if (each) each->activateGuns(false);
}

void WingmanController::update() {
    updateSlot(leftWingman, rightWingman);
    updateSlot(rightWingman, leftWingman);
}

void WingmanController::updateSlot(Ref<Wingman>& slot, const Ref<Wingman>& other) {
    if (!slot || !slot->wingmanActive || GameController::instance()->gameIsPaused) return;
    slot->mover->updateWhileAlive();
    // A frame counts for 2 seconds at most: after a halt of 5, a wingman loses 2.
    slot->timeToLive -= std::min(Time::delta, 2.0f);
    if (slot->timeToLive >= 0) return;

    const Ref<VerticalProgressionController> keeper = keeperOfSidekicks();
    const std::string& name = slot->object().name;
    const bool hasTwin = other && other->object().name == name;
    // The pilot's own sidekick outstays its time, which runs on below zero, so with both places
    // full it yields before one that still has time. If its twin holds the other place, it leaves.
    if (keeper && keeper->isWingcatActive(name) && !hasTwin) return;
    // The slot is emptied first, so that a wingman called in by the notification below finds room.
    sendAway(std::exchange(slot, nullptr));
    if (keeper && !keeper->wingcatReference) post("AvailableWingcatSlotNotification");
}

// --- Going

void WingmanController::sendAway(const Ref<Wingman>& wingman) {
    // A game over followed by a clear comes here twice for the same wingman; the second time it is
    // already leaving and is passed over.
    if (wingman && wingman->wingmanActive) wingman->moveOutToPosition(spawnPoint->position(), true);
}

void WingmanController::gameOverNotification() {
    sendAway(leftWingman);
    sendAway(rightWingman);
}

void WingmanController::gameShouldClearNotification() {
    gameOverNotification();
    leftWingman = rightWingman = nullptr;
}

}  // namespace game
