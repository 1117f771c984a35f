#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// A boost for players who do badly without, once after each start of the game. The first is free, after ten minutes.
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
