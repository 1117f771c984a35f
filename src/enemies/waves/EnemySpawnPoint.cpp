/*
 * Forms the base for places where enemies come in and holds the steps they share: pooledEnemy()
 * fetches a usable enemy, attachMover() gives it a way to fly, and wake() begins its life. The
 * base spawnEnemy() returns nothing, so a derived class decides where an enemy appears. The
 * container is looked up by tag when first needed and then kept.
 */
#include "enemies/waves/EnemySpawnPoint.h"

#include "enemies/EnemyController.h"
#include "enemies/movers/MovementFrustrum.h"
#include "enemies/movers/MovementOutThenBack.h"
#include "enemies/movers/MovementSimpleForward.h"
#include "enemies/movers/MovementWaitThenTurn.h"
#include "enemies/movers/MovementWiggle.h"
#include "enemies/zones/MovementZoneHoming.h"
#include "enemies/zones/MovementZoneJumper.h"
#include "engine/core/Log.h"
#include "foundation/debug/GizmoExtensions.h"
#include "foundation/debug/Gizmos.h"
#include "foundation/pools/ObjectFactory.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(EnemySpawnPoint) {
    FIELD(enemyContainer);
    FIELD(gizmoColor);
    ANSWER(drawGizmos, self.drawGuides());
}

// Looks the container up early, because BlueprintTemplate reads the enemyContainer field directly
// and not through container().
void EnemySpawnPoint::start() { container(); }

void EnemySpawnPoint::drawGuides() {
    Gizmos::current().color = gizmoColor;
    // The object itself is the tip; the foot has the same x and z but lies at the height of the
    // play field.
    const Vector3 tip = object().position(), foot{tip.x, GameController::playFieldHeight, tip.z};
    GizmoExtensions::DrawWireSquare(foot, Vector3::one);
    for (const float x : {-0.5f, 0.5f})
        for (const float z : {-0.5f, 0.5f}) Gizmos::DrawLine(tip, foot + Vector3{x, 0, z});
}

const Ref<SceneObject>& EnemySpawnPoint::container() {
    if (!enemyContainer) enemyContainer = World::current().withTag("enemyContainer");
    return enemyContainer;
}

Ref<SceneObject> EnemySpawnPoint::spawnEnemy(const std::string&, float) { return {}; }

Ref<SceneObject> EnemySpawnPoint::pooledEnemy(const std::string& enemyID) {
    const Ref<ObjectFactory> factory = ObjectFactory::instance();
    const Ref<SceneObject> found = factory->pooledObjectWithDefault(enemyID, factory->defaultNullEnemy);
    // Nothing found is passed on as it is, so callers have to check for it.
    if (!found || found->component<EnemyController>()) return found;
    log::error("\"" + enemyID + "\" is sent as an enemy, but has no EnemyController");
    // Without this the rejected object would be neither in play nor free for the next request.
    factory->returnPooledObject(found);
    return factory->pooledObject(factory->defaultNullEnemy);
}

void EnemySpawnPoint::wake(EnemyController& enemy, const std::string& enemyID, const std::string& spawnPoint) {
    // The id is in place before reset() runs, the spawn point's name only after it.
    enemy.enemyID = enemyID;
    enemy.setDormant(false);
    enemy.reset();
    enemy.spawnPoint = spawnPoint;
}

namespace {
const TypeInfo& moverFor(WaveFormationMovementType type) {
    using enum WaveFormationMovementType;
    switch (type) {
        case waitThenTurn:
            return TypeOf<MovementWaitThenTurn>::info;
        case outThenBack:
            return TypeOf<MovementOutThenBack>::info;
        case wiggle:
            return TypeOf<MovementWiggle>::info;
        case zoneJumper:
            return TypeOf<MovementZoneJumper>::info;
        case frustrum:
            return TypeOf<MovementFrustrum>::info;
        case zoneHoming:
            return TypeOf<MovementZoneHoming>::info;
        // A movement type that has no case above flies simply forward.
        default:
            return TypeOf<MovementSimpleForward>::info;
    }
}
}  // namespace

Ref<Movement> EnemySpawnPoint::attachMover(EnemyController& enemy, WaveFormationMovementType type) {
    Movement& mover = enemy.lendMover(moverFor(type));
    mover.restart();
    return mover;
}

}  // namespace game
