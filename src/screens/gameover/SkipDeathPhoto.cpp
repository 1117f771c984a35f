/*
 * Hands its highScore flag to the share controller when the panel is about to move in, provided
 * game and controller exist.
 */
#include "screens/gameover/SkipDeathPhoto.h"

#include "gameflow/GameController.h"
#include "services/sharing/ShareController.h"

namespace game {

COMPONENT(SkipDeathPhoto) {
    FIELD(highScore);
    MESSAGE(panelWillMoveIn);
}

void SkipDeathPhoto::panelWillMoveIn() {
    const Ref<GameController> game = GameController::instance();
    if (game && game->shareControllerInstance) game->shareControllerInstance->shareFromHighScore = highScore;
}

}  // namespace game
