#pragma once
#include "progression/offers/InsistentOffer.h"

namespace game {

/// The reward of the day, or now and then how long it is until the next.
class DailyRewardOffer : public InsistentOffer {
public:
    void offerButtonWasPressed() override;

private:
    OfferPanelShowState decide() override;
};

}  // namespace game
