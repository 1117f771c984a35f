#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// Base of offers that come first three times when they have something for the player, and then give way.
class InsistentOffer : public OfferPanel {
public:
    bool mustBeAlone() const override { return false; }
    void offerWasShown() override { ++showCount; }
    void offerButtonWasPressed() override { showCount = 0; }

protected:
    OfferPanelShowState insist() const { return showCount < 3 ? needsToShow : canShow; }

private:
    int showCount = 0;
};

}  // namespace game
