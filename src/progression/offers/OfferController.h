#pragma once
#include <algorithm>
#include <vector>

#include "foundation/OnlyOne.h"

namespace game {

class MenuController;
class OfferPanel;

/// Chooses what is offered after a run.
class OfferController : public Component {
public:
    std::vector<Ref<OfferPanel>> allOffers, offersToShow;
    Ref<OfferPanel> tutorialOffers;  // go before all others

    static Ref<OfferController> instance() { return onlyOne<OfferController>(); }

    void registerOffer(OfferPanel& offer) { allOffers.push_back(offer); }
    /// Those that wish it most.
    void calculateOffers();
    /// Adds the prize machine where there is room.
    void checkForWinAPrize();
    bool hasOffersToShow() const { return !offersToShow.empty(); }
    /// Up to three, in rows about the middle.
    void showOffers(MenuController& menus);
    void hideOffers(MenuController& menus);

private:
    int shownOffers() const { return std::min(3, int(offersToShow.size())); }
};

}  // namespace game
