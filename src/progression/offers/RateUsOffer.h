#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// Asks for a rating in the store, after a good flight of a player who knows the game.
class RateUsOffer : public OfferPanel {
public:
    bool mustBeAlone() const override { return false; }
    bool isPossible() const override;
    void offerWasShown() override { offerShowCountdown = 3; }
    void offerButtonWasPressed() override;

private:
    OfferPanelShowState decide() override;
    static std::string ratedKey();

    int resetCountdown = 3, offerShowCountdown = 0;
};

}  // namespace game
