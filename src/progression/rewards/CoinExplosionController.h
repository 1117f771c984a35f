#pragma once
#include <functional>
#include <optional>

#include "progression/rewards/BurstPieces.h"

namespace engine {
class Camera;
}

namespace game {

/// A burst of coins, experience or health.
class CoinExplosionController : public Component {
public:
    Ref<SceneObject> coinParent;  // holds the pieces; shown and hidden as a whole
    Ref<SceneObject> walletTarget;
    BurstPieces coins;
    Ref<SceneObject> giftCoinBlueprint;
    int coinCount = 50;  // at least 5
    Ref<Camera> theCamera;
    std::function<void()> explodeComplete;  // called once, when an award ends

    void setup() { coins.make(*giftCoinBlueprint, *coinParent, coinCount); }
    void enableParent(bool enable) { coinParent->setActive(enable); }
    void reset() { coins.reset(); }
    void explodeCoins(int amount, bool shouldIncrementWallet, bool shouldIncrimentTicketDisplay,
                      std::optional<Vector2> viewportPoint = {});
    /// Counts coins into the wallet while the pieces land. They should have been promised (`promiseCoins`).
    Routine awardRemainder(int remainder);
    /// Counts them on this component, whose routines nobody stops.
    void award(int amount) { run(awardRemainder(amount)); }
};

}  // namespace game
