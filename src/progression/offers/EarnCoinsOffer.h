#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// Coins for a video, whenever there is one. After every second run it comes before lesser offers.
class EarnCoinsOffer : public OfferPanel {
public:
    void reset() override;
    void offerWasShown() override { offerShowCountdown = 2; }

private:
    int offerShowCountdown = 0;
};

}  // namespace game
