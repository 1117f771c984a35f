#include "ui/editions/ActivateOnMarketplaces.h"

#include "config/EnvironmentController.h"

namespace game {

COMPONENT(ActivateOnMarketplaces) {
    FIELD(iOSPlayer);
    FIELD(gpgsPlayer);
    FIELD(amazonPlayer);
    FIELD(steamPlayer);
    FIELD(itchPlayer);
    FIELD(unknownPlayer);
    MESSAGE(panelWillMoveIn);
}

void ActivateOnMarketplaces::panelWillMoveIn() {
    if (shouldBeActive()) return;
    object().send("cancelMoveIn");
    object().setActive(false);
}

bool ActivateOnMarketplaces::shouldBeActive() const {
    switch (EnvironmentController::marketplace()) {
        case EnvironmentMarketplace::ios:
            return iOSPlayer;
        case EnvironmentMarketplace::googlePlay:
            return gpgsPlayer;
        case EnvironmentMarketplace::amazon:
            return amazonPlayer;
        case EnvironmentMarketplace::steam:
            return steamPlayer;
        case EnvironmentMarketplace::itchio:
            return itchPlayer;
        case EnvironmentMarketplace::unknown:
            return unknownPlayer;
    }
    return false;
}

}  // namespace game
