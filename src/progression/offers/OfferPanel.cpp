/*
 * Enters each offer in the OfferController and finds panels by name for the derived classes.
 */
#include "progression/offers/OfferPanel.h"

#include "gameflow/GameController.h"
#include "progression/offers/OfferController.h"
#include "ui/panels/PanelHelper.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(OfferPanel) {
    FIELD(panelsToShow);
    MESSAGE(offerButtonWasPressed);
}

void OfferPanel::bootstrap() {
    // The order of these calls is the order of allOffers, which settles ties between equal wishes.
    if (const Ref<OfferController> offers = OfferController::instance()) offers->registerOffer(*this);
}

Ref<PanelMover> OfferPanel::panelNamed(const std::string& name) {
    return GameController::instance()->interfacePanels->panelWithName(name);
}

}  // namespace game
