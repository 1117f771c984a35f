/*
 * Serves two purposes with one offer. While a pilot is on trial it insists with mustShow and names
 * the panel for the flights left; otherwise it prepares the panel on its own object and leaves it
 * to the bag in OfferController to bring it up.
 */
#include "progression/offers/TryCharacterOffer.h"

#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "progression/pilots/SpecialCharacterController.h"
#include "screens/gameover/CharacterPurchasePanel.h"
#include "store/EconomyController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(TryCharacterOffer) { BASE(OfferPanel); }

/// Its panel may refuse to come without a network, or with nobody to try. A demonstration leaves the visitor his pilot.
bool TryCharacterOffer::isPossible() const {
    // A missing panel makes the offer impossible, and the test comes first because needsInternet
    // is read from it.
    const Ref<CharacterPurchasePanel> panel = object().component<CharacterPurchasePanel>();
    const Ref<GameController> game = GameController::instance();
    return panel && !game->isDemoBuild() && (!panel->needsInternet || game->internetIsAvailable) &&
           !SpecialCharacterController::instance()->unlockedAllPrizeMachineCharacters();
}

OfferPanelShowState TryCharacterOffer::decide() {
    const std::string onTrial = lowered(EconomyController::playerStringForKey("currentTryCharacterKey"));
    if (onTrial.empty() || onTrial == "none") {
        // Filled in despite doNotShow, because a draw from the bag can choose this offer whatever
        // it wishes.
        panelsToShow = {object().component<PanelMover>()};
        return doNotShow;
    }
    panelsToShow.clear();
    const int flights = EconomyController::playerIntForKey("tryCharacterCountdown");
    if (flights < 0) return mustShow;
    ZDebug::Log("SHOWOFFERS : GAME OVER Buy the Try ", flights);
    // Zero and one flight have panels of their own; two or more share the last, so 5 gives
    // "GameOverBuyTheTry_2".
    panelsToShow.push_back(panelNamed(flights == 0   ? "GameOverBuyTheTry_0"
                                      : flights == 1 ? "GameOverBuyTheTry_1"
                                                     : "GameOverBuyTheTry_2"));
    return mustShow;
}

}  // namespace game
