#pragma once
#include <optional>

#include "engine/core/Component.h"
#include "world/sound/SoundEventType.h"

namespace game {

/// One piece of a burst: it shoots out, hangs for a moment and flies into its counter.
class FreeGiftCoin : public Component {
public:
    static constexpr float kLongestHover = 1.5f;  // seconds

    Vector2 extents;  // how far it may shoot out to either side
    Ref<SceneObject> secondaryMovementTarget;
    float explosionTime = 0.3f, returnTime = 0.7f, randomDurationTweak = 0.1f;  // seconds
    Ref<SceneObject> walletTarget;
    SoundEventType individualCoinSound = SoundEventType::none;
    bool shouldWalletBeIncrmentedFromCoin = false;
    bool shouldTicketDisplayBeIncrimented = false;

    /// Hides it, which also ends its flight.
    void reset();
    /// `start` is in the space of its parent.
    void explode(const Ref<SceneObject>& target, bool creditWallet, bool stepTicketDisplay, int incrementAmount,
                 std::optional<Vector3> start = {});
    float longestLife() const { return explosionTime * 1.1f + kLongestHover + returnTime + randomDurationTweak; }

private:
    Routine shootOut(Vector3 from, int incrementAmount);
    Routine delayedWallet(int incrementAmount);
    Routine goToWallet(int incrementAmount);
};

}  // namespace game
