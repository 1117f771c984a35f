#pragma once
#include <functional>
#include <optional>

#include "engine/core/Component.h"
#include "engine/draw/RenderTexture.h"

namespace engine {
class Camera;
}

namespace game {

class CoinExplosionController;
class TicketExplosionController;

/// The bursts that the player sees when he is given something. A new one cuts short the last of its kind.
/// They lie over all panels by themselves (see BurstOverlay): no screen needs an overlay of its own.
class BonusCoinExploder : public Component {
public:
    using Completion = std::function<void()>;

    Ref<CoinExplosionController> coinExplosionController, xpExplosionController, healthExplosionController;
    Ref<TicketExplosionController> ticketExplosionController;
    Ref<Camera> particleCam;            // films the tickets
    Ref<RenderTexture> displayTexture;  // holds what that camera films
    int textureWidth = 512, textureHeight = 512;
    int lastCoinAmount = 0, lastXPAmount = 0;

    /// All that a screen needs for tickets that it has credited without showing them: the burst, its sound, and the
    /// counter. In a scene without bursts the counter jumps and `onCompletion` is called at once.
    static void showTickets(int amount, const Completion& onCompletion = {}, bool blocksTouches = false);

    void created() override;
    void start() override;

    /// Only coins are credited by their burst. They are safe from this call on.
    void explodeCoins(int amount);
    void explodeCoinsWithAmountDisplayAndContinue(int amount);
    void explodeTickets(int amount, const Completion& onCompletion = {});
    void explodeXP(int amount);
    void explodeHealth(int amount, Vector2 fromFrustumPosition);
    void UpdateRenderTextureSettings(Camera& camera);

private:
    void showBriefly(const Ref<CoinExplosionController>& burst, RoutineHandle& end, int amount,
                     std::optional<Vector2> from);
    void blockTouches(bool block);

    RoutineHandle xpEnd_, healthEnd_;
};

}  // namespace game
