#pragma once
#include <algorithm>
#include <vector>

#include "foundation/OnlyOne.h"
#include "progression/offers/OfferPanel.h"

namespace game {

class MenuController;

/// Chooses what is offered after a run.
class OfferController : public Component {
public:
    using Offers = std::vector<Ref<OfferPanel>>;

    Ref<OfferPanel> tutorialOffers;  // go before all others
    Offers allOffers;                // among those that wish it alike, the first comes first
    Offers offersToShow;

    static Ref<OfferController> instance() { return onlyOne<OfferController>(); }

    void registerOffer(OfferPanel& offer) { allOffers.push_back(offer); }
    /// The offer is left out from the next choice on.
    void deregisterOffer(OfferPanel& offer) { offersToDeregister.push_back(offer); }
    /// Chooses the offers that most wish to show.
    void calculateOffers();
    /// Adds the prize machine where there is room.
    void checkForWinAPrize();
    bool hasOffersToShow() const { return !offersToShow.empty(); }
    /// Up to three, in rows about the middle.
    void showOffers(MenuController& menus);
    void hideOffers(MenuController& menus);

private:
    Offers offersThat(OfferPanelShowState wish) const;
    Offers candidates() const;
    /// An offer that must be alone pushes out all others, unless it is passed over.
    bool choose(const Offers& offers, bool byChance);
    int shownOffers() const { return std::min(3, int(offersToShow.size())); }

    Offers offersToDeregister;
};

}  // namespace game
