// How fast everything flies, and where on the screen it is.
#include "config/EnvironmentController.h"
#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "engine/draw/Camera.h"
#include "engine/draw/Screen.h"
#include "engine/interface/WidgetRect.h"
#include "foundation/extensions/MathfExtensions.h"
#include "gameflow/DifficultyController.h"
#include "gameflow/GameController.h"
#include "gameflow/daily/DailyMissionController.h"
#include "gameflow/playlist/PlaylistController.h"
#include "player/wingmen/TimeCat.h"
#include "progression/pilots/VerticalProgressionController.h"
#include "store/EconomyController.h"
#include "world/terrain/TerrainMachine.h"

namespace game {

// --- Speed

float GameController::GetGamePlaySpeed() {
    // Everything that moves asks in every frame; nothing it depends on changes within one.
    if (std::exchange(speedFrame_, Time::frame) == Time::frame) return speedNow_;
    // The first caller in a frame does the work and the others get speedNow_. A change made after
    // that call is therefore seen in the next frame.
    const Ref<DifficultyController> difficulty = DifficultyController::instance();
    gamePlaySpeed = difficulty ? difficulty->gameplaySpeed() : normalSpeed;
    // The magnitude is a percentage taken off the speed. With 20 the factor is 1 - 20 / 100 = 0.8,
    // and a speed of 10 becomes 8.
    if (const Ref<VerticalProgressionController> pilots = VerticalProgressionController::instance();
        pilots && pilots->isAbilityActive(AbilityType::FastReflexes))
        gamePlaySpeed *= 1 - pilots->stackedMagnitudeForActiveAbility(AbilityType::FastReflexes) / 100;
    const Ref<DailyMissionController> missions = DailyMissionController::instance();
    const float factor =
        missions && missions->ModifierIsActive(GameModifier::DIFFICULTY_ACCELERATION) ? accelerationModSpeedFactor : 1;
    // gamePlaySpeed itself holds only the base speed and the reflexes. The time scales and the
    // daily modifier go into the returned value alone, so the two numbers can differ.
    return speedNow_ =
               factor * (gamePlaySpeed * globalTimeScale() * currentProModeTimeScale * *TimeCat::currentTimeFactor);
}

float GameController::globalTimeScale() {
    if (!playlist) playlist = findComponent<PlaylistController>();
    if (!playlist) return 1;
    const float count = playlist->difficultyForCountType(timeScaleCountType);
    // The scale is worked out again only when the count has changed; otherwise the cached value is
    // returned. Without a playlist the scale is 1.
    if (!approximately(count, pCount)) {
        pCount = count;
        cacheTimeValue = countVsTimeScale(count);
    }
    return cacheTimeValue;
}

// normalSpeed has to be set too: it is what endRun goes back to, and what GetGamePlaySpeed uses
// when there is no difficulty controller.
void GameController::setGameSpeed(float speed) { normalSpeed = gamePlaySpeed = speed; }

// The slower the pro mode scale, the larger the result: a scale of 0.25 gives 4 to the power of
// 1.5, which is 8, and a scale of 1 gives 1. The scale must be above zero.
float GameController::ProModeTimeBulletScale() const { return std::pow(1 / currentProModeTimeScale, 1.5f); }

void GameController::proModeDidChange() {
    currentProModeTimeScale = EconomyController::proModeActive() ? proModeTimeScale : 1;
}

// --- The screen

void GameController::setCullPositions() {
    if (!leftCullingTransform || !rightCullingTransform) return;
    // The positions from the scene are noted once, before the limits are first moved. Otherwise a
    // later call would measure against its own earlier result.
    if (!defaultLeftCullPos) {
        defaultLeftCullPos = leftCullingTransform->position();
        defaultRightCullPos = rightCullingTransform->position();
        ZDebug::Log("Default left cull point: ", Value(*defaultLeftCullPos).toText());
        ZDebug::Log("Default right cull point: ", Value(*defaultRightCullPos).toText());
    }
    // A tenth of the screen beside its upper corners, but never further in than the scene has them.
    const Ref<Camera> camera = Camera::main();
    const float height = leftCullingTransform->position().y;
    const auto place = [&](SceneObject& limit, float x, const Vector3& standard, float side) {
        Vector3 point = standard;
        if (camera) {
            const Ray ray = camera->viewportRay({x, 1});
            // The distance along the ray to the height of the limits. From y 10 with direction y
            // -0.5 down to height 0 it is -10 / -0.5 = 20. A level ray never gets there and yields
            // -1, which is refused like a hit behind the camera.
            const float range = ray.direction.y == 0 ? -1 : (height - ray.origin.y) / ray.direction.y;
            if (range > 0) {
                point = ray.at(range);
                ZDebug::Log((side < 0 ? "Calculated left cull point: " : "Calculated right cull point: "),
                            Value(point).toText());
            }
        }
        // The side turns "further out" into a positive number. On the left, with a standard x of
        // -12, a point at -15 gives -3 * -1 = 3 and is taken; one at -9 gives -3, and the standard
        // stays.
        limit.setPosition((point.x - standard.x) * side > 0 ? point : standard);
    };
    place(*leftCullingTransform, -0.1f, *defaultLeftCullPos, -1);
    place(*rightCullingTransform, 1.1f, *defaultRightCullPos, 1);
    PlayArea::didChange();
}

void GameController::adjustAllCameras() {
    // The shape of the interface rectangle counts where there is one, else that of the whole
    // screen.
    const Vector2 size = gameUIRect ? gameUIRect->size() : Vector2{float(Screen::width()), float(Screen::height())};
    const float aspect = size.x / size.y;
    for (Camera* camera : World::current().findAll<Camera>()) {
        const auto setting = [&](const char* name) {
            return EnvironmentController::floatForKey(name + camera->object().name);
        };
        // A camera with no least aspect under its own name keeps the field of view it has.
        if (EnvironmentController::stringForKey("camera min aspect " + camera->object().name).empty()) continue;
        const float least = setting("camera min aspect "), most = setting("camera max aspect ");
        // The place of the aspect between its two limits, held within 0 and 1. With limits 0.5 and
        // 0.75 an aspect of 0.625 gives 0.5, so a view from 60 to 50 becomes 55. Equal limits give
        // 0 and avoid a division by zero.
        const float part = least == most ? 0 : clamp01((aspect - least) / (most - least));
        const float from = setting("camera min fov ");
        camera->fieldOfView = from + (setting("camera max fov ") - from) * part;
    }
    PlayArea::didChange();
}

// --- Enemies

std::vector<Ref<SceneObject>> GameController::currentlyActiveEnemies() {
    std::vector<Ref<SceneObject>> found;
    for (SceneObject* child : enemyContainer->children()) {
        const Ref<EnemyController> enemy = child->component<EnemyController>();
        if (enemy && !enemy->killed && child->isActive()) found.push_back(child);
    }
    return found;
}

// Unlike currentlyActiveEnemies, this asks canBeTargeted() instead of whether the object is
// active, so the two lists need not agree.
std::vector<Ref<EnemyController>> GameController::currentlyTargetableEnemyControllers() {
    std::vector<Ref<EnemyController>> found;
    for (SceneObject* child : enemyContainer->children()) {
        const Ref<EnemyController> enemy = child->component<EnemyController>();
        if (enemy && !enemy->killed && enemy->canBeTargeted()) found.push_back(enemy);
    }
    return found;
}

// With nobody to aim at the result is an empty reference, which callers must expect.
Ref<SceneObject> GameController::randomEnemyTarget() {
    const std::vector<Ref<EnemyController>> enemies = currentlyTargetableEnemyControllers();
    return enemies.empty() ? Ref<SceneObject>()
                           : Ref(enemies[std::size_t(Random::range(0, int(enemies.size())))]->object());
}

// Without terrain the tag is an empty string.
std::string GameController::currentTerrainTag() {
    if (!terrain) terrain = findComponent<TerrainMachine>();
    return terrain ? terrain->currentTerrainTag : "";
}

}  // namespace game
