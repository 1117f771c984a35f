#pragma once
#include "progression/prizes/PartyParticles.h"

namespace game {

/// Shows coins that the player is given.
class FreeGiftDisplay : public Component {
public:
    PartyParticles coinExplosion;
    SoundEventType freeGiftExplodeEvent = SoundEventType::none;

    void start() override { coinExplosion.reset(); }
    /// They are in the wallet, and saved, before the show begins: leaving in the middle of it costs nothing.
    void onlyExplodeCoinsForAdReward(int valueToGive);
};

}  // namespace game
