#pragma once
#include "engine/core/PerRun.h"
#include "progression/prizes/PartyParticles.h"

namespace game {

/// A prize machine. So far it only lends its confetti to good scores.
class PrizeController : public Component {
public:
    PartyParticles confettiCloudExplosion;
    SoundEventType boxEplodeSoundEvent = SoundEventType::none;

    static inline PerRun<Ref<PrizeController>> coinMachine, goldenTicketMachine;
    static inline PerRun<bool> visitedPrizesFromCarousel;

    void created() override { coinMachine = Ref(*this); }
    void start() override { confettiCloudExplosion.reset(); }
    void startConfettiCloud() { confettiCloudExplosion.explode(boxEplodeSoundEvent, 3.25f); }
    void startExplosionParticles() { startConfettiCloud(); }

    // These stand in: there is no machine to show yet.
    void winAPrizeWasPressed() {}
    void winAPrizeWasPressedFromFitout() {}
    void purchaseMysteryBoxPressed() {}
    void videoMysteryBoxPressed() {}
    void showSecretUnlock(const std::string&) {}
    void showNewUnlock() {}
    void hidePrizes() {}
    void showForPurchaseFromVendingList() {}
};

}  // namespace game
