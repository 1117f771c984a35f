/*
 * Each time a shot is enabled, sets the alpha of its models, and their width if that curve has
 * keys, by the number of shots in a round of the player's guns.
 */
#include "player/bullets/QuietShot.h"

#include "engine/draw/models/MeshRenderer.h"
#include "gameflow/GameController.h"
#include "player/PlayerController.h"
#include "player/battery/GunBattery.h"

namespace game {

COMPONENT(QuietShot) {
    FIELD(opacityVsShots);
    FIELD(widthVsShots);
}

void QuietShot::enabled() {
    const Ref<GameController> game = GameController::instance();
    // Without a game, a player or guns there is no number to go by, so the models stay as they
    // are.
    if (!game || !game->player || !game->player->guns) return;
    const auto shots = float(game->player->guns->shotsInARound());
    for (MeshRenderer* model : object().componentsBelow<MeshRenderer>(true)) {
        model->color.a = opacityVsShots(shots);
        if (!widthVsShots.empty()) model->object().setLocalScale({widthVsShots(shots), 1, 1});
    }
}

}  // namespace game
