/*
 * Collects the spawn points under spawnParent and fits their paths to the play area. bootstrap()
 * fills the name map, builds each path unstretched and begins to listen for camera changes; each
 * change starts generateSplines() anew, which measures the reference objects and rebuilds the
 * paths over several frames.
 */
#include "enemies/waves/SpawnController.h"

#include "enemies/waves/SplinePath.h"
#include "enemies/waves/SplineSpawnPoint.h"
#include "engine/core/Text.h"
#include "engine/core/World.h"
#include "foundation/NotificationServer.h"
#include "foundation/debug/ZDebug.h"

namespace game {

COMPONENT(SpawnController) {
    FIELD(referenceWidth);
    FIELD(referenceHeight);
    FIELD(adjustWidthAutomatically);
    FIELD(leftRef);
    FIELD(rightRef);
    FIELD(bottomLeftRef);
    FIELD(spawnParent);
    MESSAGE(bootstrap);
}

void SpawnController::bootstrap() {
    const World& world = World::current();
    if (!leftRef) leftRef = world.find("GameCameras/leftRef");
    if (!rightRef) rightRef = world.find("GameCameras/rightRef");
    if (!bottomLeftRef) bottomLeftRef = world.find("GameCameras/leftLowerRef");
    for (SceneObject* child : spawnParent->children()) {
        // Names become lower case before they serve as keys; if two children then share a name,
        // the map keeps the later one.
        child->name = lowered(child->name);
        child->setActive(true);
        allSpawns.push_back(child);
        spawnMap[child->name] = child->component<EnemySpawnPoint>();
        if (const Ref<SplinePath> path = child->component<SplinePath>()) path->generateSpline(1, 1);
    }
    NotificationServer::instance().addObserver(*this, "CameraPositionWasChanged",
                                               &SpawnController::cameraPositionWasChanged);
}

void SpawnController::cameraPositionWasChanged() {
    ZDebug::Log("[SPAWNS] Start generating splines");
    // Two rebuilds at once could leave paths with different factors. Several changes in one frame
    // also end in a single rebuild, since each stops the one before while it still waits.
    stop(generating_);
    generating_ = run(generateSplines());
}

Routine SpawnController::generateSplines() {
    co_await nextFrame();
    float width = 1, height = 1;
    if (leftRef && rightRef && bottomLeftRef) {
        const Vector3 left = leftRef->position();
        // Paths are stretched but not shrunk: against a reference of 10, a width of 12 gives 1.2,
        // and a width of 8 gives 1.
        width = std::max(1.0f, std::fabs(left.x - rightRef->position().x) / referenceWidth);
        height = std::max(1.0f, std::fabs(left.z - bottomLeftRef->position().z) / referenceHeight);
    }
    ZDebug::Log("[SPAWNS] Width factor: ", width, "; height factor: ", height);
    if (!adjustWidthAutomatically) width = height = 1;
    for (std::size_t i = 0; i < allSpawns.size(); ++i) {
        const Ref<SplinePath> path = allSpawns[i] ? allSpawns[i]->component<SplinePath>() : nullptr;
        if (path) path->generateSpline(width, height);
        // Pauses after the indices 4, 9, 14 and so on.
        if (i % 5 == 4) co_await nextFrame();  // a few in each frame
    }
}

Ref<SceneObject> SpawnController::spawnPointWithName(const std::string& name) const {
    // Searches the present children, not the map, and returns the first match in any mix of cases.
    for (SceneObject* child : spawnParent->children())
        if (lowered(child->name) == lowered(name)) return child;
    return {};
}

bool SpawnController::spawnPointIsSpline(const SceneObject& spawnPoint) const {
    return spawnPoint.component<SplineSpawnPoint>();
}

}  // namespace game
