/*
 * Holds the paddle at the plane's place on the screen during a ball game, and shows or hides its
 * surface as the game begins and stops.
 */
#include "gameflow/ball/PaddleMover.h"

#include "engine/draw/Camera.h"
#include "foundation/NotificationServer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"

namespace game {

COMPONENT(PaddleMover) { FIELD(surface); }

void PaddleMover::created() {
    NotificationServer& server = NotificationServer::instance();
    server.addObserver(*this, "BallBeginGame", &PaddleMover::beginGame);
    server.addObserver(*this, "BallStopGame", &PaddleMover::stopGame);
}

void PaddleMover::beginGame() { surface->setActive(true); }

void PaddleMover::step() {
    if (!surface->activeSelf()) return;
    const GameController& game = *GameController::instance();
    const Vector3 onScreen = game.mainCamera->worldToScreen(game.player->object().position());
    // The depth that comes with the screen position is dropped, so the paddle stays in the plane z
    // = 0.
    object().setPosition({onScreen.x, onScreen.y, 0});
}

}  // namespace game
