/*
 * Turns its object each frame toward the player found at start, or directly away when flipped.
 */
#include "world/cameras/LookAtPlayer.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(LookAtPlayer) {
    FIELD(flip);
    FIELD(thePlayer);
}

void LookAtPlayer::start() {
    if (const Ref<GameController> game = findComponent<GameController>()) thePlayer = game->playerTarget;
}

void LookAtPlayer::update() {
    // Flipped, it aims at the player's mirror image: from x = 2 with the player at 5, that is 2 *
    // 2 - 5 = -1.
    if (thePlayer) object().lookAt(flip ? 2 * object().position() - thePlayer->position() : thePlayer->position());
}

}  // namespace game
