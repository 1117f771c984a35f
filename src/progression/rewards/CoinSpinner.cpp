/*
 * Turns a coin in every frame by its speed times the curve's value at its distance from the
 * player's target, or at distance 0 without one.
 */
#include "progression/rewards/CoinSpinner.h"

#include "gameflow/GameController.h"

namespace game {

COMPONENT(CoinSpinner) {
    FIELD(speed);
    FIELD(distanceVsSpeed);
}

void CoinSpinner::update() {
    const Ref<GameController> game = GameController::instance();
    const float away = game && game->playerTarget ? distance(object().position(), game->playerTarget->position()) : 0;
    object().rotate({0, distanceVsSpeed.at(away) * speed * Time::delta, 0});
}

}  // namespace game
