#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// A boost for who does badly without one, once after each start of the game. The first comes free, after ten minutes.
class BoostOffer : public OfferPanel {
public:
    int scoreUnder = 100;
    float percentageHighscoreToScoreUnder = 0.15f;

    bool isPossible() const override { return !panelsToShow.empty(); }
    void offerWasShown() override;

private:
    OfferPanelShowState decide() override;
    static bool boostIsActive();
};

}  // namespace game
