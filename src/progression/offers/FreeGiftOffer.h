#pragma once
#include "progression/offers/InsistentOffer.h"

namespace game {

/// The free gift, or now and then how long it is until the next.
class FreeGiftOffer : public InsistentOffer {
    OfferPanelShowState decide() override;
};

}  // namespace game
