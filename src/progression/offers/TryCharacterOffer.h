#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// While a pilot is on trial, how many flights are left with him. At other times chance may offer such a trial.
class TryCharacterOffer : public OfferPanel {
public:
    bool isPossible() const override;

private:
    OfferPanelShowState decide() override;
};

}  // namespace game
