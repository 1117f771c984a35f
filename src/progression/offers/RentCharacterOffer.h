#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// The pilot that a video lends today, after every third run.
class RentCharacterOffer : public OfferPanel {
public:
    bool mustBeAlone() const override { return false; }
    bool isPossible() const override;
    void offerWasShown() override { offerShowCountdown = 3; }
    void offerButtonWasPressed() override;

private:
    OfferPanelShowState decide() override {
        return isPossible() && --offerShowCountdown <= 0 ? needsToShow : doNotShow;
    }

    int offerShowCountdown = 0;
};

}  // namespace game
