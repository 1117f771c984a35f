/*
 * Launches one missile at a random enemy whenever this gun's turn comes.
 */
#include "player/guns/SaturnMissileSingle.h"

#include "engine/draw/effects/ParticleSystem.h"
#include "gameflow/GameController.h"

namespace game {

COMPONENT(SaturnMissileSingle) {
    BASE(AlternatingGun);
    FIELD(singleFireMuzzleFlash);
}

void SaturnMissileSingle::shootBullet() {
    if (!takesThisTurn()) return;
    const Ref<SceneObject> target = GameController::instance()->randomEnemyTarget();
    // This stands before the flash, so that no flash is seen when there is nothing to launch at.
    if (!target) return;
    if (singleFireMuzzleFlash) singleFireMuzzleFlash->play();
    launchMissile(bulletDamage + increasedSpecialWeaponDamage(*this), target);
}

}  // namespace game
