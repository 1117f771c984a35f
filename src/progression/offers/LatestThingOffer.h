#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// The studio's news, after every fifth run at most, until the player has signed up for them.
class LatestThingOffer : public OfferPanel {
public:
    bool mustBeAlone() const override { return false; }
    bool isPossible() const override;
    void offerWasShown() override { offerShowCountdown = 5; }

private:
    OfferPanelShowState decide() override;

    int offerShowCountdown = 0;
};

}  // namespace game
