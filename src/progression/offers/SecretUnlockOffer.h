#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// A secret pilot has been earned and waits to be fetched.
class SecretUnlockOffer : public OfferPanel {
public:
    /// From now on this pilot waits; those who have waited before come after him.
    static void pilotWasEarned(const std::string& pilotId);
    /// Empty when nobody waits.
    static std::string waitingPilot();
    void offerButtonWasPressed() override;

private:
    OfferPanelShowState decide() override;
};

}  // namespace game
