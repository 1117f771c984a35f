#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// A secret pilot has been earned and waits to be fetched.
class SecretUnlockOffer : public OfferPanel {
public:
    void offerButtonWasPressed() override;

private:
    OfferPanelShowState decide() override;
    /// Empty when nobody waits.
    static std::string waitingPilot();
};

}  // namespace game
