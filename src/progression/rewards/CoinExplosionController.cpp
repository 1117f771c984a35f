/*
 * Throws pieces towards the wallet and, separately, delivers promised coins in small steps. The
 * number of pieces only suits the amount; the award decides what is paid.
 */
#include "progression/rewards/CoinExplosionController.h"

#include <utility>

#include "engine/draw/Camera.h"
#include "progression/rewards/FreeGiftCoin.h"
#include "store/EconomyController.h"

namespace game {

COMPONENT(CoinExplosionController) {
    FIELD(coinParent);
    FIELD(walletTarget);
    FIELD(giftCoinBlueprint);
    FIELD(coinCount);
    FIELD(theCamera);
}

void CoinExplosionController::explodeCoins(int amount, bool shouldIncrementWallet, bool shouldIncrimentTicketDisplay,
                                           std::optional<Vector2> viewportPoint) {
    enableParent(true);
    Vector3 start;
    if (viewportPoint && theCamera) {
        // The distance from the camera to the plane z = 0 of its parent, in the camera's own
        // scale: z = -10 with a scale of 2 gives 5.
        const float depth = -theCamera->object().localPosition().z / theCamera->object().localScale().z;
        start = coinParent->toLocal(theCamera->viewportToWorld({viewportPoint->x, viewportPoint->y, depth}));
    }
    coins.launch(*this, coins.countFor(amount), [=, this](FreeGiftCoin& coin) {
        coin.explode(walletTarget, shouldIncrementWallet, shouldIncrimentTicketDisplay, 1, start);
    });
}

Routine CoinExplosionController::awardRemainder(int remainder) {
    co_await seconds(1.4);
    // 100 coins give a step of 8: twelve parts of 8, then the last 4. Below 12 the step is 0 and
    // everything comes in one part.
    const int step = remainder / 12;
    for (int left = remainder; left > 0; co_await seconds(0.1)) {
        const int part = step > 0 && left > step ? step : left;
        EconomyController::deliverCoins(part);
        left -= part;
    }
    // Emptied before the call, so it runs once and may itself set a new callback.
    if (const auto complete = std::exchange(explodeComplete, nullptr)) complete();
}

}  // namespace game
