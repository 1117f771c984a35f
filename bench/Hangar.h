#pragma once
// Where benches that fly begin.
#include "engine/core/World.h"
#include "engine/data/Assets.h"
#include "engine/sound/Sound.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"

namespace game {

/// Starts the game for a player who is through the tutorial. The screen is open already.
inline void startGame(World& world) {
    Sound::hearNothing();
    Assets::current().readFolder("content");
    Assets::current().loadScene("main");
    for (int frame = 0; frame < 900 && !GameController::instance()->hasBooted; ++frame) {
        EconomyController::setPlayerStringForKey("hasSeenTutorial", "YES");
        EconomyController::setPlayerIntForKey("numberOfTutorialPanelsSeen", 100);
        world.frame(1 / 60.0);
    }
}

}  // namespace game
