#pragma once
#include "progression/offers/InsistentOffer.h"

namespace game {

/// The way to the coin machine, for as long as it has a pilot that the player lacks.
class WinPrizeOffer : public InsistentOffer {
public:
    bool isPossible() const override;

private:
    OfferPanelShowState decide() override;
};

}  // namespace game
