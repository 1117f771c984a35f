/*
 * Puts the offers to show side by side through the MenuController, and hides them again.
 */
#include "progression/OfferController.h"

#include "progression/OfferPanel.h"
#include "ui/MenuController.h"

namespace game {

COMPONENT(OfferController) {}

void OfferController::showOffers(MenuController& menus) {
    const int count = shownOffers();
    for (int i = 0; i < count; ++i) {
        // Centres the row on 0: three offers get the slots -1, 0 and 1, two get -0.5 and 0.5.
        const float slot = float(i) - float(count - 1) / 2;
        menus.showOfferPanel(*offersToShow[std::size_t(i)], 0.1f, slot);
        offersToShow[std::size_t(i)]->offerWasShown();
    }
}

void OfferController::hideOffers(MenuController& menus) {
    for (int i = 0; i < shownOffers(); ++i) menus.hideOfferPanel(*offersToShow[std::size_t(i)]);
}

}  // namespace game
