#include "progression/offers/OfferController.h"

#include "progression/offers/OfferPanel.h"
#include "progression/offers/WinPrizeOffer.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(OfferController) {}

void OfferController::calculateOffers() {
    offersToShow.clear();
    for (const Ref<OfferPanel>& offer : allOffers) offer->reset();
    using enum OfferPanelShowState;
    for (const OfferPanelShowState wish : {mustShow, needsToShow, wantsToShow, canShow}) {
        for (const Ref<OfferPanel>& offer : allOffers)
            if (offer->currentState == wish) offersToShow.push_back(offer);
        if (wish <= needsToShow && hasOffersToShow()) return;
    }
}

void OfferController::checkForWinAPrize() {
    const auto isPrize = [](const Ref<OfferPanel>& offer) { return offer->type().is(TypeOf<WinPrizeOffer>::info); };
    if (offersToShow.size() > 2 || std::ranges::any_of(offersToShow, isPrize)) return;
    std::ranges::copy_if(allOffers, std::back_inserter(offersToShow), isPrize);
}

void OfferController::showOffers(MenuController& menus) {
    const int count = shownOffers();
    for (int i = 0; i < count; ++i) {
        const float slot = float(i) - float(count - 1) / 2;
        menus.showOfferPanel(*offersToShow[std::size_t(i)], 0.1f, slot);
        offersToShow[std::size_t(i)]->offerWasShown();
    }
}

void OfferController::hideOffers(MenuController& menus) {
    for (int i = 0; i < shownOffers(); ++i) menus.hideOfferPanel(*offersToShow[std::size_t(i)]);
}

}  // namespace game
