#include "ui/editions/ActivateOnMarketplaces.h"

#include "config/EnvironmentController.h"
#include "engine/core/World.h"

namespace game {

COMPONENT(ActivateOnMarketplaces) {
    BASE(ActivationSwitch);
    FIELD(iOSPlayer);
    FIELD(gpgsPlayer);
    FIELD(amazonPlayer);
    FIELD(steamPlayer);
    FIELD(itchPlayer);
    FIELD(unknownPlayer);
    FIELD(destroySelf);
}

void ActivateOnMarketplaces::enabled() {
    if (Time::frame > 0) Check();  // before that the store is not known
}

void ActivateOnMarketplaces::Activate() {
    show(shouldBeActive());
    if (destroySelf && !shouldBeActive()) destroy(&object());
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
