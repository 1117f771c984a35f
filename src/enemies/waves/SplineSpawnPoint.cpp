/*
 * Places pooled enemies at the start of a spline and lets them go one at a time. A spawned enemy
 * borrows a spline-following mover and waits until its own movement delay has run out. Its mover
 * then joins a queue, from which the frame update wakes at most one per minimum interval. The
 * delays thus decide who is ready when, and the shared countdown keeps enemies that are ready
 * together apart.
 */
#include "enemies/waves/SplineSpawnPoint.h"

#include "enemies/EnemyController.h"
#include "enemies/movers/MovementSplineFollower.h"
#include "enemies/waves/SplinePath.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(SplineSpawnPoint) {
    BASE(EnemySpawnPoint);
    FIELD(splinePath);
    FIELD(minimumSpawnInterval);
    FIELD(drawGizmos);
}

void SplineSpawnPoint::start() {
    EnemySpawnPoint::start();
    // Drops what is left of the current interval, so that the next enemy in the queue need not
    // wait for it.
    NotificationServer::instance().addObserver(&object(), "GameShouldClearNotification",
                                               [self = Ref(this)] { self->countdown = 0; });
}

Ref<SceneObject> SplineSpawnPoint::spawnEnemy(const std::string& enemyID, float movementDelay) {
    if (!splinePath) splinePath = object().component<SplinePath>();
    const Ref<SceneObject> object = pooledEnemy(enemyID);
    if (!object) return {};
    EnemyController& enemy = *object->component<EnemyController>();
    object->setPosition(splinePath->startOfCurve());
    object->setRotation({});  // its last course may have turned it, and what can be hit with it
    object->setParent(container());
    enemy.enemyID = enemyID;
    // The cast relies on lendMover handing back a mover of the very type asked for.
    auto& mover = static_cast<MovementSplineFollower&>(enemy.lendMover(TypeOf<MovementSplineFollower>::info));
    mover.attachToSpline(splinePath, movementDelay);
    itemsWaitingForSpawn.push_back(mover);
    enemy.reset();
    enemy.spawnPoint = this->object().name;
    return object;
}

void SplineSpawnPoint::update() {
    if (GameController::instance()->gameIsPaused) return;
    // Some may have gone back to their pool in the meantime.
    const auto isGone = [](const Ref<MovementSplineFollower>& each) { return !each || !each->isActive(); };
    std::erase_if(itemsWaitingForSpawn, isGone);
    std::erase_if(spawnQueue, isGone);
    // The test also does the work: it runs down the delay and, once that is below zero, copies the
    // mover to the queue before its entry here is erased.
    std::erase_if(itemsWaitingForSpawn, [this](const Ref<MovementSplineFollower>& each) {
        each->moveCountdown -= Time::delta;
        if (each->moveCountdown >= 0) return false;
        spawnQueue.push_back(each);
        return true;
    });
    // The countdown stands still while nobody is ready, so an interval begun by the last release
    // is waited out once the next mover has queued.
    if (spawnQueue.empty()) return;
    countdown -= Time::delta;
    if (countdown >= 0) return;
    spawnQueue.front()->wakeUp();
    spawnQueue.pop_front();
    countdown = minimumSpawnInterval;
}

void SplineSpawnPoint::drawGuides() {
    EnemySpawnPoint::drawGuides();
    const Ref<SplinePath> path = splinePath ? splinePath : object().component<SplinePath>();
    if (!drawGizmos || !path || path->curveLength() <= 0) return;
    constexpr int kPieces = 200;
    const auto point = [&](float piece) { return path->pointOnCurveAtLerp(piece / kPieces); };
    for (float piece = 0; piece < kPieces; ++piece) Gizmos::DrawLine(point(piece), point(piece + 1));
    // Steps of 0.1333 * 200 = 26.66 pieces put eight arrows on the path, from piece 0 to about
    // 186.6, each turned towards the point one piece further on.
    for (float piece = 0; piece < kPieces; piece += 0.1333f * kPieces)
        GizmoExtensions::DrawTriangle(point(piece), Quaternion::look(point(piece + 1) - point(piece)), 0.7f);
    const std::vector<SceneObject*>& keys = path->object().children();
    for (const SceneObject* key : keys) {
        GizmoExtensions::DrawCross(key->position(), 0.25f);
        if (key == keys.front() || key == keys.back()) Gizmos::DrawWireCube(key->position(), Vector3::one * 0.5f);
    }
}

}  // namespace game
