/*
 * Spreads a boss's death over 1.5 seconds with delayed calls: shakes and explosions first, then
 * the drop and the default death, and at last the completion.
 */
#include "enemies/deaths/BossDeathHandler.h"

#include "enemies/EnemyController.h"
#include "enemies/deaths/ExplosionFromPool.h"
#include "foundation/AnimationHelper.h"
#include "foundation/NotificationServer.h"
#include "world/LODController.h"

namespace game {

COMPONENT(BossDeathHandler) {
    BASE(EnemyDeathHandler);
    FIELD(poolExplosions);
}

void BossDeathHandler::explode(std::size_t number, float delay) {
    AnimationHelper::playAfterDelay(this, delay, [this, number] { poolExplosions[number]->explodeMe(); });
}

void BossDeathHandler::handleDeath(EnemyController& enemy, std::function<void()> completion) {
    const auto shake = [] { post("cameraSmallShakeNotification"); };
    for (const float time : {0.0f, 0.35f, 0.75f}) AnimationHelper::playAfterDelay(this, time, shake);

    const Ref<LODController> device = LODController::instance();
    if (device && device->quality == DeviceQualityLevel::Low) {
        // A low-quality device shows only the first explosion and, if there is more than one, the
        // last.
        if (!poolExplosions.empty()) explode(0, 0);
        if (poolExplosions.size() > 1) explode(poolExplosions.size() - 1, 0.9f);
    } else {
        // Starts them 0.15 seconds apart, so the fourth comes at 0.45.
        for (std::size_t i = 0; i < poolExplosions.size(); ++i) explode(i, 0.15f * float(i));
    }
    // Holds the enemy by reference, so it must not be released before this runs; the completion
    // comes 0.3 seconds later.
    AnimationHelper::playAfterDelay(this, 1.2f, [&enemy] {
        post("DropBossPowerupNotification", enemy);
        enemy.defaultDeath();
    });
    AnimationHelper::playAfterDelay(this, 1.5f, std::move(completion));
}

}  // namespace game
