/*
 * Puts a sound to every shot of a spray; the shot itself stays with SprayGun.
 */
#include "player/PlayerSprayGun.h"

#include "world/SoundController.h"

namespace game {

COMPONENT(PlayerSprayGun) { BASE(SprayGun); }

void PlayerSprayGun::shootOneOfSpray() {
    SoundController::playSoundEvent(shootSound);
    SprayGun::shootOneOfSpray();
}

}  // namespace game
