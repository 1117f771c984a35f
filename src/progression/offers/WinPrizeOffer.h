#pragma once
#include "progression/offers/OfferPanel.h"

namespace game {

/// The way to the coin machine, for a player who is about to get coins.
class WinPrizeOffer : public OfferPanel {};

}  // namespace game
