#include "progression/offers/WinPrizeOffer.h"

namespace game {

COMPONENT(WinPrizeOffer) { BASE(OfferPanel); }

}  // namespace game
