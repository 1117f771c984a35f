#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// Coins for a video, whenever there is one. After every second run it comes before lesser offers.
class EarnCoinsOffer : public OfferPanel {
public:
    bool mustBeAlone() const override { return false; }
    bool isPossible() const override;
    void offerWasShown() override { offerShowCountdown = 2; }
    void offerButtonWasPressed() override { offerShowCountdown = 2; }

private:
    OfferPanelShowState decide() override;

    int offerShowCountdown = 0;
};

}  // namespace game
