/*
 * A pass is a routine that carries the clouds down along z from comesFrom to hidesAllAt, changes
 * the landscape there and drifts on to leavesAt. The active state of the clouds doubles as the
 * sign that a pass is running, so a second call in that time is ignored.
 */
#include "world/sky/CloudBank.h"

#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

COMPONENT(CloudBank) {
    FIELD(clouds);
    FIELD(speed);
    FIELD(comesFrom);
    FIELD(hidesAllAt);
    FIELD(leavesAt);
}

void CloudBank::start() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(&object(), "CloudBankShouldPass", [this] {
        if (!clouds->isActive()) run(pass());
    });
    server.addObserver(*this, "GameShouldClearNotification", &CloudBank::clear);
}

void CloudBank::clear() {
    // The routine has to end too, or it would still change the landscape after the clearing.
    stopAll();
    clouds->setActive(false);
}

Routine CloudBank::pass() {
    clouds->setLocalPosition({0, 0, comesFrom});
    clouds->setActive(true);
    co_await driftTo(hidesAllAt);
    changeLandscape();
    co_await driftTo(leavesAt);
    clouds->setActive(false);
}

/// Chance may give the same one again, and some pilots know only one.
void CloudBank::changeLandscape() {
    constexpr int kMostDraws = 10;
    const Ref<TerrainMachine> terrain = TerrainMachine::instance();
    const std::string before = terrain->lightTableForReset();
    for (int i = 0; i < kMostDraws && terrain->lightTableForReset() == before; ++i) post("CycleTerrain");
}

Routine CloudBank::driftTo(float z) {
    // At the default speed of 24, the way from 40 to 10 takes 30 / 24 = 1.25 seconds. Paused
    // frames are waited out without moving, and the last step may go a little beyond z.
    while (clouds->localPosition().z > z) {
        co_await nextFrame();
        if (GameController::instance()->gameIsPaused) continue;
        clouds->setLocalPosition(clouds->localPosition() - Vector3{0, 0, speed * Time::delta});
    }
}

}  // namespace game
