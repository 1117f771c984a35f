/*
 * Plays the shot sound before each bullet that the inherited spray routine fires.
 */
#include "player/guns/PlayerSprayGun.h"

#include "world/sound/SoundController.h"

namespace game {

COMPONENT(PlayerSprayGun) { BASE(SprayGun); }

void PlayerSprayGun::shootOneOfSpray() {
    SoundController::playSoundEvent(shootSound);
    SprayGun::shootOneOfSpray();
}

}  // namespace game
