/*
 * Launches a charged volley one missile at a time and spreads it over the enemies that were
 * targetable when it began. The routine limits the charge, takes the enemy list and fires until
 * the charge is spent or shooting is switched off. Collected presents raise the base damage, while
 * missions and pilots' abilities are applied afresh to each missile.
 */
#include "player/guns/SaturnMissiles.h"

#include <algorithm>

#include "enemies/EnemyController.h"
#include "engine/core/Random.h"
#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "gameflow/PlayTime.h"
#include "gameflow/daily/DailyMissionController.h"
#include "player/bullets/Bullet.h"
#include "progression/pilots/VerticalProgressionController.h"

namespace game {

COMPONENT(SaturnMissiles) {
    BASE(PlayerGun);
    FIELD(maxMissiles);
    FIELD(missileDmgIncrementPercent);
    FIELD(maxMissileDamage);
    FIELD(minMissilesForMaxVaccuum);
    FIELD(defaultMissile);
}

void SaturnMissiles::created() {
    PlayerGun::created();
    // The gun is switched on by its first salvo, when presents may have made it stronger already.
    if (missileDmgModifier == 0) baseMissileDamage = bulletDamage;
}

Routine SaturnMissiles::zoomly() {
    isShooting = true;
    missileCount = std::min(missileCount, maxMissiles + extraMissiles());
    enemyList = GameController::instance()->currentlyTargetableEnemyControllers();
    // A random start keeps volleys from favouring the first enemy in the list. An empty list is
    // dealt with in nextEnemy.
    enemyIndex = Random::range(0, int(enemyList.size()));
    while (canShoot && missileCount > 0) {
        shootBullet();
        --missileCount;
        co_await secondsOfPlay(0.1);
    }
    object().setActive(false);
}

int SaturnMissiles::extraMissiles() const {
    const Ref<VerticalProgressionController> progression = VerticalProgressionController::instance();
    if (!progression || !progression->isAbilityActive(AbilityType::MoarMissiles)) return 0;
    // The cast drops fractions: a magnitude of 2.5 adds 2 missiles.
    return int(progression->stackedMagnitudeForActiveAbility(AbilityType::MoarMissiles));
}

void SaturnMissiles::shootBullet() {
    constexpr AbilityType stronger = AbilityType::IncreasedMissileDamage;
    const Ref<VerticalProgressionController> progression = VerticalProgressionController::instance();
    const Ref<DailyMissionController> missions = DailyMissionController::instance();
    // The ability works on the doubled value: base 10 becomes 20 with the mission, and 30 with a
    // magnitude of 50 on top.
    float damage = baseMissileDamage;
    if (missions && missions->ModifierIsActive(GameModifier::MISSILES_DOUBLE_DAMAGE)) damage *= 2;
    if (progression && progression->isAbilityActive(stronger))
        damage += damage * progression->stackedMagnitudeForActiveAbility(stronger) / 100;
    launchMissile(damage, nextEnemy());
}

Ref<SceneObject> SaturnMissiles::nextEnemy() {
    // With nobody to hunt, the missile heads for one of three culling edges, so it still has a
    // target to steer at.
    if (enemyList.empty()) {
        const GameController& game = *GameController::instance();
        const Ref<SceneObject> wayOut[] = {game.leftCullingTransform, game.rightCullingTransform,
                                           game.upperCullingTransform};
        return wayOut[Random::range(0, 3)];
    }
    // Wraps around, so a volley larger than the list gives some enemies several missiles.
    if (enemyIndex >= int(enemyList.size())) enemyIndex = 0;
    const Ref<EnemyController> enemy = enemyList[std::size_t(enemyIndex)];
    if (!enemy) return {};
    ++enemyIndex;
    return enemy->object();
}

void SaturnMissiles::increaseMissileDamage() {
    missileDmgModifier += missileDmgIncrementPercent / 100;
    // Computed from bulletDamage each time, so the steps add up and do not compound: with 25
    // percent and bulletDamage 4, two presents give 6. maxMissileDamage caps the result and so
    // must be set above 0.
    baseMissileDamage = std::min((1 + missileDmgModifier) * bulletDamage, maxMissileDamage);
    ZDebug::Log("baseMissileDamage: ", baseMissileDamage);
    ZDebug::Log("missileDmgModifier: ", missileDmgModifier);
}

void SaturnMissiles::resetMissileDamage() {
    missileDmgModifier = 0;
    baseMissileDamage = bulletDamage;
}

}  // namespace game
