#include "progression/offers/TryCharacterOffer.h"

#include "engine/core/Text.h"
#include "foundation/debug/ZDebug.h"
#include "gameflow/GameController.h"
#include "store/EconomyController.h"
#include "ui/panels/PanelMover.h"

namespace game {

COMPONENT(TryCharacterOffer) { BASE(OfferPanel); }

/// Its panels refuse to come without a network.
bool TryCharacterOffer::isPossible() const { return GameController::instance()->internetIsAvailable; }

OfferPanelShowState TryCharacterOffer::decide() {
    const std::string onTrial = lowered(EconomyController::playerStringForKey("currentTryCharacterKey"));
    if (onTrial.empty() || onTrial == "none") {
        panelsToShow = {object().component<PanelMover>()};
        return doNotShow;
    }
    panelsToShow.clear();
    const int flights = EconomyController::playerIntForKey("tryCharacterCountdown");
    if (flights < 0) return mustShow;
    ZDebug::Log("SHOWOFFERS : GAME OVER Buy the Try " + std::to_string(flights));
    panelsToShow.push_back(panelNamed(flights == 0   ? "GameOverBuyTheTry_0"
                                      : flights == 1 ? "GameOverBuyTheTry_1"
                                                     : "GameOverBuyTheTry_2"));
    return mustShow;
}

}  // namespace game
