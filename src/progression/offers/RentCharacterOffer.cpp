/*
 * Lets the carousel decide whether a pilot can be rented, and on a press clears the panels and
 * passes the carousel's rentCharacterKey to the menu.
 */
#include "progression/offers/RentCharacterOffer.h"

#include "gameflow/GameController.h"
#include "screens/carousel/CharacterSelectionController.h"
#include "ui/menus/MenuController.h"

namespace game {

COMPONENT(RentCharacterOffer) { BASE(OfferPanel); }

bool RentCharacterOffer::isPossible() const {
    const Ref<CharacterSelectionController> carousel = findComponent<CharacterSelectionController>();
    return carousel && carousel->isShowRentBanner();
}

void RentCharacterOffer::offerButtonWasPressed() {
    MenuController& menus = *GameController::instance()->menuController;
    menus.moveOutAllPanels();
    // Relies on the carousel being there, which isPossible() checked when the offer was chosen.
    menus.rentCharacterWasPressed(findComponent<CharacterSelectionController>()->rentCharacterKey);
}

}  // namespace game
