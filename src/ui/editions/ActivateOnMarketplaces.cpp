/*
 * Decides by the store of the build, and if wanted by the presence of an advert service, whether
 * its object shows. When the object comes into view, Check in the base class leads to Activate, at
 * once or through a timer. Activate passes the answer of shouldBeActive to show and may then
 * destroy the object.
 */
#include "ui/editions/ActivateOnMarketplaces.h"

#include <typeinfo>

#include "config/EnvironmentController.h"
#include "engine/core/World.h"
#include "engine/services/Adverts.h"

namespace game {

COMPONENT(ActivateOnMarketplaces) {
    BASE(ActivationSwitch);
    FIELD(iOSPlayer);
    FIELD(gpgsPlayer);
    FIELD(amazonPlayer);
    FIELD(steamPlayer);
    FIELD(itchPlayer);
    FIELD(unknownPlayer);
    FIELD(needsAdverts);
    FIELD(destroySelf);
}

void ActivateOnMarketplaces::enabled() {
    if (Time::frame > 0) Check();  // before that the store is not known
}

void ActivateOnMarketplaces::Activate() {
    show(shouldBeActive());
    // This comes after show, so cancelMoveIn has been sent before the object goes.
    if (destroySelf && !shouldBeActive()) destroy(&object());
}

bool ActivateOnMarketplaces::shouldBeActive() const {
    const Adverts& service = adverts();
    // Only the exact type Adverts fails here; a service of a derived class goes on to the flag of
    // the store.
    if (needsAdverts && typeid(service) == typeid(Adverts)) return false;  // the plain one has none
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
